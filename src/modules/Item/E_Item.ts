/** Events of the bag. */
export enum E_ItemCtrl {
  /** The bag has been brought up to date. */
  BagRefresh = 'BagRefresh',
  /** With the item's id. */
  ItemChanged = 'ItemChanged',
  LevelResult = 'LevelResult',
  LevelResultDouble = 'LevelResultDouble',
}

/** Items that the client knows by name. */
export enum E_ItemId {
  Gold = 1,
  Diamond = 2,
  Energy = 3,
  Exp = 4,
  DailyTaskActive = 5,
  WeelkyTaskActive = 6,
  SevenDayActive = 7,
  EndlessTicket = 8,
  DragonTicket = 9,
  NormalBoxKey = 25,
  AdvancedBoxKey = 26,
  NormalCard = 27,
  AdvancedCard = 28,
  LuckyWheelTicket = 39,
  DragonCoin = 41,
  Draw2Ticket = 42,
  Gacha2 = 43,
  PvpTicket = 61,
  TeamTicket = 62,
  FlipTicket = 93,
  CampActive = 94,
  CampContribute = 96,
  Rename = 98,
  TaskScore = 99999,
}
