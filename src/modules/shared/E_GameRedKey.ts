/** Red dots that belong to no feature. */
export enum E_GameRedKey {
  All = 'RedKey_Game_All',
  Energy = 'RedKey_Game_Energy',
}

/** Gathers the dots of the menu's pages. */
export enum E_GameMenuRedKey {
  All = 'RedKey_GameMenu_All',
}
