import type { PayListRow } from '../../auto/tables';
import { Global } from '../../boot/Global';
import { BaseCtrl, bindCtrl, Cfg } from '../../framework';

declare module '../../framework' {
  interface Facade {
    payCtrl: PayCtrl;
  }
}

/** Prices in the player's payment channel. */
@bindCtrl()
export class PayCtrl extends BaseCtrl {
  static override CLS_NAME = 'payCtrl';

  readonly pay_channel = Global.config.pay_channel ?? 0;

  getPayCfg(payId: number): PayListRow | undefined {
    return Cfg.get('PayList', 1000 * this.pay_channel + payId);
  }
}
