export enum E_ActFreeRewardRedKey {
  All = 'RedKey_FreeReward_All',
  /** One of the chains, by its group. */
  Chain = 'RedKey_FreeReward_Chain',
}

export enum E_ActSevenDaySignRedKey {
  All = 'RedKey_ActSevenDaySign',
}
