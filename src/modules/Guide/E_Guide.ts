/** What starts a guide. `GuideCtrl.trigger` takes a type and a value. */
export enum E_GuideTriggerType {
  /** Value: the player's new level. */
  LevelUp = 1,
  /** Value: the stage that was won for the first time. */
  MissionComplete,
  /** Value: the function that was unlocked. */
  OpenId,
}
