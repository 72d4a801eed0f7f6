import { UI_PayItem6 } from '../../../auto/Recharge/UI_PayItem6';
import { bindUI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';

/** Animated picture of what the packs for first purchases contain in the first tier. */
@bindUI()
export class UIPayItem6 extends UI_PayItem6 {
  override onCreate(): void {
    showFigure(this.sp_ice, 20005, 'animation');
  }
}
