import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { UserChapter } from '../../auto/messages';
import { settings } from '../shared/settings';

/** The pages on which a chest shows its state. */
export enum E_ChestState {
  Locked,
  Claimable,
  Claimed,
}

/** Health in 1/10000 with which a stage has to be won, chest by chest. */
export const chestThresholds = (): readonly number[] => settings(E_GlobalConfigKey.LevelBoxConfition);

/** State of one of the three chests of a stage. */
export function chestState({ AwardStatus, MaxBlood }: Pick<UserChapter, 'AwardStatus' | 'MaxBlood'>, index: number): E_ChestState {
  if (AwardStatus[index] === 1) return E_ChestState.Claimed;
  const threshold = chestThresholds()[index] ?? Number.POSITIVE_INFINITY;
  return MaxBlood > 0 && MaxBlood >= threshold ? E_ChestState.Claimable : E_ChestState.Locked;
}

/** Nothing is left to win in the stage but the last chest's reward. */
export const isThreeStarred = (chapter: Pick<UserChapter, 'AwardStatus' | 'MaxBlood'>): boolean =>
  chestState(chapter, 2) !== E_ChestState.Locked;
