import type { SCThreeDrawGet, SCThreeDrawPage } from '../../auto/messages';
import type { Events } from '../../engine';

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

/** What they carry. */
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
