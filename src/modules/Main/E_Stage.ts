export enum E_StageCtrl {
  /** Stage records have arrived. */
  StageInfo = 'StageInfo',
  /** Chests were claimed. */
  StageReward = 'StageReward',
  /** With the items that a stage may give. */
  CheckStageReward = 'CheckStageReward',
  /** A stage was won. */
  MaxStage = 'MaxStage',
}
