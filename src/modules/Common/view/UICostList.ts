import { UI_CostList } from '../../../auto/Common/UI_CostList';
import { bindUI } from '../../../framework';
import { asCostList } from '../costList';

/** A price in cells. */
@bindUI()
export class UICostList extends asCostList(UI_CostList) {
  override onCreate(): void {
    super.onCreate();
    this.list_cost.setVirtual();
  }
}
