/** How the rewards of a patrol are taken. */
export enum E_PatrolType {
  /** What has gathered. */
  Normal = 1,
  /** Some hours at once, for stamina. */
  Fast,
}

export enum E_PatrolCtrl {
  PatrolInfo = 'PatrolInfo',
  /** Rewards were claimed. */
  PatrolReward = 'PatrolReward',
}
