import { UI_PayItem128 } from '../../../auto/Recharge/UI_PayItem128';
import { bindUI } from '../../../framework';
import { lightUp } from '../lightUp';

/** Who comes with the third tier. */
@bindUI()
export class UIPayItem128 extends UI_PayItem128 {
  override onCreate(): void {
    lightUp(this.sp_ice, 20007);
  }
}
