export enum E_PetRedKey {
  All = 'RedKey_Pet_All',
  Core_Upgrade = 'RedKey_Pet_Core_Upgrade',
}
