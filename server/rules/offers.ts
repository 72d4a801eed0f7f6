import { YUAN } from '../../content/units';
import { E_ActGroup, E_PackBuyType, E_RewardStatus } from '../../content/vocabulary';
import type { ActivityInfo, ActivitySign, DayReward, Gift } from '../../src/auto/messages';
import {
  type Around,
  type Context,
  count,
  counter,
  dayOf,
  daysLater,
  endOf,
  grant,
  itemList,
  type Kept,
  limit,
  numberOf,
  once,
  type Pairs,
  type Period,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  rowsWith,
  runningActivities,
  runningActivity,
  type Sale,
  sendMail,
  spend,
  status,
  sum,
  Task,
  Video,
  type World,
  weekday,
} from '../core';

/** `ActivityType` of the offers on the recharge screen. */
enum Offer {
  Daily = 8,
  Sign,
  Total,
  Packs,
}
/** `DailyType` of a request for a chest. */
const CHEST = 2;
const packPeriods: readonly Period[] = ['day', 'week', 'month'];

export const fields = {
  /** Yuan paid on each day, by its number. */
  paid: {} as Record<number, number>,
  /** Claimed table rows of each offer, by activity id, in the round that began at `start`. */
  offers: {} as Record<string, { start: number; got: number[] }>,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'activity.daily.recharge.new'(p, { ActivityId }, x) {
    const act = running(p, x, ActivityId, Offer.Daily);
    const today = paidOn(p, act, dayOf(act.StartTime));
    return {
      DailyDiamond: today,
      DailyRecharge: today,
      EndTime: act.EndTime,
      List: [1, 2].map((Group) => ({
        Group,
        Value: rows('DailyRecharge').find((day) => day.Group === Group)?.Value ?? 0,
        Daily: dayRows(p, act, Group),
        Total: chests(p, act, Group),
      })),
    };
  },

  'activity.daily.recharge.reward.new'(p, { ActivityId, DailyType, Group, Days }, x) {
    const act = running(p, x, ActivityId, Offer.Daily);
    const chest = DailyType === CHEST;
    const wanted = rows(chest ? 'DailyRechargeBox' : 'DailyRecharge').find((reward) => reward.Group === Group && reward.Days === Days);
    const ready = (chest ? chests : dayRows)(p, act, Group).some(
      (reward) => reward.Days === Days && reward.Status === E_RewardStatus.Claimable,
    );
    if (!wanted || !ready) throw new Refusal('CAN_NOT_GET_REWARD');
    take(p, act, wanted.Id);
    grant(p, wanted.Reward, Reason.DailyRecharge);
  },

  'activity.total.recharge': (p, _body, x) => {
    const act = offer(p, x.world, Offer.Total);
    const paid = act ? paidIn(p, act) : 0;
    return {
      TotalMoney: paid,
      List: rows('TotalRecharge').map((tier) => ({
        Value: tier.Value,
        Reward: itemList(tier.Reward),
        Status: act ? tierStatus(p, act, tier, paid) : 0,
      })),
    };
  },

  'activity.total.recharge.reward'(p, _body, x) {
    const act = offer(p, x.world, Offer.Total);
    const waiting = act ? tiersWaiting(p, act) : [];
    if (!act || !waiting.length) throw new Refusal('CAN_NOT_GET_REWARD');
    for (const { Id } of waiting) take(p, act, Id);
    grant(
      p,
      waiting.flatMap(({ Reward }) => Reward),
      Reason.DailyRecharge,
    );
  },

  'activity.sign'(p, { ActivityId }, x) {
    running(p, x, ActivityId, Offer.Sign);
    return {
      ActivityId,
      PayId: rows('Activity').find((act) => act.ActivityId === ActivityId)?.PayId ?? 0,
      List: signDays(p),
      UnlockStat: counter(p, GIFTS_OPEN, 'week') ? 1 : 0,
      WeekEnd: endOf('week'),
    };
  },

  'activity.sign.reward'(p, { ActivityId, Days }, x) {
    running(p, x, ActivityId, Offer.Sign);
    const { Id, Consume, FreeReward, PayReward } = row('SignReward', Days);
    if (Id > weekday()) throw new Refusal('CAN_NOT_GET_REWARD');
    once(p, signKey(Id), 'week');
    if (Id < weekday()) spend(p, Consume, Reason.SIgnReSet);
    // All in one grant, since each one opens a dialog of its own.
    if (counter(p, GIFTS_OPEN, 'week')) grant(p, sum([...FreeReward, ...PayReward]), Reason.SignRechargeReward);
    else grant(p, FreeReward, Reason.SignAward);
  },

  'activity.preferential.page'(p, { ActivityId }, x) {
    running(p, x, ActivityId, Offer.Packs);
    return { GiftList: packs(p), DayEnd: endOf('day'), WeekEnd: endOf('week'), MonthEnd: endOf('month') };
  },

  'activity.preferential.buy'(p, { ActivityId, Id }, x) {
    running(p, x, ActivityId, Offer.Packs);
    const pack = row('PreferentialGift', Id);
    if (pack.BuyType !== E_PackBuyType.Free && pack.BuyType !== E_PackBuyType.Items) throw new Refusal('CAN_NOT_GET_REWARD');
    if (pack.BuyType === E_PackBuyType.Items) spend(p, pack.Consume, Reason.PreferentialBuy);
    takePack(p, pack, Reason.PreferentialBuy);
  },
} satisfies Rules;

