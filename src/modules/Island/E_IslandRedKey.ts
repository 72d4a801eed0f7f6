/** Red dots of the island. `Gacha` belongs to the home page's tree. */
export enum E_IslandRedKey {
  All = 'RedKey_Island_All',
  Canteen = 'RedKey_Island_Canteen',
  Library = 'RedKey_Island_Library',
  Rank = 'RedKey_Island_Rank',
  Gacha = 'RedKey_Island_Gacha',
  Challenge = 'RedKey_Island_Challenge',
}
