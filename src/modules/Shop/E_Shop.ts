export enum E_ShopCtrl {
  ShopPage = 'ShopPage',
  ShopBuy = 'ShopBuy',
  ShopGem = 'ShopGem',
  ShopPower = 'ShopPower',
  /** Emitted by the bag when it has shown what was in a box. */
  ShopBoxOpen = 'ShopBoxOpen',
  /** Emitted by the bag before it shows what is in a box. */
  ShopBoxClose = 'ShopBoxClose',
  ShopLevel = 'ShopLevel',
  ShopEndlessTicket = 'ShopEndlessTicket',
  ShopDragonTicket = 'ShopDragonTicket',
  Draw2Page = 'Draw2Page',
  Draw2Get = 'Draw2Get',
  Draw2Refresh = 'Draw2Refresh',
  Draw2ChangeMulti = 'Draw2ChangeMulti',
  Draw2GetAuto = 'Draw2GetAuto',
  Draw2AutoGiveUp = 'Draw2AutoGiveUp',
  StopAutoDraw2 = 'StopAutoDraw2',
  Draw2WishChange = 'Draw2WishChange',
}
