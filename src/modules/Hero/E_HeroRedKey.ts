/** Red dots of the equipment page and of the screens that it opens. */
export enum E_HeroRedKey {
  All = 'RedKey_Hero_All',
  Talent = 'RedKey_Hero_Talent',
  Umbrix = 'RedKey_Hero_Umbrix',
  Smith = 'RedKey_Hero_Smith',
  SmithEnhance = 'RedKey_Hero_SmithEnhance',
  SmithRefine = 'RedKey_Hero_SmithRefine',
  GemOneKeyMerge = 'RedKey_Hero_Gem_One_Key_Merge',
  MaterialUse = 'RedKey_Hero_Material',
  Upgrade = 'RedKey_Hero_Upgrade',
  BetterGem = 'RedKey_Hero_BetterGem',
  BetterEquip = 'RedKey_Hero_BetterEquip',
}
