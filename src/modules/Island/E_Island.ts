export enum E_CanteenCtrl {
  FoodList = 'foodList',
}

/** Events of the monster codex. */
export enum E_LibraryCtrl {
  /** Both lists came from the server. */
  LibraryInfo = 'LibraryInfo',
  LibraryReward = 'LibraryReward',
}
