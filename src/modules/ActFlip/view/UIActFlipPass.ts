import { MILLIS } from '../../../../content/units';
import { UI_ActFlipPass } from '../../../auto/ActFlip/UI_ActFlipPass';
import type { ActivityInfo, FilpCardPass } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { fillRows } from '../../Common/enterRows';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_ActFlipCtrl } from '../E_ActFlip';
import { waits } from '../waits';
import type { UIActFlipPassItem } from './UIActFlipPassItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActFlipPass: UIActFlipPass;
  }
}

/** Width of the full bar, and the points that it stands for after the last level. */
const BAR = 448;
const LAST_SPAN = 50;

/** The event's pass: free rewards for each level, and more for players who bought it. */
@bindUI()
export class UIActFlipPass extends UI_ActFlipPass {
  declare uiData: { actInfo: ActivityInfo };
  list: readonly FilpCardPass[] = [];
  /** Recharge id of the pass; 0 until the page is loaded. */
  payId = 0;

  override onCreate(): void {
    this.list_pass.setVirtual();
    this.btn_get.grayed = true;
    this.onEmitter(fm.actFlipCtrl, E_ActFlipCtrl.PassPage, this.onPassPage);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.reqPassPage);
  }

  override onEnable(): void {
    this.reqPassPage();
  }

  reqPassPage(): void {
    fm.actFlipCtrl.CS_FlipCard_PassPage(this.uiData.actInfo.ActivityId);
  }

  onPassPage(actId: string): void {
    if (actId === this.uiData.actInfo.ActivityId) this.refreshUI();
  }

  refreshUI(): void {
    const { ActivityId, EndTime } = this.uiData.actInfo;
    const page = fm.actFlipCtrl.passInfo.get(ActivityId);
    if (!page) return;
    const { FilpCardPassList, UnlockStat, Lv, Exp } = page;
    this.list = FilpCardPassList;
    this.ctrl_pay.selectedIndex = UnlockStat;
    if (fillRows(this.list_pass, FilpCardPassList.length) && Lv > 2) this.list_pass.scrollToItem(Lv - 2, false, true);
    this.btn_get.grayed = !FilpCardPassList.some(waits);
    const now = Cfg.get('FlipCardPass', Lv, true);
    const next = Cfg.get('FlipCardPass', Lv + 1, true);
    const reached = now?.Value ?? 0;
    const span = next ? next.Value - reached : LAST_SPAN;
    UI.setVar1(this.lbl_level, Lv);
    UI.setVars(this.lbl_progress, { v: Exp - reached, v1: span });
    this.progress.width = BAR * Math.min(1, (Exp - reached) / span);
    this.payId = (now ?? next)?.PayId1 ?? 0;
    this.btn_buy1.title = fm.rechargeCtrl.priceOf(this.payId);
    this.timeCD.setUIData({ endTime: EndTime * MILLIS });
  }

  render_list_pass(index: number, level: UIActFlipPassItem): void {
    const actId = this.uiData.actInfo.ActivityId;
    level.setUIData({ info: this.list[index], actId, isBought: this.ctrl_pay.selectedIndex === 1 });
  }

  tap_btn_get(): void {
    fm.actFlipCtrl.CS_FlipCard_passGet(this.uiData.actInfo.ActivityId);
  }

  tap_btn_buy1(): void {
    if (this.payId) fm.sdkCtrl.pay(this.payId);
  }
}
