export enum E_ShopRedKey {
  All = 'RedKey_Shop_All',
  FreeCoin = 'RedKey_Shop_FreeCoin',
  ShopBox = 'RedKey_Shop_ShopBox',
}
