export enum E_RankCtrl {
  RankPage = 'RankPage',
  EndlessRankPage = 'EndlessRankPage',
  /** Who won each stage first, and what that gives. */
  FirstPass = 'FirstPass',
  PvpRankPage = 'PvpRankPage',
  GetOpponets = 'GetOpponets',
}
