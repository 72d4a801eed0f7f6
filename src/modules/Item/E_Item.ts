import type { Events } from '../../engine';
import type { E_ShopCtrl } from '../Shop/E_Shop';

/** Events of the bag. */
export enum E_ItemCtrl {
  /** The bag has been brought up to date. */
  BagRefresh = 'BagRefresh',
  ItemChanged = 'ItemChanged',
  LevelResult = 'LevelResult',
  LevelResultDouble = 'LevelResultDouble',
}

/** What they carry. */
export type ItemEvents = Events<
  E_ItemCtrl | E_ShopCtrl.ShopBoxOpen | E_ShopCtrl.ShopBoxClose,
  {
    [E_ItemCtrl.ItemChanged]: [itemId: number];
  }
>;
