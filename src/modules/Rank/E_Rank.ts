export enum E_RankCtrl {
  RankPage = 'RankPage',
  EndlessRankPage = 'EndlessRankPage',
  /** Who won each stage first, and what that gives. */
  FirstPass = 'FirstPass',
  PvpRankPage = 'PvpRankPage',
  GetOpponets = 'GetOpponets',
}

/** Kinds of boards. */
export enum E_RankType {
  Stage = 1,
  Endless,
  BoosTrial,
  Dragon,
  FlipCard,
  CampBoss,
  TalentChallenge,
  PetChallenge,
  CampBossMember,
  Pvp,
}
