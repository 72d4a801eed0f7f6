/** Ways to claim patrol rewards. */
export enum E_PatrolType {
  /** The gathered rewards. */
  Normal = 1,
  /** The rewards of some hours at once, for stamina or a video. */
  Fast,
}

export enum E_PatrolCtrl {
  PatrolInfo = 'PatrolInfo',
  /** Rewards were claimed. */
  PatrolReward = 'PatrolReward',
}
