export enum E_ActFreeRewardRedKey {
  All = 'RedKey_FreeReward_All',
  /** Red dot of a single chain. The chain's group is appended to the key. */
  Chain = 'RedKey_FreeReward_Chain',
}

export enum E_ActSevenDaySignRedKey {
  All = 'RedKey_ActSevenDaySign',
}
