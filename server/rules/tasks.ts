import { E_ActGroup, E_ItemId, E_OpenId, E_RewardStatus, NO_GUILD } from '../../content/vocabulary';
import type { RewardBase, TaskInfo } from '../../src/auto/messages';
import {
  type Around,
  type Claim,
  type Context,
  claim,
  claimStatus,
  claimWaits,
  count,
  counter,
  dayOf,
  find,
  grant,
  int,
  itemList,
  type Kept,
  type Pairs,
  type Period,
  type Player,
  progress,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  rowsBy,
  rowsWith,
  runningActivities,
  sendMail,
  startsAtOffer,
  status,
  sum,
  Task,
  type World,
} from '../core';

const page = { main: 1, daily: 2, weekly: 3, guild: 4 };

/** The first main task that was added after players had won all others. Their records name the task 0. */
const added = 37;

export const fields = {
  /** The main task, and the value of its counter when it was offered. After the last task `id` is the one that would follow. */
  mainTask: () => ({ id: rows('GuideTask')[0]?.Id ?? 0, base: 0 }),
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'task.page'(p, { Type }) {
    if (int(Type, page.main, page.weekly) === page.daily) return dailyPage(p);
    const tasks = Type === page.main ? [mainTask(p)] : [];
    return { Type, TaskInfo: tasks, ProgressAwards: [], Progress: 0, WeekProgressAwards: [], WeekProgress: 0 };
  },

  'task.get.reward'(p, { Id }) {
    claim(p, dailyClaim(p, row('DailyTask', Id)));
    return dailyPage(p);
  },

  'task.get.pot.reward'(p, { Id }) {
    claim(p, boxClaim(p, row('DailyTaskBox', Id)));
    return dailyPage(p);
  },

  'guild.task.page': (p) => guildPage(p),

  'guild.get.reward'(p, { Id }) {
    claim(p, guildClaim(p, row('CampTask', Id)));
    return guildPage(p);
  },

  'guild.get.pot.reward'(p, { Id }) {
    claim(p, guildBoxClaim(p, row('CampTaskBox', Id)));
    return guildPage(p);
  },

  'task.main.task.reward'(p) {
    const task = row('GuideTask', p.mainTask.id);
    if (mainTask(p).Status !== E_RewardStatus.Claimable) throw new Refusal('CAN_NOT_GET_REWARD');
    grant(p, task.Reward, Reason.MainTaskReward);
    p.mainTask = taskFrom(p, task.Id + 1);
    return mainTask(p);
  },

  'task.achievement.page': (p) => ({
    AchievenmentList: currentAchievements(p).map((a) => ({
      Id: a.Id,
      Group: a.Group,
      Value: a.Value,
      NowValue: value(p, a),
      Reward: itemList(a.Reward),
      Status: claimStatus(p, achievementClaim(p, a)),
      TaskType: a.TaskType,
    })),
  }),

  'task.achievement.get'(p, { Group }) {
    const achievement = currentAchievements(p).find((a) => a.Group === Group);
    if (!achievement) throw new Refusal('CONF_NOT_FOUND');
    claim(p, achievementClaim(p, achievement));
  },

  'task.seven.day.page'(p, { ActivityId }, x) {
    return sevenDayPage(p, ActivityId, x);
  },

  'task.get.seven.day.reward'(p, { ActivityId, Id }, x) {
    const task = row('RookieDiary', Id);
    const reward = sevenDayClaim(p, task);
    claim(p, { ...reward, ready: reward.ready && hasCome(p, task) });
    return sevenDayPage(p, ActivityId, x);
  },

  'task.get.seven.day.box.reward'(p, { ActivityId, Id }, x) {
    claim(p, sevenDayBoxClaim(p, row('RookieDiaryBox', Id)));
    return sevenDayPage(p, ActivityId, x);
  },

  'trigger.online.time': (p) => ({ OnlineTime: counter(p, Task.OnLine, 'day') * 60, NextOnlineGift: 0 }),
} satisfies Rules;

export const reds = {
  [Red.DailyTask]: (p: Player) =>
    rows('DailyTask').some((task) => claimWaits(p, dailyClaim(p, task))) ||
    rows('DailyTaskBox').some((box) => claimWaits(p, boxClaim(p, box))),
  [Red.Achievement]: (p: Player) => currentAchievements(p).some((a) => claimWaits(p, achievementClaim(p, a))),
  [Red.GuildTask]: (p: Player) =>
    rows('CampTask').some((task) => claimWaits(p, guildClaim(p, task))) ||
    rows('CampTaskBox').some((box) => claimWaits(p, guildBoxClaim(p, box))),
  [Red.SevenDay]: (p: Player, { world }: Around) =>
    sevenDaysRun(p, world) &&
    (rows('RookieDiary').some((task) => hasCome(p, task) && claimWaits(p, sevenDayClaim(p, task))) ||
      rows('RookieDiaryBox').some((box) => claimWaits(p, sevenDayBoxClaim(p, box)))),
};

