import { E_JumpType } from '../../../../content/enums';
import { E_GlobalConfigKey, E_ItemId } from '../../../../content/vocabulary';
import { UI_FoodView } from '../../../auto/Island/UI_FoodView';
import type { FoodInfo } from '../../../auto/messages';
import { bindUI, DATE, fm, LayerType, UI } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
import { serverHour, serverTime } from '../../shared/serverDay';
import { setting, settings } from '../../shared/settings';
import { E_CanteenCtrl } from '../E_Island';
import type { UIFoodListItem } from './UIFoodListItem';

declare module '../../../framework' {
  interface Screens {
    UI_FoodView: UIFoodView;
  }
}

const ALL = 1;

/** The next food. The food of the present hour is ready already. */
function nextFood(): FoodInfo {
  const hours = settings(E_GlobalConfigKey.CanteenFoodGetTime);
  const amounts = settings(E_GlobalConfigKey.CanteenFoodGetCnt);
  const present = serverHour();
  const today = hours.findIndex((hour) => hour > present);
  const index = Math.max(0, today);
  const time = serverTime(hours[index] ?? 0, 0, today < 0 ? 1 : 0);
  return { CreateTime: time / DATE.TimeConst.Second, FoodValue: amounts[index] ?? 0 };
}

/** The foods that are ready in the canteen, and the next one. */
@bindUI(E_JumpType.CanteenGet)
export class UIFoodView extends UI_FoodView {
  override trayName = LayerType.full;
  list: FoodInfo[] = [];

  override onCreate(): void {
    this.list_food.setVirtual();
    this.btn_get.grayed = true;
    this.topResCom.setUIData({ itemIds: [E_ItemId.Energy] });
    this.onEmitter(fm.canteenCtrl, E_CanteenCtrl.FoodList, this.refreshUI);
    fm.canteenCtrl.CS_IslandCanteen();
  }

  refreshUI(): void {
    const { foods } = fm.canteenCtrl;
    const max = setting(E_GlobalConfigKey.CanteenFoodMax);
    this.list = foods.length < max ? [...foods, nextFood()] : [...foods];
    UI.setVars(this.lbl_progress, { v: foods.length, v1: max });
    this.btn_get.grayed = !foods.length;
    enterRows(this.list_food, this.list.length);
  }

  render_list_food(index: number, row: UIFoodListItem): void {
    row.setUIData({ info: this.list[index] });
  }

  tap_btn_get(): void {
    if (!this.btn_get.grayed) fm.canteenCtrl.CS_Island_GetFood(ALL);
  }
}
