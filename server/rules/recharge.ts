import { YUAN } from '../../content/units';
import { E_ItemId, E_OpenId, E_RewardStatus } from '../../content/vocabulary';
import type { SCTrafficPage } from '../../src/auto/messages';
import {
  type Claim,
  type Context,
  changeStamina,
  claim,
  claimStatus,
  count,
  counter,
  daysLater,
  find,
  grant,
  itemList,
  type Kept,
  now,
  numberOf,
  type Player,
  Reason,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  type Sale,
  sendMail,
  stamina,
  times,
  totals,
} from '../core';
import { countPayment } from './offers';

/** World switch of the payment: Apple devices have one of their own. */
const switchFor = ({ system }: Player): number => (/ios|iphone|ipad|apple/i.test(system) ? 3 : 4);
/** Seconds for which an unpaid order is kept at least. */
const openFor = 86400;
const mostOpen = 100;
/** Most purchases that are told again after a login. */
const mostTold = 20;

/** Rows of `TrafficReward`. */
const WELCOME = 1;
const BOTH_CARDS = 2;

interface Order {
  payId: number;
  price: number;
  at: number;
  /** When the paid order is delivered. Unpaid orders have none. */
  due?: number;
}

export const fields = {
  /** Orders that wait for payment or delivery, by number. */
  orders: {} as Record<string, Order>,
  /** Pay ids of the latest purchases delivered since the last login. */
  delivered: [] as number[],
  /** Day number up to which each month card has paid its daily reward. */
  cardDays: {} as Record<number, number>,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'recharge.create.order'(p, { Channel, PayId }, x) {
    const sale = x.saleOf(PayId);
    const product = find('PayList', 1000 * Channel + PayId);
    if (!sale || !product) throw new Refusal('CONF_NOT_FOUND');
    if (x.world.switches[switchFor(p)] !== 1) throw new Refusal('充值暂未开放');
    if (!sale.open(p, x)) throw new Refusal('BUY_LIMIT');
    return {
      TradeNo: (!sale.isRepeatable && openOrder(p, PayId)) || newOrder(p, PayId, product.Price),
      GoodsId: String(PayId),
      GoodsPrice: product.Price,
      GoodsName: product.Name,
      PlayerId: String(p.userId),
      PlayerName: p.name,
      PlayerLevel: String(p.level),
      ServerId: p.serverId,
    };
  },

  'activity.privilege.card': (p) => ({
    CardInfo: rows('PrivilegeCard').map(({ Id, PayId, Reward, DailyReward, Desc }) => ({
      // Prices are the same in every channel.
      Pay: { PayId, PriveLang: rows('PayList').find((product) => product.Id % 1000 === PayId)?.PriceLang ?? '', PayKey: '' },
      PrivilegeId: Id,
      Reward: itemList(Reward),
      DailyReward: itemList(DailyReward),
      Desc,
    })),
    trafficPage: giftPage(p, WELCOME),
    DoubleUnlockReward: giftPage(p, BOTH_CARDS),
  }),

  'activity.traffic.page': (p, { Id }) => giftPage(p, Id),

  'activity.traffic.award'(p, { Id }) {
    if (Id !== WELCOME) throw new Refusal('PARAMS_ERROR');
    claim(p, gift(p, WELCOME));
  },

  'activity.privilege.card.double.reward': (p) => void claim(p, gift(p, BOTH_CARDS)),
} satisfies Rules;

/** What this feature sells, by its pay id. */
export function saleOf(payId: number): Sale | undefined {
  const is = ({ PayId }: { PayId: number }): boolean => PayId === payId;
  const pack = rows('DiamondPay').find(is);
  if (pack) return { isRepeatable: true, open: () => true, deliver: (p) => deliverDiamonds(p, pack) };
  const card = rows('PrivilegeCard').find(is);
  if (card) return { isRepeatable: true, open: (p) => p.unlocked.includes(E_OpenId.MonthCard), deliver: (p) => deliverCard(p, card) };
  return undefined;
}

export function daily(p: Player): void {
  for (const card of rows('PrivilegeCard')) payCard(p, card);
}

/** Pushes delivered purchases again: payments run outside the game, and the client may have been offline. It shows what it lacks. */
export function returned(p: Player, x: Context): void {
  if (p.delivered.length) x.push(p, 'item.push', totals(p, Reason.ShopBuy));
  for (const payId of p.delivered.splice(0)) tell(p, x, payId);
}

// ---------- Orders ----------

const openOrder = (p: Player, payId: number): string | undefined =>
  Object.keys(p.orders).find((number) => p.orders[number]?.payId === payId);

function newOrder(p: Player, payId: number, price: number): string {
  p.orders = Object.fromEntries(Object.entries(p.orders).filter(([, { at, due }]) => due || now() - at < openFor));
  if (Object.keys(p.orders).length >= mostOpen) throw new Refusal('未支付的订单过多，请稍后再试');
  const number = `${p.userId}-${crypto.randomUUID()}`;
  p.orders[number] = { payId, price, at: now() };
  return number;
}

/** Notes that an order was paid. It is delivered after `delay` seconds, whatever happens to the server until then. */
export function pay(x: Context, orderNumber: string, delay: number): void {
  const p = x.player(Number.parseInt(orderNumber, 10));
  const order = Object.hasOwn(p.orders, orderNumber) && p.orders[orderNumber];
  if (!order || order.due) throw new Refusal('DATA_NOT_FOUND');
  order.due = now() + delay;
  due(p, x);
}

