import { FAST_PATROL_PRICE } from '../../content/limits';
import { WHOLE } from '../../content/units';
import { E_GlobalConfigKey, E_ItemId } from '../../content/vocabulary';
import {
  count,
  counter,
  grant,
  int,
  itemList,
  type Kept,
  limit,
  mostVideos,
  now,
  type Pairs,
  type Player,
  Privilege,
  privilege,
  Reason,
  Red,
  type Rules,
  resource,
  setting,
  spend,
  stageRow,
  Task,
  Video,
  videosLeft,
} from '../core';

const fastPrice: Pairs = [[E_ItemId.Energy, FAST_PATROL_PRICE]];
const fastHours = 2;
const fastADay = 3;
const HOUR = 3600;
const firstHours = 4;
/** Seconds after a claim in which nothing can be claimed. Otherwise the red dot would be back at once, for a few coins. */
const pauseAfterClaim = 600;

export const fields = {
  /** When the income was last taken. The first patrol has been out for a while, so that it brings something. */
  patrolAt: () => now() - firstHours * HOUR,
  /** Part of a whole item that the last claim left, by item. In 1/3600. */
  patrolRest: {} as Record<number, number>,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'patrol.info': (p) => ({
    StageId: stageOf(p)?.Id ?? 0,
    PatrolTime: now() - p.patrolAt,
    rewards: itemList(gathered(p)),
    remainingTries: privilege(p, Privilege.RapidPatrolNoLimit) ? -1 : fastLeft(p),
    VideoTime: videosLeft(p, Video.FastPatrol),
    TimePatrolReward: itemList(stageOf(p)?.PatrolReward ?? []),
  }),

  'patrol.get.reward'(p, { PatrolType }) {
    if (int(PatrolType, 1, 2) === 2) {
      limit(p, 'patrol:fast', 'day', privilege(p, Privilege.RapidPatrolNoLimit) ? 0 : fastADay, 1, 'TIMES_NOT_ENOUGH');
      spend(p, fastPrice, Reason.GetPatrolReward);
      return { Rewards: itemList(fastPatrol(p, Reason.GetPatrolReward)), Resource: resource(p) };
    }
    const income = parts(p);
    const rewards = gathered(p);
    grant(p, rewards, Reason.GetPatrolReward);
    // A claim that comes too early keeps the time gathered.
    if (rewards.length) {
      p.patrolAt = now();
      p.patrolRest = { ...p.patrolRest, ...Object.fromEntries(income.map(([id, n]) => [id, n % HOUR])) };
    }
    return { Rewards: itemList(rewards), Resource: resource(p) };
  },
} satisfies Rules;

export const reds = {
  [Red.PatrolReward]: (p: Player) => now() - p.patrolAt >= setting(E_GlobalConfigKey.MaxPatrolTime) * HOUR,
};

export const videos = {
  [Video.FastPatrol]: (p: Player) => void fastPatrol(p, Reason.VideoFastPatrol),
};

/** Begins the patrol anew if the clock was set back. It would bring nothing until the clock had caught up. */
export function due(p: Player): void {
  if (p.patrolAt > now()) p.patrolAt = now();
}

/** The patrol as `main.scene` carries it. */
export const patrolRecord = (p: Player) => ({
  LastPatrolTime: p.patrolAt,
  FastPatrol: fastLeft(p),
  MaxFastPatrol: fastADay,
  LastFastPatrolTime: 0,
  VideoFastPatrol: videosLeft(p, Video.FastPatrol),
  MaxFastPatrolVideoTime: mostVideos(Video.FastPatrol),
  LastVideoFastPatrolTime: 0,
});

/** The stage whose income counts: the highest one won, or stage 1 before the first win. */
const stageOf = (p: Player) => stageRow(Math.max(1, p.maxStage));
const fastLeft = (p: Player): number => Math.max(0, fastADay - counter(p, 'patrol:fast', 'day'));

/** Income since the last claim, for at most `MaxPatrolTime` hours, and what that claim left. In 1/3600 of an item. */
function parts(p: Player): [id: number, n: number][] {
  const seconds = Math.min(setting(E_GlobalConfigKey.MaxPatrolTime) * HOUR, now() - p.patrolAt);
  return (stageOf(p)?.PatrolReward ?? []).map(([id = 0, hourly = 0]) => [id, hourly * seconds + (p.patrolRest[id] ?? 0)]);
}

/** The whole items of the income. */
function gathered(p: Player): Pairs {
  if (now() - p.patrolAt < pauseAfterClaim) return [];
  return parts(p).flatMap(([id, n]) => (n < HOUR ? [] : [[id, Math.floor(n / HOUR)]]));
}

function fastPatrol(p: Player, reason: number): Pairs {
  const rate = WHOLE + privilege(p, Privilege.RapidPatrolRevenue);
  // Rounded up, because some items come in ones and twos: the month card's bonus would never reach them.
  const rewards = (stageOf(p)?.PatrolReward ?? []).map(([id = 0, hourly = 0]) => [id, Math.ceil((hourly * fastHours * rate) / WHOLE)]);
  grant(p, rewards, reason);
  count(p, Task.StaminaPatrol);
  return rewards;
}
