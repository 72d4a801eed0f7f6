import type { ItemBase } from '../../auto/messages';
import type { Events } from '../../engine';

export enum E_StageCtrl {
  /** Stage records have arrived. */
  StageInfo = 'StageInfo',
  /** Chests were claimed. */
  StageReward = 'StageReward',
  CheckStageReward = 'CheckStageReward',
  /** A stage was won. */
  MaxStage = 'MaxStage',
}

/** What they carry. */
export type StageEvents = Events<
  E_StageCtrl,
  {
    [E_StageCtrl.CheckStageReward]: [items: ItemBase[]];
  }
>;
