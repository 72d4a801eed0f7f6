import { UI_CostList2 } from '../../../auto/Common/UI_CostList2';
import { bindUI } from '../../../framework';
import { asCostList } from '../costList';

/** A price in a line on a coloured background. */
@bindUI()
export class UICostList2 extends asCostList(UI_CostList2) {
  override onCreate(): void {
    super.onCreate();
    this.list_cost.setVirtual();
  }
}
