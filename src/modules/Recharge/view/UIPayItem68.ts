import { UI_PayItem68 } from '../../../auto/Recharge/UI_PayItem68';
import { bindUI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';

/** Animated picture of what the packs for first purchases contain in the second tier. */
@bindUI()
export class UIPayItem68 extends UI_PayItem68 {
  override onCreate(): void {
    showFigure(this.sp_ice, 20006, 'animation');
  }
}
