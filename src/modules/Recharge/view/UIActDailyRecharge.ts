import { E_HelpGuideType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { E_RewardStatus } from '../../../../content/vocabulary';
import type { ActivityInfo, DailyRecharge, DayReward, SCDailyRecharge } from '../../../auto/messages';
import { UI_ActDailyRecharge } from '../../../auto/Recharge/UI_ActDailyRecharge';
import { bindUI, fm, show, UI } from '../../../framework';
import { E_ActCtrl } from '../../Activity/E_Act';
import { showItem } from '../../Common/showItem';
import { R_ActDailyRechargeRed } from '../../Main/offers';
import { countDown } from '../../shared/timeText';
import { E_RechargeCtrl } from '../E_Recharge';
import { OFFER_TIME } from '../offers';
import type { UIActDailyRechargeItem } from './UIActDailyRechargeItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActDailyRecharge: UIActDailyRecharge;
  }
}

/** Width of the full bar. */
const BAR = 448;
/** `DailyType` of a chest. */
const CHEST = 2;

const isReached = ({ Status }: DayReward): boolean => Status === E_RewardStatus.Claimable || Status === E_RewardStatus.Claimed;

/** Rewards for days on which the player has paid enough. Two daily targets, each on a page. */
@bindUI()
export class UIActDailyRecharge extends UI_ActDailyRecharge {
  declare uiData: { act: ActivityInfo };
  infos: readonly DailyRecharge[] = [];
  /** Diamonds bought today. */
  cur = 0;
  _endTime = 0;

  override onCreate(): void {
    const { rechargeCtrl, actCtrl } = fm;
    this.list_recharge.setVirtual();
    this.red0.visible = this.red1.visible = false;
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.DailyRecharge, this.onDailyRecharge);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.reqRechargeInfo);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.DailyReward, this.reqRechargeInfo);
    this.onEmitter(actCtrl, E_ActCtrl.ActInfo, this.reqRechargeInfo);
    this.reqRechargeInfo();
    this.schedule(() => this.refreshTime(), 1);
    this.refreshTime();
  }

  get #group(): DailyRecharge | undefined {
    return this.infos[this.ctrl_page.selectedIndex];
  }

  reqRechargeInfo(): void {
    fm.rechargeCtrl.CS_Activity_DailyRecharge(this.uiData.act.ActivityId);
  }

  onDailyRecharge(page: SCDailyRecharge): void {
    this.cur = page.DailyRecharge;
    this.infos = page.List;
    this._endTime = page.EndTime;
    [this.red0, this.red1].forEach((red, i) => {
      const group = page.List[i];
      red.visible = group !== undefined && R_ActDailyRechargeRed.hasRed(group);
    });
    [this.tab0, this.tab1].forEach((tab, i) => {
      tab.title = `每日${page.List[i]?.Value ?? ''}`;
    });
    this.refreshUI();
  }

  refreshUI(): void {
    const group = this.#group;
    if (!group) return;
    const { Total, Daily } = group;
    [
      { cell: this.comp_item1, label: this.lbl_day1, button: this.btn_reward1 },
      { cell: this.comp_item2, label: this.lbl_day2, button: this.btn_reward2 },
      { cell: this.comp_item3, label: this.lbl_day3, button: this.btn_reward3 },
    ].forEach(({ cell, label, button }, i) => {
      const total = Total[i];
      if (!total) return;
      showItem(cell, total.Reward[0], { state: total.Status });
      UI.setVar1(label, total.Days);
      button.visible = total.Status === E_RewardStatus.Claimable;
    });
    this.list_recharge.numItems = Daily.length;
    this.progress.width = (BAR * Daily.filter(isReached).length) / (Total.at(-1)?.Days || 1);
    this.refreshTime();
    if (Daily.length) this.list_recharge.scrollToItem(Math.max(0, Daily.findLastIndex(isReached)));
  }

  change_ctrl_page(): void {
    this.refreshUI();
  }

  render_list_recharge(index: number, row: UIActDailyRechargeItem): void {
    const group = this.#group;
    const reward = group?.Daily[index];
    if (!reward) return;
    row.setUIData({ reward, cur: this.cur, max: group.Value, group: group.Group, actId: this.uiData.act.ActivityId });
  }

  refreshTime(): void {
    UI.setVar1(this.lbl_time, countDown(this._endTime * MILLIS, OFFER_TIME));
  }

  getReward(chest: number): void {
    const group = this.#group;
    const reward = group?.Total[chest];
    if (reward) fm.rechargeCtrl.CS_Activity_DailyRechargeAward(this.uiData.act.ActivityId, CHEST, group.Group, reward.Days);
  }

  tap_btn_reward1(): void {
    this.getReward(0);
  }

  tap_btn_reward2(): void {
    this.getReward(1);
  }

  tap_btn_reward3(): void {
    this.getReward(2);
  }

  tap_btn_info(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.DailyRecharge });
  }
}
