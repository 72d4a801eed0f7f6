import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_FoodListItem } from '../../../auto/Island/UI_FoodListItem';
import type { FoodInfo } from '../../../auto/messages';
import { bindUI, DATE, fm, UI } from '../../../framework';
import { serverHour } from '../../shared/serverDay';
import { setting, settings } from '../../shared/settings';
import { timeFormat } from '../../shared/timeText';

const { Second, Day } = DATE.TimeConst;

enum State {
  Waiting,
  Ready,
}

/** A food that is ready, or the next one with its countdown. */
@bindUI()
export class UIFoodListItem extends UI_FoodListItem {
  declare uiData: { info: FoodInfo };
  startTime = 0;
  /** True if the countdown was still running at the last refresh. */
  #running = false;

  override onCreate(): void {
    this.schedule(() => this.refreshTime(), 1);
  }

  override dataChanged(): void {
    const { CreateTime, FoodValue } = this.uiData.info;
    this.startTime = CreateTime;
    UI.setVar1(this.lbl_hp, FoodValue);
    this.ctrl_unlock.selectedIndex = DATE.sec < CreateTime ? State.Waiting : State.Ready;
    this.ctrl_meal.selectedIndex = this.#meal;
    this.#running = false;
    this.refreshTime();
  }

  /** Page of `ctrl_meal` for the hour of the food. */
  get #meal(): number {
    const hours = settings(E_GlobalConfigKey.CanteenFoodGetTime);
    return Math.max(0, hours.indexOf(serverHour(this.startTime * Second))) % this.ctrl_meal.pageCount;
  }

  refreshTime(): void {
    const isReady = this.ctrl_unlock.selectedIndex === State.Ready;
    const kept = isReady ? setting(E_GlobalConfigKey.CanteenFoodSaveTime) : 0;
    const left = (this.startTime + kept - DATE.sec) * Second;
    UI.setVar1(this.lbl_time, isReady ? timeFormat(Math.max(0, left), 'd天h小时m分钟') : timeFormat(Math.max(0, left) % Day));
    // The food has just become ready or expired: reloads the list.
    if (left < 0 && this.#running) fm.canteenCtrl.CS_IslandCanteen();
    this.#running = left >= 0;
  }

  tap_btn_buy(): void {
    if (this.ctrl_unlock.selectedIndex === State.Ready) fm.canteenCtrl.CS_Island_GetFood(this.startTime);
  }
}
