import { E_JumpType, E_RewardVideoReason } from '../../../../content/enums';
import { FAST_PATROL_PRICE } from '../../../../content/limits';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_PatrolDlg } from '../../../auto/Main/UI_PatrolDlg';
import type { StageRow } from '../../../auto/tables';
import { bindUI, DATE, fm, LayerType, show, UI, uiMgr } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { timeFormat } from '../../shared/timeText';
import { E_PatrolCtrl, E_PatrolType } from '../E_Patrol';

declare module '../../../framework' {
  interface Screens {
    UI_PatrolDlg: UIPatrolDlg;
  }
}

const UNLIMITED = -1;
/** Seconds after which an open dialog asks again what has gathered. */
const LOOK = 60;

/** The rewards that have gathered with time, and fast patrols. */
@bindUI(E_JumpType.StaminaPatrol)
export class UIPatrolDlg extends UI_PatrolDlg {
  override trayName = LayerType.dlg;
  /** Start of the patrol in seconds of the server's clock. */
  _time = 0;

  override onCreate(): void {
    const { patrolCtrl, sdkCtrl, rechargeCtrl, actCtrl, guideCtrl, heroCtrl, petCtrl } = fm;
    if (!guideCtrl.hasGuide) this.PopUp();
    this.onEmitter(patrolCtrl, E_PatrolCtrl.PatrolInfo, this.refreshInfo);
    this.onEmitter(patrolCtrl, E_PatrolCtrl.PatrolReward, this.reqPatrol);
    this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, this.onGetVideoReward);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, () => this.reqPatrol());
    const { stage } = this;
    this.img_scene.url = stage ? RemoteUtil.getChapterIcon(stage.Icon) : '';
    this.walker.url = RemoteUtil.getHeroIcon(heroCtrl.useHeroId);
    this.pet.url = RemoteUtil.getPetIconById(petCtrl.getWearPetId());
    this.btn_mooncard.visible = actCtrl.monthCardOpenCondition();
    // Hidden until the server's answer.
    this.facts.visible = false;
    this.reqPatrol();
    this.schedule(() => this.refreshTime(), 1);
    this.schedule(() => this.reqPatrol(false), LOOK);
  }

  /** Row of the highest stage that the player has won. */
  get stage(): StageRow | undefined {
    return fm.StageCtrl.getStageCfg(fm.StageCtrl.maxStage)?.main;
  }

  reqPatrol(wait?: boolean): void {
    const { stage } = this;
    if (stage) fm.patrolCtrl.CS_PatrolInfo(stage.Id, wait);
  }

  refreshInfo(): void {
    const { patrolTime, rewards, rewardSpeed, remainingTries, videoTime } = fm.patrolCtrl;
    UI.setVar1(this.txt_title, this.stage?.Name ?? '');
    this.facts.visible = true;
    this._time = DATE.sec - patrolTime;
    this.refreshTime();
    this.list_item.setUIData({ itemBases: rewards, align_left: true });
    this.ctrl_empty.selectedIndex = rewards.length ? 0 : 1;
    this.ctrl_state.selectedIndex = remainingTries === UNLIMITED ? 3 : remainingTries > 0 ? 2 : videoTime > 0 ? 1 : 0;
    this.ctrl_cnt.selectedIndex = remainingTries === UNLIMITED ? 2 : remainingTries > 0 ? 1 : 0;
    this.ctrl_ad.selectedIndex = videoTime > 0 ? 1 : 0;
    UI.setVar1(this.txt_tips, remainingTries, 'count');
    UI.setVar1(this.txt_tips2, videoTime, 'count');
    this.btn_fast.setUIData({ itemId: E_ItemId.Energy, need: FAST_PATROL_PRICE });
    [this.banner1, this.banner2].forEach((banner, i) => {
      const reward = rewardSpeed[i];
      banner.visible = reward !== undefined;
      if (reward) banner.setUIData({ reward });
    });
  }

  /** Called every second while the dialog is visible. */
  refreshTime(): void {
    const full = DATE.sec >= fm.patrolCtrl.patrolEndTime;
    // The present second counts, too.
    const passed = (DATE.sec - this._time + 1) * DATE.TimeConst.Second;
    UI.setVar1(this.txt_time, full ? '已达到最大巡逻时间' : timeFormat(passed, 'hh:mm:ss'));
  }

  onGetVideoReward(type: number): void {
    if (type === E_RewardVideoReason.FastPatrol) this.reqPatrol();
  }

  tap_btn_get(): void {
    fm.patrolCtrl.CS_GetPatrolReward(E_PatrolType.Normal);
  }

  tap_btn_fast(): void {
    const { remainingTries } = fm.patrolCtrl;
    if (remainingTries > 0 || remainingTries === UNLIMITED) {
      if (ItemUtil.isItemEnough(E_ItemId.Energy, FAST_PATROL_PRICE)) fm.patrolCtrl.CS_GetPatrolReward(E_PatrolType.Fast);
      else show('UI_PowerBuyDlg');
    } else if (fm.actCtrl.monthCardOpenCondition()) show('UI_MonthCardDlg');
    else fm.uiCtrl.showMsgTxt('次数不足');
  }

  tap_btn_video(): void {
    fm.sdkCtrl.showAd(E_RewardVideoReason.FastPatrol);
  }

  tap_btn_mooncard(): void {
    this.close();
    fm.uiCtrl.jumpTo(E_JumpType.MonthCard);
  }

  override onDispose(): void {
    uiMgr.checkShowInLine();
    uiMgr.checkShowInLine2();
  }
}
