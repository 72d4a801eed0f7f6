import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { UserChapter } from '../../auto/messages';
import { settings } from '../shared/settings';

/** States of a chest, and pages of its controller. */
export enum E_ChestState {
  Locked,
  Claimable,
  Claimed,
}

/** Remaining health in 1/10000 that each of the three chests needs. */
export const chestThresholds = (): readonly number[] => settings(E_GlobalConfigKey.LevelBoxConfition);

/** State of one of the three chests of a stage. */
export function chestState({ AwardStatus, MaxBlood }: Pick<UserChapter, 'AwardStatus' | 'MaxBlood'>, index: number): E_ChestState {
  if (AwardStatus[index] === 1) return E_ChestState.Claimed;
  const threshold = chestThresholds()[index] ?? Number.POSITIVE_INFINITY;
  return MaxBlood > 0 && MaxBlood >= threshold ? E_ChestState.Claimable : E_ChestState.Locked;
}

/** Whether the last chest is reached, which is the best result of a stage. */
export const isThreeStarred = (chapter: Pick<UserChapter, 'AwardStatus' | 'MaxBlood'>): boolean =>
  chestState(chapter, 2) !== E_ChestState.Locked;
