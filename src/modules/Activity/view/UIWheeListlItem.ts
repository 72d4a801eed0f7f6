import { E_RewardVideoReason } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { UI_WheeListlItem } from '../../../auto/Activity/UI_WheeListlItem';
import type { RouletteTimeConf } from '../../../auto/messages';
import { bindUI, DATE, fm, UI } from '../../../framework';
import { countDown } from '../../shared/timeText';
import { showReward } from '../showReward';

/** A task beside the lucky wheel: so many minutes online, or a video. */
@bindUI()
export class UIWheeListlItem extends UI_WheeListlItem {
  /** `time`: seconds online so far. `showTime`: shows the remaining time. */
  declare uiData: { actId: string; task: RouletteTimeConf; time: number; showTime: boolean };
  /** End of the countdown in milliseconds; -1 without one. */
  endTime = -1;
  hasReq = false;

  override onCreate(): void {
    this.schedule(() => this.refreshEndtime(), 1);
  }

  override dataChanged(): void {
    const { task, time, showTime } = this.uiData;
    UI.setVar1(this.lbl_time, task.Time);
    UI.setVars(this.lbl_cnt, { v: task.Num, v1: task.Max });
    showReward(this.comp_item, task.Items, task.Status, true);
    this.ctrl_state.selectedIndex = task.Status;
    this.ctrl_type.selectedIndex = task.Time === 0 ? 1 : 0;
    this.ctrl_time.selectedIndex = showTime ? 1 : 0;
    this.endTime = showTime ? DATE.now + (task.Time * 60 - time) * MILLIS : -1;
    this.hasReq = false;
    this.refreshEndtime();
  }

  refreshEndtime(): void {
    if (this.endTime <= 0) return;
    UI.setVar1(this.lbl_down, countDown(this.endTime));
    if (this.endTime > DATE.now || this.hasReq) return;
    this.hasReq = true;
    fm.actCtrl.CS_OnlineRoulette_TaskPage(this.uiData.actId);
  }

  tap_btn_get(): void {
    fm.actCtrl.CS_OnlineRoulette_TaskGet(this.uiData.actId, this.uiData.task.Time);
  }

  tap_btn_video(): void {
    fm.sdkCtrl.showAd(E_RewardVideoReason.LuckyWheel, this.uiData.actId);
  }
}