export function returned(p: Player): void {
  if (!p.mainTask.id) p.mainTask = taskFrom(p, added);
}

/** After the seven-day activity mails the rewards that were reached and not claimed. */
export function due(p: Player, { world }: Context): void {
  if (counter(p, sevenDaysOver) || sevenDaysRun(p, world)) return;
  count(p, sevenDaysOver, 1, 'all');
  if (!p.unlocked.includes(E_OpenId.ActSevenDay)) return;
  const tasks = rows('RookieDiary').filter((task) => claimWaits(p, sevenDayClaim(p, task)));
  // Their points may reach further boxes.
  for (const { Points } of tasks) count(p, sevenDayPoint, Points, 'all');
  const boxes = rows('RookieDiaryBox').filter((box) => claimWaits(p, sevenDayBoxClaim(p, box)));
  const left = sum([...tasks, ...boxes].flatMap(({ Reward }) => Reward));
  if (left.length) sendMail(p, '七日嘉年华奖励补发', '七日嘉年华已经结束，这是你尚未领取的奖励。', left);
}

/** Offers the first main task from `id` on. */
function taskFrom(p: Player, id: number): Player['mainTask'] {
  const task = rows('GuideTask').find(({ Id }) => Id >= id);
  return { id: task?.Id ?? id, base: task && startsAtOffer(task.TaskType) ? progress(p, task.TaskType, task.Value) : 0 };
}

/** The main task with its progress; `Id` 0 after the last. */
export function mainTask(p: Player): TaskInfo {
  const task = find('GuideTask', p.mainTask.id);
  if (!task) return { Id: 0, Value: 0, Status: 0, Max: 0, Reward: [], TaskType: 0 };
  const Value = Math.min(task.Value, progress(p, task.TaskType, task.Value) - p.mainTask.base);
  return taskInfo(task, Value, status(Value >= task.Value, false));
}

/** Columns that daily tasks, achievements and seven-day tasks share. */
interface Goal {
  Id: number;
  TaskType: number;
  Value: number;
  Reward: Pairs;
}

const value = (p: Player, goal: Goal, period?: Period): number => Math.min(goal.Value, progress(p, goal.TaskType, goal.Value, period));
const done = (p: Player, goal: Goal, period?: Period): boolean => value(p, goal, period) >= goal.Value;

const taskInfo = ({ Id, Value: Max, Reward, TaskType }: Goal, Value: number, Status: number): TaskInfo => ({
  Id,
  Value,
  Status,
  Max,
  Reward: itemList(Reward),
  TaskType,
});

/** A box that opens when the points have reached its place on the progress bar. */
const boxInfo = (p: Player, { Id, Pos }: Pick<RewardBase, 'Id' | 'Pos'>, box: Claim): RewardBase => ({
  Id,
  Pos,
  Award: itemList(box.reward),
  Status: claimStatus(p, box),
});

// ---------- Daily tasks ----------

const isOpen = (p: Player, task: Row<'DailyTask'>): boolean => !task.OpenId || p.unlocked.includes(task.OpenId);

const dailyClaim = (p: Player, task: Row<'DailyTask'>): Claim => ({
  key: `task:${task.Id}`,
  period: 'day',
  ready: isOpen(p, task) && done(p, task, 'day'),
  reward: task.Reward,
  reason: Reason.DailyTaskReward,
});

/** The progress bar of the day (`type` 1) or of the week (2). */
const bar = (p: Player, type: number): { period: Period; points: number } =>
  type === 1
    ? { period: 'day', points: counter(p, `item:${E_ItemId.DailyTaskActive}`, 'day') }
    : { period: 'week', points: counter(p, `item:${E_ItemId.WeelkyTaskActive}`, 'week') };

function boxClaim(p: Player, { Id, Type, Pos, Reward }: Row<'DailyTaskBox'>): Claim {
  const { period, points } = bar(p, Type);
  return { key: `taskBox:${Id}`, period, ready: points >= Pos, reward: Reward, reason: Reason.DailyBoxReward };
}

const boxes = (p: Player, type: number): RewardBase[] =>
  rowsWith('DailyTaskBox', 'Type', type).map((box) => boxInfo(p, box, boxClaim(p, box)));

