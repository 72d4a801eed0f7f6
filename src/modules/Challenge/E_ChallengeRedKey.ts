export enum E_ChallengeRedKey {
  ChallengeTalent = 'RedKey_ChallengeTalent',
  ChallengePet = 'RedKey_ChallengePet',
  ChallengeBoss = 'RedKey_ChallengeBoss',
  /** No rule lights this red dot. */
  ChallengeLoong = 'RedKey_ChallengeLoong',
}
