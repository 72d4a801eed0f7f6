export enum E_PatrolCtrl {
  PatrolInfo = 'PatrolInfo',
  /** Rewards were claimed. */
  PatrolReward = 'PatrolReward',
}
