import { E_ActGroup, E_ItemId, E_RewardStatus } from '../../content/vocabulary';
import type { SCOnlineRouletteTask, SCRoletteTime } from '../../src/auto/messages';
import {
  type Claim,
  claimAll,
  claimStatus,
  count,
  counter,
  grant,
  itemList,
  limit,
  now,
  type Player,
  pick,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  rows,
  runningActivity,
  spend,
  Task,
  Video,
} from '../core';

/** Value of `Time` that claims all waiting rewards. */
const ALL = -1;

export const routes = {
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
    return tasks(p);
  },

  'online.roulette.task.get'(p, { ActivityId, Time }, x) {
    runningActivity(p, x, E_ActGroup.LuckyWheel, ActivityId);
    const wanted = rows('OnlineWheelTime').filter((task) => task.Time && (Time === ALL || Time === task.Time));
    if (!wanted.length) throw new Refusal('CONF_NOT_FOUND');
    claimAll(
      p,
      wanted.map((task) => onlineClaim(p, task)),
    );
  },
} satisfies Rules;

export const videos = {
  [Video.LuckyWheel](p: Player) {
    const task = rows('OnlineWheelTime').find(({ Time }) => !Time);
    if (!task) throw new Refusal('CONF_NOT_FOUND');
    limit(p, taskKey(task.Id), 'day', task.Max, 1, 'TIMES_NOT_ENOUGH');
    grant(p, task.Reward, Reason.RouletteTaskReward);
  },
};

export const reds = {
  [Red.LuckyWheel]: (p: Player) => rows('OnlineWheelTime').some((task) => taskStatus(p, task) === E_RewardStatus.Claimable),
};

const taskKey = (id: number): string => `wheelTask:${id}`;

const onlineSeconds = (p: Player): number => counter(p, Task.OnLine, 'day') * 60 + now() - p.seen;

const onlineClaim = (p: Player, { Id, Time, Reward }: Row<'OnlineWheelTime'>): Claim => ({
  key: taskKey(Id),
  period: 'day',
  ready: onlineSeconds(p) >= Time * 60,
  reward: Reward,
  reason: Reason.RouletteTaskReward,
});

const doneToday = (p: Player, { Id }: Row<'OnlineWheelTime'>): number => counter(p, taskKey(Id), 'day');

/** The task without a time is to watch videos. */
const taskStatus = (p: Player, task: Row<'OnlineWheelTime'>): E_RewardStatus =>
  !task.Time && doneToday(p, task) < task.Max ? E_RewardStatus.Claimable : claimStatus(p, onlineClaim(p, task));

const tasks = (p: Player): SCOnlineRouletteTask => ({
  RewardConf: rows('OnlineWheelTime').map((task) => ({
    Time: task.Time,
    Items: itemList(task.Reward)[0],
    Status: taskStatus(p, task),
    Max: task.Max,
    Num: doneToday(p, task),
  })),
  OnlineTime: onlineSeconds(p),
});
