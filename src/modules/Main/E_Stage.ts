import type { ItemBase } from '../../auto/messages';
import type { Events } from '../../engine';

export enum E_StageCtrl {
  /** Records of stages were loaded. */
  StageInfo = 'StageInfo',
  /** Chests were claimed. */
  StageReward = 'StageReward',
  CheckStageReward = 'CheckStageReward',
  /** The player has picked a stage from the list of all stages. */
  StagePick = 'StagePick',
  /** A stage was won. */
  MaxStage = 'MaxStage',
}

/** Payloads of the events. */
export type StageEvents = Events<
  E_StageCtrl,
  {
    [E_StageCtrl.CheckStageReward]: [items: ItemBase[]];
    [E_StageCtrl.StagePick]: [stage: number];
  }
>;
