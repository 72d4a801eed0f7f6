export enum E_ActFreeRewardRedKey {
  All = 'RedKey_FreeReward_All',
}

export enum E_ActSevenDaySignRedKey {
  All = 'RedKey_ActSevenDaySign',
}
