import type { PrivilegeStatus } from '../../auto/messages';
import { BaseCtrl, bindCtrl, DATE } from '../../framework';
import { E_RechargeCtrl } from './E_Recharge';

declare module '../../framework' {
  interface Facade {
    rechargeCtrl: RechargeCtrl;
  }
}

/** Everything that is paid for. */
@bindCtrl()
export class RechargeCtrl extends BaseCtrl {
  static override CLS_NAME = 'rechargeCtrl';

  /** Whether paid content is offered. */
  payOpen = true;
  /** By PrivilegeId. */
  previlegeInfo = new Map<number, PrivilegeStatus>();

  /** Looks at the pay switch again. */
  resetPayOpen(): void {
    this.emit(E_RechargeCtrl.PayOpen);
  }

  /** Whether a privilege runs now. */
  hasPrivilege(id: number): boolean {
    return DATE.sec < (this.previlegeInfo.get(id)?.PrivilegeEndTime ?? 0);
  }
}
