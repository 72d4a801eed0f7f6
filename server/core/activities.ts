import { LARGEST } from '../../content/units';
import { E_ActGroup, E_OpenId } from '../../content/vocabulary';
import type { ActivityInfo } from '../../src/auto/messages';
import type { Context } from './Context';
import { clockTime, dayOf, numberOf } from './clock';
import type { Player } from './Player';
import { Refusal } from './Refusal';
import { rows } from './tables';

/** The seven-day activity for newcomers. It runs once, from the character's first day. */
const newcomerGroup = E_ActGroup.SevenDay;
/** Activity groups that appear only once a function is unlocked. */
const comesWith: Partial<Record<number, E_OpenId>> = { [E_ActGroup.FreeReward2]: E_OpenId.FreeReward };

/** Cache of the day's activities, since every request needs them. Keys: creation time of the player and start of the server. */
const plans = new Map<string, readonly ActivityInfo[]>();
let plannedFor: { day: number; table: unknown } = { day: 0, table: null };

/** The day's activities. Each restarts after its `Days`, counted from the server's first day. The activities of a group take turns. */
function planOf(created: number, opened: number): readonly ActivityInfo[] {
  const table = rows('Activity');
  const day = numberOf('day');
  if (plannedFor.day !== day || plannedFor.table !== table) plans.clear();
  plannedFor = { day, table };
  const key = `${created}/${opened}`;
  const known = plans.get(key);
  if (known) return known;
  const plan = table.flatMap(({ Id, ActivityId, ActivityType, Group, Days }) => {
    const first = Group === newcomerGroup ? created : opened;
    const round = Days ? Math.floor((dayOf(first) - 1) / Days) : 0;
    if (Group === newcomerGroup && round > 0) return [];
    const turns = table.filter((other) => other.Group === Group);
    if (Group !== E_ActGroup.Container && turns[round % turns.length]?.Id !== Id) return [];
    return {
      ActivityId,
      ActivityType,
      StartTime: clockTime(0, round * Days, first),
      EndTime: Days ? clockTime(0, (round + 1) * Days, first) : LARGEST,
      ActivityStat: 1,
      Group,
    };
  });
  plans.set(key, plan);
  return plan;
}

/** Today's activities, without those whose function the player has not unlocked. */
export function runningActivities(p: Player, opened: number): ActivityInfo[] {
  return planOf(p.created, opened).filter(({ Group }) => {
    const needed = comesWith[Group];
    return !needed || p.unlocked.includes(needed);
  });
}

/** The running activity with this id and group. Refuses the request if there is none. */
export function runningActivity(
  p: Player,
  { world }: Context,
  group: E_ActGroup | readonly E_ActGroup[],
  activityId: string,
): ActivityInfo {
  const activity = runningActivities(p, world.opened).find((act) => act.ActivityId === activityId && [group].flat().includes(act.Group));
  if (!activity) throw new Refusal('活动已结束');
  return activity;
}

/** Running activities that these functions have unlocked. */
export const activitiesWith = (functions: number[], p: Player, opened: number): ActivityInfo[] =>
  runningActivities(p, opened).filter(({ Group }) => functions.includes(comesWith[Group] ?? 0));