export function saleOf(payId: number): Sale | undefined {
  const pack = rows('PreferentialGift').find(({ PayId, BuyType }) => BuyType === E_PackBuyType.Money && PayId === payId);
  if (pack) {
    return {
      open: (p, { world }) => Boolean(offer(p, world, Offer.Packs)) && (!pack.LimitCount || packCount(p, pack) < pack.LimitCount),
      deliver: (p) => takePack(p, pack, Reason.PreferentialBuy),
    };
  }
  if (!rows('Activity').some(({ PayId, ActivityType }) => PayId === payId && ActivityType === Offer.Sign)) return undefined;
  return {
    open: (p, { world }) => Boolean(offer(p, world, Offer.Sign)) && !counter(p, GIFTS_OPEN, 'week'),
    deliver: openGifts,
  };
}

/** The request for a video names the section, not the pack, because each section has only one. */
const videoPack = (type: number) => (p: Player, x: Context, activityId: string) => {
  running(p, x, activityId, Offer.Packs);
  const pack = rows('PreferentialGift').find(({ Type, BuyType }) => Type === type && BuyType === E_PackBuyType.Video);
  if (!pack) throw new Refusal('CONF_NOT_FOUND');
  takePack(p, pack, Reason.VideoTeHuiReward);
};
export const videos = {
  [Video.TehuiLibao]: videoPack(1),
  [Video.TehuiLibaoWeek]: videoPack(2),
  [Video.TehuiLibaoMonth]: videoPack(3),
};

export const reds = {
  [Red.DailyRecharge](p: Player, { world }: Around) {
    const act = offer(p, world, Offer.Daily);
    return act !== undefined && daysWaiting(p, act).length > 0;
  },
  [Red.TotalRecharge](p: Player, { world }: Around) {
    const act = offer(p, world, Offer.Total);
    return act !== undefined && tiersWaiting(p, act).length > 0;
  },
  [Red.SignGift]: (p: Player, { world }: Around) => Boolean(offer(p, world, Offer.Sign)) && !counter(p, signKey(weekday()), 'week'),
  [Red.TehuiGift]: (p: Player, { world }: Around) =>
    Boolean(offer(p, world, Offer.Packs)) &&
    rows('PreferentialGift').some((pack) => pack.BuyType === E_PackBuyType.Free && packCount(p, pack) < pack.LimitCount),
};

/** When a round is over, mails the rewards that were reached and not claimed. */
export function due(p: Player, { world }: Context): void {
  for (const type of [Offer.Daily, Offer.Total]) {
    const act = offer(p, world, type);
    const last = act && p.offers[act.ActivityId];
    if (!act || last?.start === act.StartTime) continue;
    if (last) {
      const round = { ...act, StartTime: last.start, EndTime: daysLater(daysOf(act), last.start) };
      const left = sum((type === Offer.Daily ? daysWaiting : tiersWaiting)(p, round).flatMap(({ Reward }) => Reward));
      if (left.length) sendMail(p, '充值活动奖励补发', '上一轮充值活动已经结束，这是你尚未领取的奖励。', left);
    }
    p.offers[act.ActivityId] = { start: act.StartTime, got: [] };
  }
}

/** Counts a payment for tasks and offers, whatever was bought. */
export function countPayment(p: Player, yuan: number): void {
  for (const task of [Task.TotalRecharge, Task.DailyRecharge]) count(p, task, yuan);
  count(p, Task.DailyDiamond, YUAN * yuan);
  const today = numberOf('day');
  p.paid[today] = (p.paid[today] ?? 0) + yuan;
}

// ---------- Rounds ----------

const offer = (p: Player, { opened }: Readonly<World>, type: Offer): ActivityInfo | undefined =>
  runningActivities(p, opened).find(({ ActivityType }) => ActivityType === type);

function running(p: Player, x: Context, activityId: string, type: Offer): ActivityInfo {
  const act = runningActivity(p, x, E_ActGroup.Container, activityId);
  if (act.ActivityType !== type) throw new Refusal('PARAMS_ERROR');
  return act;
}

function taken(p: Player, { ActivityId, StartTime }: ActivityInfo): readonly number[] {
  const round = p.offers[ActivityId];
  return round?.start === StartTime ? round.got : [];
}

function take(p: Player, act: ActivityInfo, id: number): void {
  p.offers[act.ActivityId] = { start: act.StartTime, got: [...taken(p, act), id] };
}

