import { fm } from '../../framework';
import { chestState, E_ChestState } from './chestState';

/** Stages with a chest to claim, as far as their records have come. */
export const R_FightLevelBoxRed = {
  /** In ascending order. */
  get red_indexs(): readonly number[] {
    return [...fm.StageCtrl.stageMap.values()]
      .filter((chapter) => chapter.AwardStatus.some((_, i) => chestState(chapter, i) === E_ChestState.Claimable))
      .map(({ Stage }) => Stage)
      .sort((a, b) => a - b);
  },

  /** Whether a lower stage has one. */
  hasLeftRed(stage: number): boolean {
    return this.red_indexs.some((red) => red < stage);
  },

  /** Whether a higher stage has one. */
  hasRightRed(stage: number): boolean {
    return this.red_indexs.some((red) => red > stage);
  },
};
