/** Red dots of the flip cards: the event and its four sections. */
export enum E_ActFlipRedKey {
  All = 'RedKey_ActFlipRed',
  FlipMain = 'RedKey_ActFlipMainRed',
  FlipShop = 'RedKey_ActFlipShop',
  FlipTask = 'RedKey_ActFlipTask',
  FlipPass = 'RedKey_ActFlipPass',
}