/** Payments on a day of the round, in diamonds. The first day is 1. */
const paidOn = (p: Player, { StartTime }: ActivityInfo, day: number): number => YUAN * (p.paid[numberOf('day', StartTime) + day - 1] ?? 0);

const daysOf = ({ StartTime, EndTime }: ActivityInfo): number => numberOf('day', EndTime) - numberOf('day', StartTime);

const paidIn = (p: Player, act: ActivityInfo): number =>
  Array.from({ length: Math.min(dayOf(act.StartTime), daysOf(act)) }, (_, i) => paidOn(p, act, i + 1)).reduce((sum, paid) => sum + paid, 0);

// ---------- Daily and total recharge ----------

function dayStatus(p: Player, act: ActivityInfo, { Id, Days, Value }: Row<'DailyRecharge'>): number {
  const reached = paidOn(p, act, Days) >= Value;
  const missed = !reached && Days < dayOf(act.StartTime);
  return missed ? E_RewardStatus.Missed : status(reached, taken(p, act).includes(Id));
}

/** A chest needs a certain number of days with enough payments. */
function chestStatus(p: Player, act: ActivityInfo, { Id, Group, Days }: Row<'DailyRechargeBox'>): number {
  const reached = rowsWith('DailyRecharge', 'Group', Group).filter((day) => paidOn(p, act, day.Days) >= day.Value).length;
  return status(reached >= Days, taken(p, act).includes(Id));
}

const dayRows = (p: Player, act: ActivityInfo, group: number): DayReward[] =>
  rowsWith('DailyRecharge', 'Group', group).map((day) => ({
    Days: day.Days,
    Reward: itemList(day.Reward),
    Status: dayStatus(p, act, day),
  }));

const chests = (p: Player, act: ActivityInfo, group: number): DayReward[] =>
  rowsWith('DailyRechargeBox', 'Group', group).map((chest) => ({
    Days: chest.Days,
    Reward: itemList(chest.Reward),
    Status: chestStatus(p, act, chest),
  }));

/** Days and chests of the daily recharge that can be claimed. */
const daysWaiting = (p: Player, act: ActivityInfo) => [
  ...rows('DailyRecharge').filter((day) => dayStatus(p, act, day) === E_RewardStatus.Claimable),
  ...rows('DailyRechargeBox').filter((chest) => chestStatus(p, act, chest) === E_RewardStatus.Claimable),
];

const tiersWaiting = (p: Player, act: ActivityInfo): Row<'TotalRecharge'>[] => {
  const paid = paidIn(p, act);
  return rows('TotalRecharge').filter((tier) => tierStatus(p, act, tier, paid) === E_RewardStatus.Claimable);
};

const tierStatus = (p: Player, act: ActivityInfo, { Id, Value }: Row<'TotalRecharge'>, paid: number): number =>
  status(paid >= Value, taken(p, act).includes(Id));

// ---------- Sign-in gifts ----------

/** Counter that is 1 once the paid gifts of the week were bought. */
const GIFTS_OPEN = 'signGifts';
const signKey = (day: number): string => `sign:${day}`;

const signDays = (p: Player): ActivitySign[] =>
  rows('SignReward').map(({ Id, Consume, FreeReward, PayReward }) => ({
    Day: Id,
    Consume: itemList(Consume),
    FreeReward: itemList(FreeReward),
    PayReward: itemList(PayReward),
    Status:
      Id < weekday() && !counter(p, signKey(Id), 'week')
        ? E_RewardStatus.Missed
        : status(Id === weekday(), counter(p, signKey(Id), 'week')),
  }));

/** Unlocks the paid gifts of the week, and gives the paid gifts of all days already signed. */
function openGifts(p: Player): void {
  count(p, GIFTS_OPEN, 1, 'week');
  const signed: Pairs = rows('SignReward').flatMap(({ Id, PayReward }) => (counter(p, signKey(Id), 'week') ? PayReward : []));
  if (signed.length) grant(p, signed, Reason.SignRechargeReward);
}

// ---------- Special packs ----------

const packKey = ({ Id }: Row<'PreferentialGift'>): string => `pack:${Id}`;
const packPeriod = ({ Type }: Row<'PreferentialGift'>): Period => packPeriods[Type - 1] ?? 'all';
const packCount = (p: Player, pack: Row<'PreferentialGift'>): number => counter(p, packKey(pack), packPeriod(pack));

const packs = (p: Player): Gift[] =>
  rows('PreferentialGift').map((pack) => ({
    Id: pack.Id,
    Reward: itemList(pack.Reward),
    Consume: itemList(pack.Consume),
    BuyCount: packCount(p, pack),
    LimitCount: pack.LimitCount,
  }));

function takePack(p: Player, pack: Row<'PreferentialGift'>, reason: number): void {
  limit(p, packKey(pack), packPeriod(pack), pack.LimitCount);
  grant(p, pack.Reward, reason);
}
