/** Red dots that belong to no feature. */
export enum E_GameRedKey {
  All = 'RedKey_Game_All',
  Energy = 'RedKey_Game_Energy',
}

/** Parent of the red dots of all menu pages. */
export enum E_GameMenuRedKey {
  All = 'RedKey_GameMenu_All',
}
