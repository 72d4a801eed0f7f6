import { UI_PayItem68 } from '../../../auto/Recharge/UI_PayItem68';
import { bindUI } from '../../../framework';
import { lightUp } from '../lightUp';

/** Who comes with the second tier. */
@bindUI()
export class UIPayItem68 extends UI_PayItem68 {
  override onCreate(): void {
    lightUp(this.sp_ice, 20006);
  }
}
