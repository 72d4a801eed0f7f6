import { UI_CostList3 } from '../../../auto/Common/UI_CostList3';
import { bindUI } from '../../../framework';
import { asCostList } from '../costList';

/** A price in a line on a cream background, as wide as its parts. */
@bindUI()
export class UICostList3 extends asCostList(UI_CostList3) {}
