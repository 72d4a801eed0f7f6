import { UI_PayItem128 } from '../../../auto/Recharge/UI_PayItem128';
import { bindUI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';

/** Animated picture of what the packs for first purchases contain in the third tier. */
@bindUI()
export class UIPayItem128 extends UI_PayItem128 {
  override onCreate(): void {
    showFigure(this.sp_ice, 20007, 'animation');
  }
}
