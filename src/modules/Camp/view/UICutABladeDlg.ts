import { E_HelpGuideType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_CutABladeDlg } from '../../../auto/Camp/UI_CutABladeDlg';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { countDown } from '../../shared/timeText';
import { E_CampCtrl } from '../E_Camp';
import type { UICutBladeItem } from './UICutBladeItem';

declare module '../../../framework' {
  interface Screens {
    UI_CutABladeDlg: UICutABladeDlg;
  }
}

/** Seconds between two looks for price cuts by other members: no push tells. */
const LOOK = 10;

/** Pages of `ctrl_state`. */
enum E_State {
  Cut,
  Buy,
  Bought,
}

/** The bargain of the day: every member can lower its price once, then buy it. */
@bindUI()
export class UICutABladeDlg extends UI_CutABladeDlg {
  override trayName = LayerType.dlg;
  #price = 0;

  override onCreate(): void {
    this.onEmitter(fm.campCtrl, E_CampCtrl.CutInfo, this.refresh);
    this.onEmitter(fm.campCtrl, E_CampCtrl.QuitCamp, this.close);
    this.schedule(() => this.countDown(), 1);
    this.schedule(() => fm.campCtrl.CS_Guild_BargainPage(false), LOOK);
    this.list_cut.setVirtual();
    this.PopUp();
    fm.campCtrl.CS_Guild_BargainPage();
  }

  refresh(): void {
    const { cutInfo: info, guildInfo } = fm.campCtrl;
    if (!info) return;
    this.countDown();
    UI.setVar1(this.lbl_old_price, info.MaxPrice);
    UI.setVar1(this.lbl_cur_price, info.NowPrice);
    if (info.NowPrice < this.#price) {
      this.ani_cut.play();
      // It takes the place of the button that has just been tapped.
      this.ignoreTaps([this.btn_buy]);
    }
    this.#price = info.NowPrice;
    this.list_item.setUIData({ itemBases: info.Reward });
    UI.setVars(this.lbl_num, { v: info.BargainPeople, v1: guildInfo?.MemberMax ?? 0 });
    this.ctrl_empty.selectedIndex = info.BargainLogList.length ? 0 : 1;
    this.list_cut.numItems = info.BargainLogList.length;
    const mayBuy = info.IsBargain || info.BargainPeople === info.MaxPeople;
    this.ctrl_state.selectedIndex = info.IsBuy ? E_State.Bought : mayBuy ? E_State.Buy : E_State.Cut;
  }

  countDown(): void {
    const { cutInfo } = fm.campCtrl;
    if (cutInfo) UI.setVar1(this.lbl_time, countDown(cutInfo.DayEnd * MILLIS));
  }

  render_list_cut(index: number, row: UICutBladeItem): void {
    row.setUIData({ info: fm.campCtrl.cutInfo?.BargainLogList[index] });
  }

  tap_btn_cut(): void {
    fm.campCtrl.CS_Guild_Bargain();
  }

  tap_btn_buy(): void {
    const price = fm.campCtrl.cutInfo?.NowPrice ?? 0;
    ItemUtil.checkItemEnough(E_ItemId.Diamond, price, () =>
      show('UI_ConfirmDlg', { txt: '是否确定要购买？', okCb: () => fm.campCtrl.CS_Guild_BargainBuy() }),
    );
  }

  tap_btn_close2(): void {
    this.close();
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.CutABlade });
  }
}
