import { E_ActGroup } from '../../content/vocabulary';
import type { ActivityInfo } from '../../src/auto/messages';
import { clockTime, dayOf } from './clock';
import type { Player } from './Player';
import { rows } from './tables';

/** The seven days of a newcomer run once, from the character's first day. */
const newcomerGroup = E_ActGroup.SevenDay;
const never = 2_147_483_647;

/** The activities of the day. Each begins anew when its days are over, counted from the server's first day. */
export function runningActivities(p: Player, opened: number): ActivityInfo[] {
  return rows('Activity').flatMap(({ ActivityId, ActivityType, Group, Days }) => {
    const first = Group === newcomerGroup ? p.created : opened;
    const round = Days ? Math.floor((dayOf(first) - 1) / Days) : 0;
    if (Group === newcomerGroup && round > 0) return [];
    return {
      ActivityId,
      ActivityType,
      StartTime: clockTime(0, round * Days, first),
      EndTime: Days ? clockTime(0, (round + 1) * Days, first) : never,
      ActivityStat: 1,
      Group,
    };
  });
}
