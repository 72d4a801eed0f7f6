import { fm } from '../../framework';
import { chestState, E_ChestState } from './chestState';

/** Stages with a claimable chest, among those whose records are loaded. */
export const R_FightLevelBoxRed = {
  /** Numbers of these stages in ascending order. */
  get red_indexs(): readonly number[] {
    return [...fm.StageCtrl.stageMap.values()]
      .filter((chapter) => chapter.AwardStatus.some((_, i) => chestState(chapter, i) === E_ChestState.Claimable))
      .map(({ Stage }) => Stage)
      .sort((a, b) => a - b);
  },

  /** Whether a lower stage has a claimable chest. */
  hasLeftRed(stage: number): boolean {
    return this.red_indexs.some((red) => red < stage);
  },

  /** Whether a higher stage has a claimable chest. */
  hasRightRed(stage: number): boolean {
    return this.red_indexs.some((red) => red > stage);
  },
};
