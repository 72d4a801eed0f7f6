import { PIGGY_DIAMONDS } from '../../content/limits';
import { CHAIN_GROUPS, E_ActGroup, E_ChainGift, E_ItemId, E_RewardStatus } from '../../content/vocabulary';
import type { ActivityInfo, SCFreeDraw, SCFreeReward, SCOnlineRouletteTask, SCRoletteTime, SCWeekSignPage } from '../../src/auto/messages';
import {
  type Around,
  type Claim,
  type Context,
  claim,
  claimAll,
  claimStatus,
  claimWaits,
  count,
  counter,
  grant,
  itemList,
  type Kept,
  limit,
  now,
  type Player,
  pick,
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
  spend,
  status,
  Task,
  Video,
} from '../core';

/** Value of `Time` that claims all waiting rewards. */
const ALL = -1;

export const fields = {
  /** Number of claimed tiers of each gift chain, in the round that began at `start`. */
  chains: {} as Record<string, { start: number; taken: number }>,
  /** The round of the piggy bank, and all stamina spent before it began to fill. */
  pig: { start: 0, before: 0, bought: false },
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** For testers: three days of the sign-in count, of which the first is claimed. */
export function grown(p: Player): void {
  count(p, Task.Login, 2, 'all');
  count(p, signKey(1), 1, 'all');
}

export const routes = {
  'activity.week.sign.page': (p) => signPage(p),

  'activity.week.sign.get'(p) {
    claimAll(
      p,
      rows('WeekSign').map((day) => signClaim(p, day)),
    );
    return signPage(p);
  },

  'online.roulette.page'(p, { ActivityId }, x) {
    const { EndTime } = runningActivity(p, x, E_ActGroup.LuckyWheel, ActivityId);
    return { RewardConf: rows('OnlineWheel').map(({ Id, Reward }) => ({ Id, Items: itemList(Reward)[0] })), EndTime };
  },

  'online.roulette.open'(p, { ActivityId, RoletteTime }, x): SCRoletteTime {
    runningActivity(p, x, E_ActGroup.LuckyWheel, ActivityId);
    if (RoletteTime !== 1 && RoletteTime !== 10) throw new Refusal('PARAMS_ERROR');
    spend(p, [[E_ItemId.LuckyWheelTicket, RoletteTime]], Reason.RouletteUse);
    const won = Array.from({ length: RoletteTime }, () => pick(p, rows('OnlineWheel'), ({ Weight }) => Weight) as Row<'OnlineWheel'>);
    const goods = won.flatMap(({ Reward }) => Reward);
    grant(p, goods, Reason.RouletteReward);
    count(p, Task.OnlineWheelReward, RoletteTime);
    return { Items: itemList(goods), RewardId: won.map(({ Id }) => Id) };
  },

  'online.roulette.task.page'(p, { ActivityId }, x) {
    runningActivity(p, x, E_ActGroup.LuckyWheel, ActivityId);
    return wheelTasks(p);
  },

  'online.roulette.task.get'(p, { ActivityId, Time }, x) {
    runningActivity(p, x, E_ActGroup.LuckyWheel, ActivityId);
    const tasks = rows('OnlineWheelTime').filter((task) => task.Time && (Time === ALL || Time === task.Time));
    if (!tasks.length) throw new Refusal('CONF_NOT_FOUND');
    claimAll(
      p,
      tasks.map((task) => onlineClaim(p, task)),
    );
  },

  'activity.free.draw.page'(p, { ActivityId }, x) {
    runningActivity(p, x, E_ActGroup.ThousandDraw, ActivityId);
    return freeDraws(p);
  },

  'activity.free.draw.get'(p, { ActivityId, FreeId }, x) {
    runningActivity(p, x, E_ActGroup.ThousandDraw, ActivityId);
    claim(p, drawClaim(p, row('ThousandDraws', FreeId)));
    count(p, Task.ThousandDrawsReward);
  },

  'activity.free.draw.get.all'(p, { ActivityId }, x) {
    runningActivity(p, x, E_ActGroup.ThousandDraw, ActivityId);
    count(
      p,
      Task.ThousandDrawsReward,
      claimAll(
        p,
        rows('ThousandDraws').map((draw) => drawClaim(p, draw)),
      ),
    );
  },

  'activity.free.reward.page': (p, { ActivityId }, x) => chainPage(p, runningActivity(p, x, CHAIN_GROUPS, ActivityId)),

  'activity.free.reward.get'(p, { ActivityId, UnlockId }, x) {
    const chain = runningActivity(p, x, CHAIN_GROUPS, ActivityId);
    const tier = nextTier(p, chain);
    if (tier?.Id !== UnlockId || (tier.Type !== E_ChainGift.Free && tier.Type !== E_ChainGift.Items))
      throw new Refusal('CAN_NOT_GET_REWARD');
    if (tier.Type === E_ChainGift.Items) spend(p, [tier.ItemCost], Reason.FreeReward);
    takeTier(p, chain);
  },

  'main.piggy.bank'(p) {
    return {
      TotalUseVit: spentFor(p),
      PiggyBankList: rows('PiggyBank').map(({ Id, Stamina, MaxDiamond, PayList, Rebate }) => {
        const Diamond = Math.min(MaxDiamond, PIGGY_DIAMONDS * spentFor(p));
        return { Id, Stamina, Diamond, MaxDiamond, PayList, Rebate, Status: status(Diamond === MaxDiamond, p.pig.bought) };
      }),
    };
  },
} satisfies Rules;

export function saleOf(payId: number): Sale | undefined {
  const bank = rows('PiggyBank').find(({ PayList }) => PayList === payId);
  if (bank) {
    return {
      open: (p) => !p.pig.bought && PIGGY_DIAMONDS * spentFor(p) >= bank.MaxDiamond,
      deliver(p) {
        p.pig.bought = true;
        grant(p, [[E_ItemId.Diamond, bank.MaxDiamond]], Reason.PiggyBank);
      },
    };
  }
  const tier = rows('FreeReward').find(({ Type, PayId }) => Type === E_ChainGift.Money && PayId === payId);
  if (!tier) return undefined;
  const chainOf = (p: Player, { world }: Context) =>
    runningActivities(p, world.opened).find((act) => act.ActivityId === tier.ActivityId && nextTier(p, act)?.Id === tier.Id);
  return {
    open: (p, x) => chainOf(p, x) !== undefined,
    deliver(p, x) {
      const chain = chainOf(p, x);
      if (chain) takeTier(p, chain);
    },
  };
}

export const videos = {
  [Video.LuckyWheel](p: Player) {
    const task = rows('OnlineWheelTime').find(({ Time }) => !Time);
    if (!task) throw new Refusal('CONF_NOT_FOUND');
    limit(p, taskKey(task.Id), 'day', task.Max, 1, 'TIMES_NOT_ENOUGH');
    grant(p, task.Reward, Reason.RouletteTaskReward);
  },

  [Video.FreeReward](p: Player, x: Context, activityId: string) {
    const chain = runningActivity(p, x, CHAIN_GROUPS, activityId);
    if (nextTier(p, chain)?.Type !== E_ChainGift.Video) throw new Refusal('CAN_NOT_GET_REWARD');
    takeTier(p, chain);
  },
};

export const reds = {
  [Red.WeekSign]: (p: Player) => rows('WeekSign').some((day) => claimWaits(p, signClaim(p, day))),
  [Red.LuckyWheel]: (p: Player) => rows('OnlineWheelTime').some((task) => wheelStatus(p, task) === E_RewardStatus.Claimable),
  [Red.ThousandDraw]: (p: Player) => rows('ThousandDraws').some((draw) => claimWaits(p, drawClaim(p, draw))),
  [Red.ActivityFreeShop]: (p: Player, { world }: Around) =>
    runningActivities(p, world.opened).filter((act) => {
      const type = CHAIN_GROUPS.includes(act.Group) ? nextTier(p, act)?.Type : undefined;
      return type === E_ChainGift.Free || type === E_ChainGift.Video;
    }).length,
};

/** Each round sells one piggy bank. One that was not bought stays as it is. */
export function due(p: Player, { world }: Context): void {
  const round = runningActivities(p, world.opened).find(({ Group }) => Group === E_ActGroup.PiggyBank);
  if (!round || round.StartTime === p.pig.start) return;
  p.pig = { start: round.StartTime, before: p.pig.bought ? counter(p, Task.Power) : p.pig.before, bought: false };
}

/** Stamina spent for the present piggy bank. */
const spentFor = (p: Player): number => counter(p, Task.Power) - p.pig.before;

const signKey = (id: number): string => `weekSign:${id}`;
const taskKey = (id: number): string => `wheelTask:${id}`;

const signClaim = (p: Player, { Id, Value, FreeReward }: Row<'WeekSign'>): Claim => ({
  key: signKey(Id),
  ready: counter(p, Task.Login) >= Value,
  reward: FreeReward,
  reason: Reason.WeekSignReward,
});

/** Whether the player has claimed all days of the sign-in. */
export const signIsOver = (p: Player): boolean => rows('WeekSign').every(({ Id }) => counter(p, signKey(Id)));

const signPage = (p: Player): SCWeekSignPage => ({
  LoginDay: counter(p, Task.Login),
  WeekDayList: rows('WeekSign').map((day) => ({
    Id: day.Id,
    Type: 0,
    TaskType: Task.Login,
    Value: day.Value,
    FreeReward: itemList(day.FreeReward),
    Status: claimStatus(p, signClaim(p, day)),
    LastReward: [],
  })),
});

const onlineSeconds = (p: Player): number => counter(p, Task.OnLine, 'day') * 60 + now() - p.seen;

const onlineClaim = (p: Player, { Id, Time, Reward }: Row<'OnlineWheelTime'>): Claim => ({
  key: taskKey(Id),
  period: 'day',
  ready: onlineSeconds(p) >= Time * 60,
  reward: Reward,
  reason: Reason.RouletteTaskReward,
});

const wheelTaskCount = (p: Player, { Id }: Row<'OnlineWheelTime'>): number => counter(p, taskKey(Id), 'day');

const wheelStatus = (p: Player, task: Row<'OnlineWheelTime'>): E_RewardStatus =>
  !task.Time && wheelTaskCount(p, task) < task.Max ? E_RewardStatus.Claimable : claimStatus(p, onlineClaim(p, task));

const wheelTasks = (p: Player): SCOnlineRouletteTask => ({
  RewardConf: rows('OnlineWheelTime').map((task) => ({
    Time: task.Time,
    Items: itemList(task.Reward)[0],
    Status: wheelStatus(p, task),
    Max: task.Max,
    Num: wheelTaskCount(p, task),
  })),
  OnlineTime: onlineSeconds(p),
});

const drawClaim = (p: Player, { Id, Stage, Reward }: Row<'ThousandDraws'>): Claim => ({
  key: `freeDraw:${Id}`,
  ready: p.maxStage >= Stage,
  reward: Reward,
  reason: Reason.FreeDrawReward,
});

const freeDraws = (p: Player): SCFreeDraw => ({
  MaxStage: p.maxStage,
  FreeDrawList: rows('ThousandDraws').map((draw) => ({
    FreeId: draw.Id,
    status: claimStatus(p, drawClaim(p, draw)),
    Reward: itemList(draw.Reward),
    Stage: draw.Stage,
  })),
});

const tiersOf = ({ ActivityId }: ActivityInfo): readonly Row<'FreeReward'>[] => rowsWith('FreeReward', 'ActivityId', ActivityId);

function taken(p: Player, { ActivityId, StartTime }: ActivityInfo): number {
  const chain = p.chains[ActivityId];
  return chain?.start === StartTime ? chain.taken : 0;
}

const nextTier = (p: Player, chain: ActivityInfo): Row<'FreeReward'> | undefined => tiersOf(chain)[taken(p, chain)];

function takeTier(p: Player, chain: ActivityInfo): void {
  grant(p, nextTier(p, chain)?.Reward ?? [], Reason.FreeReward);
  p.chains[chain.ActivityId] = { start: chain.StartTime, taken: taken(p, chain) + 1 };
}

/** Whether the player has claimed all gifts of a chain, or all thousand draws. */
export const isClaimed = (p: Player, act: ActivityInfo): boolean =>
  CHAIN_GROUPS.includes(act.Group)
    ? !nextTier(p, act)
    : act.Group === E_ActGroup.ThousandDraw && rows('ThousandDraws').every((draw) => counter(p, drawClaim(p, draw).key));

const chainPage = (p: Player, chain: ActivityInfo): SCFreeReward => ({
  FreeRewardList: tiersOf(chain).map(({ Id, Type, Reward }, step) => ({
    Id,
    Type,
    Reward: itemList(Reward),
    Status:
      step < taken(p, chain) ? E_RewardStatus.Claimed : step === taken(p, chain) ? E_RewardStatus.Claimable : E_RewardStatus.NotReached,
  })),
  EndTime: chain.EndTime,
});
