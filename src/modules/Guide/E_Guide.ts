/** What starts a guide, each with a number. */
export enum E_GuideTriggerType {
  /** The player's new level. */
  LevelUp = 1,
  /** The number of the stage that was won for the first time. */
  MissionComplete,
  /** The function that was unlocked. */
  OpenId,
}
