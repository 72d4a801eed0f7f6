import { E_RewardStatus } from '../../content/vocabulary';
import type { Period } from './clock';
import { Task } from './codes';
import { counter } from './counters';
import type { Player } from './Player';

/** Task kinds that count from the moment the task is offered, each with the kind that counts the same from the beginning. */
const sameAs = new Map(
  Object.entries(Task).flatMap(([name, kind]) => {
    const base = Task[name.replace(/_ind$/, '') as keyof typeof Task];
    return base === kind ? [] : [[kind, base] as [number, number]];
  }),
);

/** Progress of task kinds that is read from the record, not from a counter. */
const reached: Record<number, (p: Player, target: number) => number> = {
  [Task.AccountLevel]: (p) => p.level,
  [Task.LevelPass]: (p) => p.maxStage,
  [Task.StageBox3]: (p, stage) => (counter(p, chestKey(stage, 2)) ? stage : 0),
  [Task.SkillGet]: (p) => Object.keys(p.pets).length,
  [Task.EndlessDist]: (p) => p.best.endless ?? 0,
  [Task.Dungeon1Stage]: (p) => p.best.talent ?? 0,
  [Task.Dungeon2Stage]: (p) => p.best.pet ?? 0,
};

export const chestKey = (stage: number, chest: number): string => `chest:${stage}:${chest}`;

/** Whether a task of this kind begins at zero when it is offered. */
export const startsAtOffer = (kind: number): boolean => sameAs.has(kind);

/** How far the player is with a task of this kind. */
export function progress(p: Player, kind: number, target: number, period: Period = 'all'): number {
  const counted = sameAs.get(kind);
  if (counted) return counter(p, counted, period);
  return reached[kind]?.(p, target) ?? counter(p, kind, period);
}

export const status = (ready: boolean, taken: boolean | number): E_RewardStatus =>
  taken ? E_RewardStatus.Claimed : ready ? E_RewardStatus.Claimable : E_RewardStatus.NotReached;
