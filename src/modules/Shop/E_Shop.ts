import type { SCThreeDrawGet, SCThreeDrawPage } from '../../auto/messages';
import type { Events } from '../../engine';

export enum E_ShopCtrl {
  ShopPage = 'ShopPage',
  ShopBuy = 'ShopBuy',
  ShopGem = 'ShopGem',
  ShopPower = 'ShopPower',
  /** Emitted by `itemCtrl` after the rewards of a box are shown. */
  ShopBoxOpen = 'ShopBoxOpen',
  /** Emitted by `itemCtrl` before the rewards of a box are shown. */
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

/** Payloads of the events. */
export type ShopEvents = Events<
  E_ShopCtrl,
  {
    [E_ShopCtrl.Draw2Page]: [page: SCThreeDrawPage];
    [E_ShopCtrl.Draw2Get]: [drawn: SCThreeDrawGet];
    [E_ShopCtrl.Draw2Refresh]: [page: SCThreeDrawPage];
    [E_ShopCtrl.Draw2GetAuto]: [drawn: SCThreeDrawGet];
    [E_ShopCtrl.Draw2AutoGiveUp]: [page: SCThreeDrawPage];
    [E_ShopCtrl.Draw2WishChange]: [shard: number];
  }
>;
