import { UI_PayItem6 } from '../../../auto/Recharge/UI_PayItem6';
import { bindUI } from '../../../framework';
import { lightUp } from '../lightUp';

/** Who comes with the first tier. */
@bindUI()
export class UIPayItem6 extends UI_PayItem6 {
  override onCreate(): void {
    lightUp(this.sp_ice, 20005);
  }
}
