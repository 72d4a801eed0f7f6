export enum E_RankCtrl {
  RankPage = 'RankPage',
  EndlessRankPage = 'EndlessRankPage',
  /** The first winners of the stages and the rewards for them were loaded. */
  FirstPass = 'FirstPass',
  PvpRankPage = 'PvpRankPage',
  GetOpponets = 'GetOpponets',
}

/** Types of leaderboards. */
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
