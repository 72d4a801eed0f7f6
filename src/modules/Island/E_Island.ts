export enum E_CanteenCtrl {
  FoodList = 'foodList',
}

/** Events of the monster codex. */
export enum E_LibraryCtrl {
  /** Both lists of monsters were loaded. */
  LibraryInfo = 'LibraryInfo',
  LibraryReward = 'LibraryReward',
}
