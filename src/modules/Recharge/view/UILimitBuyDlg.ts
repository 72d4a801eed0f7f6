import { MILLIS } from '../../../../content/units';
import { E_ActGroup } from '../../../../content/vocabulary';
import type { ActivityInfo, NormalShop, SCLimitShop } from '../../../auto/messages';
import { UI_LimitBuyDlg } from '../../../auto/Recharge/UI_LimitBuyDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { E_ActCtrl } from '../../Activity/E_Act';
import { E_SystemCtrl } from '../../System/E_System';
import { countDown } from '../../shared/timeText';
import { E_UICtrl } from '../../shared/UICtrl';
import { E_RechargeCtrl } from '../E_Recharge';
import type { UILimitBuyItem } from './UILimitBuyItem';

declare module '../../../framework' {
  interface Screens {
    UI_LimitBuyDlg: UILimitBuyDlg;
  }
}

/** Hero shown in the dialog. */
const HERO = 500;
/** Stages to win before the offers are available. */
const FIRST_STAGES = 2;

/** Limited offers for items, available while their activity runs. */
@bindUI()
export class UILimitBuyDlg extends UI_LimitBuyDlg {
  declare uiData: { act: ActivityInfo | undefined };
  override trayName = LayerType.dlg;
  list: readonly NormalShop[] = [];

  override onCreate(): void {
    const { rechargeCtrl, SystemCtrl, actCtrl, uiCtrl } = fm;
    if (!rechargeCtrl.payOpen) {
      this.close();
      return;
    }
    this.PopUp();
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.LimitPage, this.onLimitBuy);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.LimitBuy, this.reqLimitBuy);
    this.onEmitter(SystemCtrl, E_SystemCtrl.CrossDay, () => this.reqLimitBuy(false));
    this.onEmitter(actCtrl, E_ActCtrl.ActInfo, this.refreshAct);
    this.schedule(() => this.refreshTime(), 1);
    this.refreshTime();
    this.reqLimitBuy();
    uiCtrl.emit(E_UICtrl.EnterActLimitPage);
    const key = Cfg.get('HeroBase', HERO)?.Spine;
    if (key) this.spine.setUIData({ key, anim: 'run_cheering' });
  }

  reqLimitBuy(wait?: boolean): void {
    const { act } = this.uiData;
    if (act) fm.rechargeCtrl.CS_Shop_LimitPage(act.ActivityId, wait);
  }

  onLimitBuy({ LimitList }: SCLimitShop): void {
    this.list = LimitList;
    this.list_limit.numItems = LimitList.length;
  }

  render_list_limit(index: number, cell: UILimitBuyItem): void {
    const info = this.list[index];
    if (info) cell.setUIData({ info, actId: this.uiData.act?.ActivityId ?? '' });
  }

  refreshTime(): void {
    UI.setVar1(this.lbl_time, countDown((this.uiData.act?.EndTime ?? 0) * MILLIS, '剩余 d天hh:mm:ss'));
  }

  /** The activity may end or start again while the dialog is open. */
  refreshAct(): void {
    const [act] = fm.actCtrl.getActsByGroup(E_ActGroup.Limit);
    if (act && fm.StageCtrl.maxStage >= FIRST_STAGES) {
      this.uiData.act = act;
      return;
    }
    fm.uiCtrl.showMsgTxt('活动已结束');
    this.close();
  }
}
