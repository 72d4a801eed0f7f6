/** Tabs of the main menu. The numbers equal those of `E_MenuType`, which pages emit when they open. */
export enum E_PageIndex {
  BATTLE,
  EQUIP,
  PET,
  SHOP,
  ISLAND,
}
