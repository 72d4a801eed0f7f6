/** The other ways to fight, in the order of their list. */
export enum E_ChallengMenuType {
  TalentChallenge,
  PetChallenge,
  BossTrial,
  Snake,
}
