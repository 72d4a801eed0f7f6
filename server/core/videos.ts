import type { VideoLeftTime } from '../../src/auto/messages';
import { Task } from './codes';
import { count, counter } from './counters';
import type { Player } from './Player';
import { Refusal } from './Refusal';
import { find, rows } from './tables';

const key = (type: number): string => `video:${type}`;

export const mostVideos = (type: number): number => find('VideoAd', type)?.MaxCount ?? 0;

/** How often a video of the kind can still be watched today. */
export const videosLeft = (p: Player, type: number): number => Math.max(0, mostVideos(type) - counter(p, key(type), 'day'));

export const allVideosLeft = (p: Player): VideoLeftTime[] =>
  rows('VideoAd').map(({ Id }) => ({ VideoType: Id, LeftTime: videosLeft(p, Id) }));

/** Counts a video that was watched, or refuses when none is left. */
export function watch(p: Player, type: number): void {
  if (!videosLeft(p, type)) throw new Refusal('TIMES_NOT_ENOUGH');
  count(p, key(type), 1, 'day');
  count(p, Task.WatchAd);
}
