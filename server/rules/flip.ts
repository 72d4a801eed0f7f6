import { MOST_AT_ONCE } from '../../content/limits';
import { E_ActGroup, E_BuyType, E_ItemId, E_OpenId } from '../../content/vocabulary';
import type { FlipCardMap, SCFlipCardPage, SCOpenPage } from '../../src/auto/messages';
import {
  type Claim,
  type Context,
  claim,
  claimStatus,
  claimWaits,
  count,
  counter,
  dayOf,
  grant,
  hash,
  int,
  itemList,
  type Kept,
  Lists,
  now,
  numberOf,
  type Pairs,
  type Player,
  progress,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  random,
  row,
  rows,
  runningActivities,
  runningActivity,
  type Sale,
  sendMail,
  spend,
  status,
  sum,
  Task,
  times,
  Video,
} from '../core';

/** Value in `cards` for the big prize, of which each board has one. Other values are ids of `FlipCardMap` rows. */
const BIG = 0;

/** A player's progress in a round of the event. */
interface Round {
  /** Start and end of the round; 0 before the first. */
  start: number;
  end: number;
  flips: number;
  stage: number;
  /** Content of each card of the board, and the numbers (from 1) of the turned cards. */
  cards: number[];
  turned: number[];
  /** Number of targets whose rewards were claimed. */
  targets: number;
  /** Number of pass levels whose free and paid rewards were claimed. */
  free: number;
  paid: number;
  passBought: boolean;
  /** Purchases of gifts without a daily limit, by gift id. */
  gifts: Record<number, number>;
}
const newRound = (): Round => ({
  start: 0,
  end: 0,
  flips: 0,
  stage: 1,
  cards: [],
  turned: [],
  targets: 0,
  free: 0,
  paid: 0,
  passBought: false,
  gifts: {},
});

export const fields = {
  flip: newRound,
  /** The last earlier round in which the player turned cards. */
  flipped: { start: 0, flips: 0 },
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'flip.card.page'(p, { ActivityId }, x) {
    running(p, x, ActivityId);
    return page(p);
  },

  'flip.card.open'(p, { ActivityId, MapId }, x): SCOpenPage {
    running(p, x, ActivityId);
    const { flip } = p;
    const isBig = flip.cards[int(MapId, 1, flip.cards.length) - 1] === BIG;
    if (flip.turned.includes(MapId)) throw new Refusal('ALREADY_GET');
    spend(p, [[E_ItemId.FlipTicket, 1]], Reason.FlipCardOpen);
    const turned = isBig ? [MapId, ...coveredAround(flip, MapId)] : [MapId];
    const won = sum(turned.flatMap((card) => [...under(flip, card).Reward]));
    grant(p, won, Reason.FlipCardOpen);
    count(p, Task.FlipCardTimes);
    flip.flips++;
    flip.turned.push(...turned);
    const answer = {
      OpenMap: turned.map((card) => cardInfo(flip, card)),
      NewMap: board(flip),
      OpenReward: itemList(won),
      FlipCardTimes: flip.flips,
      IsPassAward: isBig ? 1 : 0,
    };
    if (isBig) deal(p, flip.stage + 1);
    return answer;
  },

  'flip.card.stage.get'(p, { ActivityId }, x) {
    running(p, x, ActivityId);
    const waiting = targetsWaiting(p.flip);
    if (!waiting.length) throw new Refusal('CAN_NOT_GET_REWARD');
    p.flip.targets += waiting.length;
    grant(p, sum(waiting.flatMap(({ Reward }) => Reward)), Reason.FlipCardTarget);
    return page(p);
  },

  'flip.card.shop.page'(p, { ActivityId }, x) {
    running(p, x, ActivityId);
    return {
      GiftList: rows('FlipCardGift').map((gift) => ({
        ShopId: gift.Id,
        ShopType: gift.BuyType,
        Reward: itemList(gift.Reward),
        Consume: itemList(gift.Consume),
        BuyCount: bought(p, gift),
        LimitCount: gift.LimitCount,
        Order: gift.Order,
        PayId: gift.PayId,
      })),
    };
  },

  'flip.card.buy'(p, { ActivityId, ShopId, Num }, x) {
    running(p, x, ActivityId);
    const gift = row('FlipCardGift', ShopId);
    if (gift.BuyType !== E_BuyType.Items && gift.BuyType !== E_BuyType.Free) throw new Refusal('CAN_NOT_GET_REWARD');
    const n = int(Num, 1, MOST_AT_ONCE);
    spend(p, times(gift.Consume, n), Reason.FlipCardGiftCost);
    takeGift(p, gift, n);
  },

  'flip.card.task.page'(p, { ActivityId }, x) {
    running(p, x, ActivityId);
    return {
      TaskList: rows('FlipCardDailyTask').map((task) => ({
        TaskId: task.Id,
        TaskType: task.TaskType,
        Value: Math.min(task.Value, doneToday(p, task)),
        Reward: itemList(task.Reward),
        Order: task.Order,
        Status: claimStatus(p, taskClaim(p, task)),
        Max: task.Value,
      })),
    };
  },

  'flip.card.task.get'(p, { ActivityId, JackpotId }, x) {
    running(p, x, ActivityId);
    claim(p, taskClaim(p, row('FlipCardDailyTask', JackpotId)));
  },

  'flip.card.pass.page'(p, { ActivityId }, x) {
    running(p, x, ActivityId);
    const { free, paid, passBought, flips } = p.flip;
    const level = passLevel(p.flip);
    return {
      FilpCardPassList: rows('FlipCardPass').map(({ Id, Value, FreeReward, PayReward }, step) => ({
        Id,
        TaskType: Task.FlipCardTimes,
        Level: Id,
        Value,
        FreeReward: itemList(FreeReward),
        FreeStatus: status(step < level, step < free),
        PayReward: itemList(PayReward),
        PayStatus: status(passBought && step < level, step < paid),
      })),
      UnlockStat: passBought ? 1 : 0,
      Exp: flips,
      Lv: level,
    };
  },

  'flip.card.pass.get'(p, { ActivityId }, x) {
    running(p, x, ActivityId);
    const { flip } = p;
    const waiting = passWaiting(flip);
    if (!waiting.length) throw new Refusal('CAN_NOT_GET_REWARD');
    flip.free = passLevel(flip);
    if (flip.passBought) flip.paid = flip.free;
    grant(p, sum(waiting), Reason.FlipCardPass);
  },
} satisfies Rules;

