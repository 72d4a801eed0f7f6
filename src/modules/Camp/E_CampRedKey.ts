/** Red dots of the guild. */
export enum E_CampRedKey {
  All = 'RedKey_Camp_All',
  Center = 'RedKey_Camp_Center',
  Task = 'RedKey_Camp_Task',
  Shop = 'RedKey_Camp_Shop',
  Boss = 'RedKey_Camp_Boss',
  BossCnt = 'RedKey_Camp_BossCnt',
  BossReward = 'RedKey_Camp_BossReward',
  Talent = 'RedKey_Camp_Talent',
  OneKnife = 'RedKey_Camp_OneKnife',
  Donate = 'RedKey_Camp_Donate',
}
