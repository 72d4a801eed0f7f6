export enum E_ChallengeRedKey {
  ChallengeTalent = 'RedKey_ChallengeTalent',
  ChallengePet = 'RedKey_ChallengePet',
  ChallengeBoss = 'RedKey_ChallengeBoss',
  /** Without a dot. */
  ChallengeLoong = 'RedKey_ChallengeLoong',
}
