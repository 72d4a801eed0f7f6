/** Types of battles. Their differences are in `src/battle/modes`. */
export enum T_GameMode {
  Normal = 1,
  Endless,
  Boss,
  Snake,
  Crusade,
  Talent,
  Pet,
  Pvp,
  Team,
  Test_1 = 101,
  Test_2 = 102,
  Test_3 = 103,
  LevelArea = 104,
}

/** Events of `GameCtrl`. */
export enum E_GameCtrl {
  /** The curtain has opened and the battle may begin. */
  TransitionEnd = 'TransitionEnd',
  TransitionEnd2 = 'TransitionEnd2',
  /** A stage was won for the first time. */
  NewMissionComplete = 'NewMissionComplete',
  FreshTalentPage = 'FreshTalentPage',
  FreshPetPage = 'FreshPetPage',
}