export function saleOf(payId: number): Sale | undefined {
  if (rows('FlipCardPass').some(({ PayId1 }) => PayId1 === payId)) {
    return {
      open: (p) => isOn(p) && !p.flip.passBought,
      deliver(p) {
        p.flip.passBought = true;
      },
    };
  }
  const gift = rows('FlipCardGift').find(({ BuyType, PayId }) => BuyType === E_BuyType.Money && PayId === payId);
  if (!gift) return undefined;
  return {
    open: (p) => isOn(p) && isLeft(p, gift),
    deliver: (p) => takeGift(p, gift),
  };
}

export const videos = {
  /** The request for a video does not name its gift, because there is only one. */
  [Video.FlipCardReward](p: Player) {
    const gift = rows('FlipCardGift').find(({ BuyType }) => BuyType === E_BuyType.Video);
    if (!gift || !isOn(p)) throw new Refusal('活动已结束');
    takeGift(p, gift);
  },
};

const when = (waits: (p: Player) => boolean) => (p: Player) => p.unlocked.includes(E_OpenId.ActFlip) && isOn(p) && waits(p);
export const reds = {
  [Red.FlipMain]: when(({ flip }) => targetsWaiting(flip).length > 0),
  [Red.FlipShop]: when((p) => rows('FlipCardGift').some((gift) => isDaily(gift) && isLeft(p, gift))),
  [Red.FlipTask]: when((p) => rows('FlipCardDailyTask').some((task) => claimWaits(p, taskClaim(p, task)))),
  [Red.FlipPass]: when(({ flip }) => passWaiting(flip).length > 0),
};

const scores = new Lists<number>();

/** Begins a new round with a new board. Mails the unclaimed rewards of the last round and the reward for the place in it. */
export function due(p: Player, x: Context): void {
  const round = runningActivities(p, x.world.opened).find(({ Group }) => Group === E_ActGroup.Flip);
  if (!round || round.StartTime === p.flip.start) return;
  const last = p.flip;
  p.flip = { ...newRound(), start: round.StartTime, end: round.EndTime };
  deal(p, 1);
  if (!last.flips) return;
  p.flipped = { start: last.start, flips: last.flips };
  const left = sum([...targetsWaiting(last).flatMap(({ Reward }) => Reward), ...passWaiting(last)]);
  if (left.length) sendMail(p, '海岛寻宝奖励补发', '上一轮海岛寻宝已经结束，这是你尚未领取的奖励。', left);
  const all = scores.get(x, last.start, () => [...x.people.values()].map((who) => flipScore(who, last)).filter((n) => n > 0));
  const place = 1 + all.filter((n) => n > last.flips).length;
  const reward = rows('FlipCardRank').find(({ Order1, Order2 }) => Order1 <= place && place <= Order2)?.Reward;
  if (reward) sendMail(p, '海岛寻宝排名奖励', `你在上一轮海岛寻宝中排名第${place}，请领取奖励。`, reward);
}

/** Number of cards that a player has turned in a round. */
export function flipScore(
  { userId, sim, unlocked, flip, flipped }: Readonly<Player>,
  { start, end }: Pick<Round, 'start' | 'end'>,
): number {
  if (!sim) return [flip, flipped].find((round) => round.start === start)?.flips ?? 0;
  const days = Math.min(dayOf(start), numberOf('day', end) - numberOf('day', start));
  return unlocked.includes(E_OpenId.ActFlip) ? Math.floor(days * (1 + 6 * hash(userId, start))) : 0;
}

