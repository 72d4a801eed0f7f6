import { UI_SevenDaySignDlg } from '../../../auto/Activity/UI_SevenDaySignDlg';
import type { WeekSign } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_ActCtrl } from '../E_Act';
import type { UISevenDaySignItem } from './UISevenDaySignItem';

declare module '../../../framework' {
  interface Screens {
    UI_SevenDaySignDlg: UISevenDaySignDlg;
  }
}

/** Rewards for the first seven days on which the player logs in. */
@bindUI()
export class UISevenDaySignDlg extends UI_SevenDaySignDlg {
  override trayName = LayerType.dlg;
  list: readonly WeekSign[] = [];

  override onCreate(): void {
    this.onEmitter(fm.actCtrl, E_ActCtrl.WeekSignPage, this.refreshUI);
    this.reqSevenDay();
    this.PopUp();
  }

  reqSevenDay(): void {
    fm.actCtrl.CS_Activity_WeekSignPage();
  }

  refreshUI(): void {
    this.list = fm.actCtrl.sevenDayInfo?.WeekDayList ?? [];
    this.list_six.numItems = this.list.length;
  }

  render_list_six(index: number, card: UISevenDaySignItem): void {
    card.setUIData({ info: this.list[index], isBig: index === this.list.length - 1 ? 1 : 0 });
  }
}
