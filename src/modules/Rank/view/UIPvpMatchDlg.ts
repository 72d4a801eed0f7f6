import { UI_PvpMatchDlg } from '../../../auto/Rank/UI_PvpMatchDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_RankCtrl } from '../E_Rank';
import type { UIMatchItem } from './UIMatchItem';

declare module '../../../framework' {
  interface Screens {
    UI_PvpMatchDlg: UIPvpMatchDlg;
  }
}

/** The opponents that the player can challenge. */
@bindUI()
export class UIPvpMatchDlg extends UI_PvpMatchDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    const { RankCtrl } = fm;
    this.onEmitter(RankCtrl, E_RankCtrl.GetOpponets, this.refresh);
    RankCtrl.CS_Pvp_GetOpponents();
    this.PopUp();
  }

  refresh(): void {
    const list = fm.RankCtrl.pvpMatchList ?? [];
    list.sort((a, b) => a.Score - b.Score);
    this.list_match.numItems = list.length;
  }

  render_list_match(index: number, card: UIMatchItem): void {
    const data = fm.RankCtrl.pvpMatchList?.[index];
    if (data) card.setUIData({ data, index });
  }

  tap_btn_fresh(): void {
    fm.RankCtrl.CS_Pvp_RefreshOpponents();
  }
}