const dailyPage = (p: Player) => ({
  Type: page.daily,
  TaskInfo: rows('DailyTask')
    .filter((task) => isOpen(p, task))
    .map((task) => taskInfo(task, value(p, task, 'day'), claimStatus(p, dailyClaim(p, task)))),
  ProgressAwards: boxes(p, 1),
  Progress: bar(p, 1).points,
  WeekProgressAwards: boxes(p, 2),
  WeekProgress: bar(p, 2).points,
});

// ---------- Tasks of the guild ----------

const isMember = (p: Player): boolean => p.guildId > 0;
const guildPoints = (p: Player): number => counter(p, `item:${E_ItemId.CampActive}`, 'day');

const guildClaim = (p: Player, task: Row<'CampTask'>): Claim => ({
  key: `guildTask:${task.Id}`,
  period: 'day',
  ready: isMember(p) && done(p, task, 'day'),
  reward: task.Reward,
  reason: Reason.GuildTaskReward,
});

const guildBoxClaim = (p: Player, { Id, Pos, Reward }: Row<'CampTaskBox'>): Claim => ({
  key: `guildTaskBox:${Id}`,
  period: 'day',
  ready: isMember(p) && guildPoints(p) >= Pos,
  reward: Reward,
  reason: Reason.GuildTaskReward,
});

function guildPage(p: Player) {
  if (!isMember(p)) throw new Refusal(NO_GUILD);
  return {
    Type: page.guild,
    TaskInfo: rows('CampTask').map((task) => taskInfo(task, value(p, task, 'day'), claimStatus(p, guildClaim(p, task)))),
    ProgressAwards: rows('CampTaskBox').map((box) => boxInfo(p, box, guildBoxClaim(p, box))),
    Progress: guildPoints(p),
    WeekProgressAwards: [],
    WeekProgress: 0,
  };
}

// ---------- Achievements ----------

const achievementKey = (id: number): string => `achievement:${id}`;

const achievementClaim = (p: Player, achievement: Row<'Achievement'>): Claim => ({
  key: achievementKey(achievement.Id),
  ready: done(p, achievement),
  reward: achievement.Reward,
  reason: Reason.Achievement,
});

/** The first tier of each group that was not claimed, or else the last. */
const currentAchievements = (p: Player): Row<'Achievement'>[] =>
  [...rowsBy('Achievement', 'Group').values()].flatMap(
    (tiers) => tiers.find(({ Id }) => !counter(p, achievementKey(Id))) ?? tiers.slice(-1),
  );

// ---------- The first seven days ----------

/** Counter that is 1 once the rewards left over were mailed. */
const sevenDaysOver = 'sevenDays:over';
const sevenDayPoint = `item:${E_ItemId.SevenDayActive}`;
const sevenDayPoints = (p: Player): number => counter(p, sevenDayPoint);

const sevenDaysRun = (p: Player, { opened }: Readonly<World>, id?: string): boolean =>
  runningActivities(p, opened).some(
    (activity) => activity.Group === E_ActGroup.SevenDay && (id === undefined || activity.ActivityId === id),
  );

/** Whether the day of the task has begun. Before, it can be done but not claimed. */
const hasCome = (p: Player, { Day }: Row<'RookieDiary'>): boolean => Day <= dayOf(p.created);

const sevenDayClaim = (p: Player, task: Row<'RookieDiary'>): Claim => ({
  key: `sevenDay:${task.Id}`,
  ready: done(p, task),
  reward: [...task.Reward, [E_ItemId.SevenDayActive, task.Points]],
  reason: Reason.RookieDiaryExpAward,
});

const sevenDayBoxClaim = (p: Player, { Id, Pos, Reward }: Row<'RookieDiaryBox'>): Claim => ({
  key: `sevenDayBox:${Id}`,
  ready: sevenDayPoints(p) >= Pos,
  reward: Reward,
  reason: Reason.RookieDiaryBoxReward,
});

function sevenDayPage(p: Player, activityId: string, x: Context) {
  if (!sevenDaysRun(p, x.world, activityId)) throw new Refusal('活动已结束');
  return {
    RookieDiaryList: rows('RookieDiary').map((task) => ({
      ...taskInfo(task, value(p, task), claimStatus(p, sevenDayClaim(p, task))),
      Points: task.Points,
      Order: task.Order,
      Day: task.Day,
    })),
    Days: Math.min(7, dayOf(p.created)),
    TotalPoint: sevenDayPoints(p),
    ProgressAwards: rows('RookieDiaryBox').map((box) => boxInfo(p, box, sevenDayBoxClaim(p, box))),
  };
}
