/** The modes beside the stages, in the order of their list. */
export enum E_ChallengMenuType {
  TalentChallenge,
  PetChallenge,
  BossTrial,
  Snake,
}
