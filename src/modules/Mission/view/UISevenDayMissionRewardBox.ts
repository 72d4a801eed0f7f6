import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_SevenDayMissionRewardBox } from '../../../auto/Mission/UI_SevenDayMissionRewardBox';
import type { ActivityInfo, RewardBase } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';
import { showChest } from '../../Main/showChest';

/** A chest for points of the seven days. Some chests show their first reward. */
@bindUI()
export class UISevenDayMissionRewardBox extends UI_SevenDayMissionRewardBox {
  declare uiData: { info: RewardBase; act: ActivityInfo | undefined };

  override onCreate(): void {
    this.chest.ctrl_type.selectedIndex = this.ctrl_type.selectedIndex;
  }

  override dataChanged(): void {
    const { Id, Status, Pos, Award } = this.uiData.info;
    const [first] = Award;
    const shows = first !== undefined && Cfg.get('RookieDiaryBox', Id)?.IsShow === 1;
    this.chest.ctrl_state.selectedIndex = this.ctrl_state.selectedIndex = Status;
    UI.setVar1(this.chest.lbl_need, Pos);
    this.ctrl_style.selectedIndex = shows ? 1 : 0;
    if (shows) showItem(this.reward, first, { state: Status });
  }

  tap_btn_chest(): void {
    // The page is still loading.
    if (!this.uiData) return;
    const { info, act } = this.uiData;
    if (info.Status === E_RewardStatus.Claimable) {
      if (act) fm.taskCtrl.CS_Task_GetRookieDiaryBoxReward(act.ActivityId, info.Id);
    } else if (!this.ctrl_style.selectedIndex) showChest(this.chest, info);
  }
}
