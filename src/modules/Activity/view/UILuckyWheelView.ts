import { E_HelpGuideType, E_JumpType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { E_ItemId, E_RewardStatus } from '../../../../content/vocabulary';
import { UI_LuckyWheelItem } from '../../../auto/Activity/UI_LuckyWheelItem';
import { UI_LuckyWheelView } from '../../../auto/Activity/UI_LuckyWheelView';
import type {
  ActivityInfo,
  ItemBase,
  RouletteConf,
  RouletteTimeConf,
  SCOnlineRouletteMain,
  SCOnlineRouletteTask,
  SCRoletteTime,
} from '../../../auto/messages';
import { bindUI, fm, LayerType, show } from '../../../framework';
import { enterRows, fade } from '../../Common/enterRows';
import { E_ItemCtrl } from '../../Item/E_Item';
import { ItemUtil } from '../../Item/ItemUtil';
import { hasClaimable } from '../../Mission/rewards';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { E_ActCtrl } from '../E_Act';
import { WheelSpin } from '../WheelSpin';
import type { UIWheeListlItem } from './UIWheeListlItem';

declare module '../../../framework' {
  interface Screens {
    UI_LuckyWheelView: UILuckyWheelView;
  }
}

const TICKET = E_ItemId.LuckyWheelTicket;
/** Sent in place of a task's minutes to claim every claimable task. */
const ALL = -1;
/** Tasks with this many minutes or more have no countdown. */
const TOO_LONG = 9999;
/** Screens below this height count as short. */
const SHORT = 1450;

/** A wheel that turns for tickets, and the tasks that bring them. */
@bindUI(E_JumpType.OnlineWheel)
export class UILuckyWheelView extends UI_LuckyWheelView {
  declare uiData: { actInfo: ActivityInfo };
  override trayName = LayerType.full;
  /** The sectors of the wheel. */
  rewards: readonly RouletteConf[] = [];
  readonly wheels: UI_LuckyWheelItem[] = [];
  tasks: readonly RouletteTimeConf[] = [];
  onlineTimeSec = 0;
  /** Index of the task that shows its remaining time; -1 for none. */
  coutDownIndex = -1;
  canGet = false;
  /** Rewards of the latest turn, until they are shown. */
  rotateRewards: readonly ItemBase[] = [];
  spin!: WheelSpin;

  override onCreate(): void {
    this.spin = new WheelSpin(this.wheel_content, this.pointer, () => this.#showRewards());
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.GetVideoReward, this.reqTask);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.ItemChanged, this.refreshRed);
    this.topResCom.setUIData({ itemIds: [TICKET] });
    this.btn_one.setUIData({ itemId: TICKET, need: 1 });
    this.btn_ten.setUIData({ itemId: TICKET, need: 10 });
    this.onEmitter(fm.actCtrl, E_ActCtrl.LuckyWheelPage, this.onLuckyWheelPage);
    this.onEmitter(fm.actCtrl, E_ActCtrl.LuckyWheelRotate, this.onLuckyWheelRotate);
    this.onEmitter(fm.actCtrl, E_ActCtrl.LuckyWheelTask, this.onLuckyWheelTask);
    this.red_get.visible = false;
    this.btn_get.grayed = true;
    this.reqWheel();
    this.reqTask();
    this.refreshRed();
  }

  /** On short screens the wheel leaves more room to the tasks. */
  override fit(): void {
    this.ctrl_short.selectedIndex = this.height < SHORT ? 1 : 0;
  }

  reqWheel(): void {
    fm.actCtrl.CS_OnlineRoulette_Page(this.uiData.actInfo.ActivityId);
  }

  reqTask(): void {
    fm.actCtrl.CS_OnlineRoulette_TaskPage(this.uiData.actInfo.ActivityId);
  }

  refreshRed(): void {
    const tickets = fm.itemCtrl.getItemNum(TICKET);
    this.red_1.visible = tickets > 0;
    this.red_10.visible = tickets > 9;
  }

  // ---- the wheel ----

  onLuckyWheelPage({ RewardConf }: SCOnlineRouletteMain): void {
    this.rewards = RewardConf;
    this.refreshUI();
  }

  refreshUI(): void {
    const { rewards, wheels } = this;
    this.spin.reset(rewards.length);
    rewards.forEach(({ Items }, index) => {
      const sector = wheels[index] ?? this.wheel_content.addChild(UI_LuckyWheelItem.createInstance());
      wheels[index] = sector;
      sector.setUIData({ index, max: rewards.length, reward: Items });
    });
    wheels.forEach((sector, index) => {
      sector.visible = index < rewards.length;
    });
    this.timeCD.setUIData({ endTime: (fm.actCtrl.OnlineRouletteEndTime ?? 0) * MILLIS });
  }

  tap_btn_one(): void {
    this.#turn(1);
  }

  tap_btn_ten(): void {
    this.#turn(10);
  }

  #turn(times: number): void {
    if (this.spin.running || !ItemUtil.checkItemEnough(TICKET, times)) return;
    fm.actCtrl.CS_OnlineRoulette_Open(this.uiData.actInfo.ActivityId, times);
  }

  /** With ten turns, the first result decides where the wheel stops. */
  onLuckyWheelRotate({ Items, RewardId }: SCRoletteTime): void {
    this.rotateRewards = Items;
    if (!this.rewards.length) {
      this.#showRewards();
      return;
    }
    this.btn_block.visible = true;
    this.spin.rotateWheel(
      Math.max(
        0,
        this.rewards.findLastIndex(({ Id }) => Id === RewardId[0]),
      ),
    );
  }

  /** A tap while the wheel turns skips the rest of the turn. */
  tap_btn_block(): void {
    this.spin.skip();
  }

  override onUpdate(dt: number): void {
    this.spin.update(dt);
  }

  #showRewards(): void {
    this.btn_block.visible = false;
    show('UI_GetItemDlg', { itemBases: [...this.rotateRewards] });
  }

  /** Ends a running turn, so that its rewards are shown. */
  override onDispose(): void {
    this.spin.skip();
  }

  // ---- tasks ----

  onLuckyWheelTask({ RewardConf, OnlineTime }: SCOnlineRouletteTask): void {
    this.tasks = RewardConf;
    this.onlineTimeSec = OnlineTime;
    this.coutDownIndex = -1;
    let next = TOO_LONG;
    RewardConf.forEach(({ Status, Time }, index) => {
      if (Status !== E_RewardStatus.NotReached || Time >= next || Time * 60 <= OnlineTime) return;
      this.coutDownIndex = index;
      next = Time;
    });
    // The first task is a video, which is claimed by watching it.
    this.canGet = hasClaimable(RewardConf.slice(1));
    this.red_get.visible = this.canGet;
    this.btn_get.grayed = !this.canGet;
    enterRows(this.list_task, RewardConf.length, undefined, fade());
  }

  render_list_task(index: number, row: UIWheeListlItem): void {
    row.setUIData({
      actId: this.uiData.actInfo.ActivityId,
      task: this.tasks[index],
      time: this.onlineTimeSec,
      showTime: index === this.coutDownIndex,
    });
  }

  tap_btn_get(): void {
    if (!this.canGet) {
      fm.uiCtrl.showMsgTxt('暂无可领奖励');
      return;
    }
    fm.actCtrl.CS_OnlineRoulette_TaskGet(this.uiData.actInfo.ActivityId, ALL);
    this.canGet = false;
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.OnlineSpin });
  }
}
