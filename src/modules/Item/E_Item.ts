import type { Events } from '../../engine';
import type { E_ShopCtrl } from '../Shop/E_Shop';

/** Events of the bag. */
export enum E_ItemCtrl {
  /** The amounts in the bag were updated. */
  BagRefresh = 'BagRefresh',
  ItemChanged = 'ItemChanged',
  LevelResult = 'LevelResult',
  LevelResultDouble = 'LevelResultDouble',
}

/** Payloads of the events. */
export type ItemEvents = Events<
  E_ItemCtrl | E_ShopCtrl.ShopBoxOpen | E_ShopCtrl.ShopBoxClose,
  {
    [E_ItemCtrl.ItemChanged]: [itemId: number];
  }
>;