const isOn = ({ flip }: Player): boolean => flip.end > now();

const running = (p: Player, x: Context, activityId: string) => runningActivity(p, x, E_ActGroup.Flip, activityId);

// ---------- Board ----------

const boards = (): number => rows('FlipCardJackpot').length;

/** Lays out the cards of a stage. After the last board that one repeats. */
function deal(p: Player, stage: number): void {
  const board = Math.min(stage, boards());
  const cards = rows('FlipCardMap').flatMap(({ Id, Stage, Num }) => (Stage === board ? Array<number>(Num).fill(Id) : []));
  const mixed = [BIG, ...cards].map((card) => ({ card, at: random(p) })).sort((a, b) => a.at - b.at);
  Object.assign(p.flip, { stage, cards: mixed.map(({ card }) => card), turned: [] });
}

/** The row with the content of a card. */
function under({ stage, cards }: Round, number: number): Row<'FlipCardMap' | 'FlipCardJackpot'> {
  const card = cards[number - 1];
  return card ? row('FlipCardMap', card) : row('FlipCardJackpot', Math.min(stage, boards()));
}

function cardInfo(flip: Round, MapId: number): FlipCardMap {
  if (!flip.turned.includes(MapId)) return { MapId, RewardId: 0, Reward: [] };
  const { Id, Reward } = under(flip, MapId);
  return { MapId, RewardId: Id, Reward: itemList(Reward) };
}

const board = (flip: Round): FlipCardMap[] => flip.cards.map((_, i) => cardInfo(flip, i + 1));

/** The covered cards, the nearest to `center` first: the big prize uncovers them in rings. */
function coveredAround({ cards, turned }: Round, center: number): number[] {
  const columns = Math.sqrt(cards.length);
  const away = (number: number): number =>
    Math.hypot(
      ((number - 1) % columns) - ((center - 1) % columns),
      Math.floor((number - 1) / columns) - Math.floor((center - 1) / columns),
    );
  const covered = cards.map((_, i) => i + 1).filter((number) => number !== center && !turned.includes(number));
  return covered.sort((a, b) => away(a) - away(b));
}

const targetsWaiting = ({ flips, targets }: Round): Row<'FlipCardTarget'>[] =>
  rows('FlipCardTarget').filter(({ Value }, step) => Value <= flips && step >= targets);

const page = ({ flip }: Player): SCFlipCardPage => ({
  Stage: flip.stage,
  MapList: board(flip),
  FlipCardTimes: flip.flips,
  TargetList: [],
  EntTime: flip.end,
  StageList: rows('FlipCardTarget').map(({ Id, Value, Reward }, step) => ({
    Id,
    Value,
    Reward: itemList(Reward),
    Status: status(flip.flips >= Value, step < flip.targets),
  })),
});

// ---------- Gifts, tasks, pass ----------

/** True if the limit counts each day, as for all free gifts. For other gifts it counts in the whole round. */
const isDaily = ({ BuyType }: Row<'FlipCardGift'>): boolean => BuyType === E_BuyType.Video || BuyType === E_BuyType.Free;
const giftKey = ({ Id }: Row<'FlipCardGift'>): string => `flipGift:${Id}`;
const bought = (p: Player, gift: Row<'FlipCardGift'>): number =>
  isDaily(gift) ? counter(p, giftKey(gift), 'day') : (p.flip.gifts[gift.Id] ?? 0);
const isLeft = (p: Player, gift: Row<'FlipCardGift'>): boolean => !gift.LimitCount || bought(p, gift) < gift.LimitCount;

function takeGift(p: Player, gift: Row<'FlipCardGift'>, n = 1): void {
  if (gift.LimitCount && bought(p, gift) + n > gift.LimitCount) throw new Refusal('BUY_LIMIT');
  if (isDaily(gift)) count(p, giftKey(gift), n, 'day');
  else p.flip.gifts[gift.Id] = bought(p, gift) + n;
  grant(p, times(gift.Reward, n), Reason.FlipCardGiftBuy);
}

const doneToday = (p: Player, { TaskType, Value }: Row<'FlipCardDailyTask'>): number => progress(p, TaskType, Value, 'day');

const taskClaim = (p: Player, task: Row<'FlipCardDailyTask'>): Claim => ({
  key: `flipTask:${task.Id}`,
  period: 'day',
  ready: doneToday(p, task) >= task.Value,
  reward: task.Reward,
  reason: Reason.FlipCardGiftDailyTask,
});

const passLevel = ({ flips }: Round): number => rows('FlipCardPass').filter(({ Value }) => Value <= flips).length;

/** Rewards of the pass that were reached and not claimed. */
const passWaiting = (flip: Round): Pairs =>
  rows('FlipCardPass')
    .slice(0, passLevel(flip))
    .flatMap(({ FreeReward, PayReward }, step) => [
      ...(step >= flip.free ? FreeReward : []),
      ...(flip.passBought && step >= flip.paid ? PayReward : []),
    ]);
