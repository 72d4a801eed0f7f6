/** Events of the bag. */
export enum E_ItemCtrl {
  /** The bag has been brought up to date. */
  BagRefresh = 'BagRefresh',
  /** With the item's id. */
  ItemChanged = 'ItemChanged',
  LevelResult = 'LevelResult',
  LevelResultDouble = 'LevelResultDouble',
}
