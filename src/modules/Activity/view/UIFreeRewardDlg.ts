import { E_RewardVideoReason } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_FreeRewardDlg } from '../../../auto/Activity/UI_FreeRewardDlg';
import type { ActivityInfo } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { E_ActCtrl, E_FreeRewardCore, E_FreeRewardName } from '../E_Act';
import { type Link, snake } from '../snake';
import type { UIFreeRewardItem2 } from './UIFreeRewardItem2';

declare module '../../../framework' {
  interface Screens {
    UI_FreeRewardDlg: UIFreeRewardDlg;
  }
}

/** A chain of gifts that are claimed in order, and the companion at its end. */
@bindUI()
export class UIFreeRewardDlg extends UI_FreeRewardDlg {
  declare uiData: { actInfo: ActivityInfo };
  override trayName = LayerType.dlg;
  list: readonly Link[] = [];

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.GetVideoReward, this.onGetVideoReward);
    this.onEmitter(fm.actCtrl, E_ActCtrl.FreeRewardGet, this.reqFreeReward);
    this.onEmitter(fm.actCtrl, E_ActCtrl.FreeRewardPage, this.refreshUI);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.reqFreeReward);
    this.onEmitter(fm.actCtrl, E_ActCtrl.ActInfo, this.checkAct);
    this.reqFreeReward();
  }

  /** Closes the dialog if its chain has ended, for instance at midnight. */
  checkAct(): void {
    if (fm.actCtrl.getActById(this.uiData.actInfo.ActivityId)) return;
    fm.uiCtrl.showMsgTxt('活动已结束');
    this.close();
  }

  reqFreeReward(): void {
    fm.actCtrl.CS_Activity_FreeRewardPage(this.uiData.actInfo.ActivityId);
  }

  onGetVideoReward(type: number): void {
    if (type === E_RewardVideoReason.FreeReward) this.reqFreeReward();
  }

  refreshUI(): void {
    const { ActivityId } = this.uiData.actInfo;
    const { FreeRewardList = [], EndTime = 0 } = fm.actCtrl.freeRewards.get(ActivityId) ?? {};
    this.list = snake(FreeRewardList);
    this.list_reward.numItems = this.list.length;
    const next = this.list.findLastIndex(({ data }) => data?.Status === E_RewardStatus.Claimable);
    // The first line needs no scrolling, which would cut off the light around it.
    if (next > 1) this.list_reward.scrollToItem(next, false, true);
    this.timeCD.setUIData({ endTime: EndTime * MILLIS });
    showFigure(this.spine, Cfg.get('CoreBase', E_FreeRewardCore[ActivityId] ?? 0)?.Spine, 'idle2');
    this.lbl_title.text = E_FreeRewardName[ActivityId] ?? '';
  }

  render_list_reward(index: number, cell: UIFreeRewardItem2): void {
    const { data, groupIndex = 0, isLast = false } = this.list[index] ?? {};
    cell.setUIData({ info: data, actId: this.uiData.actInfo.ActivityId, groupIndex, isLast });
  }
}
