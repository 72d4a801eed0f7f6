/** Tabs of the main menu. Pages tell of themselves by the same numbers, see `E_MenuType`. */
export enum E_PageIndex {
  BATTLE,
  EQUIP,
  PET,
  SHOP,
  ISLAND,
}