export function due(p: Player, x: Context): void {
  for (const [number, order] of Object.entries(p.orders)) if (order.due && order.due <= now()) deliver(p, number, x);
  const endOf = ({ Id }: Row<'PrivilegeCard'>): number => p.cards[Id] ?? Number.POSITIVE_INFINITY;
  const ended = rows('PrivilegeCard').filter((card) => endOf(card) <= now());
  for (const card of ended.sort((a, b) => endOf(a) - endOf(b))) endCard(p, card);
}

/** Deletes the order, so that it is never delivered twice. */
function deliver(p: Player, orderNumber: string, x: Context): void {
  const { payId, price } = p.orders[orderNumber] as Order;
  delete p.orders[orderNumber];
  const sale = x.saleOf(payId);
  if (sale?.open(p, x)) sale.deliver(p, x);
  // No longer on sale: the player gets diamonds for the price.
  else grant(p, [[E_ItemId.Diamond, YUAN * price]], Reason.ShopBuy);
  count(p, `pay:${payId}`);
  countPayment(p, price);
  p.delivered = [...p.delivered, payId].slice(-mostTold);
  tell(p, x, payId);
}

function tell(p: Player, x: Context, payId: number): void {
  const card = rows('PrivilegeCard').find(({ PayId }) => PayId === payId);
  if (card) x.push(p, 'privilege.push', { Privilege: privilegeStatus(p, card) });
  x.push(p, 'pay.push', { PayId: payId });
}

function deliverDiamonds(p: Player, { PayId, Reward, RewardFirst }: Row<'DiamondPay'>): void {
  grant(p, counter(p, `pay:${PayId}`) ? Reward : [...Reward, ...RewardFirst], Reason.ShopBuy);
}

// ---------- Month cards ----------

function deliverCard(p: Player, card: Row<'PrivilegeCard'>): void {
  // Fixes the stamina regenerated so far without the card, and pushes the new cap.
  changeStamina(p, 0, Reason.PrivilegeCardAward);
  const end = p.cards[card.Id] ?? 0;
  if (end <= now()) p.cardDays[card.Id] = numberOf('day') - 1;
  p.cards[card.Id] = daysLater(card.Days, Math.max(end, now()));
  grant(p, card.Reward, Reason.PrivilegeCardAward);
  payCard(p, card);
}

/** The player keeps the stamina that regenerated until the end of the card, and the client gets the lower cap. */
function endCard(p: Player, card: Row<'PrivilegeCard'>): void {
  payCard(p, card);
  p.vit = stamina(p, (p.cards[card.Id] ?? 0) - 1);
  delete p.cards[card.Id];
  changeStamina(p, 0, Reason.None);
}

/** Mails the daily rewards of the card up to today, also for days without a login. */
function payCard(p: Player, { Id, DailyReward }: Row<'PrivilegeCard'>): void {
  const end = p.cards[Id];
  if (!end) return;
  const last = Math.min(numberOf('day'), numberOf('day', end) - 1);
  const name = cardNames[Id] ?? '';
  const days = last - (p.cardDays[Id] ?? last);
  if (days > 0) sendMail(p, `${name}每日奖励`, `勇士，这是你${days}天的${name}奖励，请查收。`, times(DailyReward, days));
  p.cardDays[Id] = Math.max(last, p.cardDays[Id] ?? 0);
}
const cardNames: Record<number, string> = { 1: '月卡', 2: '至尊月卡' };

export function privilegeStatus(p: Player, card: Row<'PrivilegeCard'>) {
  const end = p.cards[card.Id] ?? 0;
  const left = Math.max(0, end - now());
  return {
    PrivilegeId: card.Id,
    UnlockStat: left ? 1 : 0,
    PrivilegeEndTime: end,
    DailyStat: [],
    PrivilegeContent: card.PrivilegeContent.map(([type = 0, value = 0]) => ({ PrivilegeType: type, PrivilegeValue: value })),
    PrivilegeStartTime: end && daysLater(-card.Days, end),
    LeftDays: Math.ceil(left / 86400),
  };
}

/** A free gift beside the month cards: `WELCOME` for everybody, `BOTH_CARDS` for players with both cards. */
function gift(p: Player, id: number): Claim {
  const holdsAll = rows('PrivilegeCard').every((card) => (p.cards[card.Id] ?? 0) > now());
  return {
    key: `traffic:${id}`,
    ready: id === WELCOME ? p.unlocked.includes(E_OpenId.MonthCard) : holdsAll,
    reward: row('TrafficReward', id).Reward,
    reason: id === WELCOME ? Reason.PrivilegeCardAward : Reason.DoublePrivilege,
  };
}

const giftPage = (p: Player, id: number): SCTrafficPage => ({
  Id: id,
  Reward: itemList(gift(p, id).reward),
  Status: claimStatus(p, gift(p, id)),
});

/** Unclaimed gifts beside the month cards, as `main.scene` carries them. The dot of `WELCOME` waits for the cards. */
export const waitingGifts = (p: Player) => ({
  TrafficStatus: giftPage(p, WELCOME).Status === E_RewardStatus.Claimed ? [] : [WELCOME],
  PrivilegeDoubleUnlockReward: giftPage(p, BOTH_CARDS).Status === E_RewardStatus.Claimable ? 1 : 0,
});
