import { fm } from '../../framework';
import { chestState, E_ChestState } from './chestState';

/** Stages with a chest to claim, as far as their records have come. */
export const R_FightLevelBoxRed = {
  /** In ascending order, as found last. */
  red_indexs: [] as readonly number[],

  refresh(): readonly number[] {
    this.red_indexs = [...fm.StageCtrl.stageMap.values()]
      .filter((chapter) => chapter.AwardStatus.some((_, i) => chestState(chapter, i) === E_ChestState.Claimable))
      .map(({ Stage }) => Stage)
      .sort((a, b) => a - b);
    return this.red_indexs;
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
