import { UI_FunctionPreviewDlg } from '../../../auto/Main/UI_FunctionPreviewDlg';
import type { UI_FunctionPreviewItem } from '../../../auto/Main/UI_FunctionPreviewItem';
import type { FunctionEnabledRow } from '../../../auto/tables';
import { bindUI, Cfg, fm, LayerType } from '../../../framework';
import { playEntrance } from '../../Common/enterRows';
import { E_SystemCtrl } from '../../System/E_System';
import { E_GiftState, unlockGiftState } from '../unlockGifts';

declare module '../../../framework' {
  interface Screens {
    UI_FunctionPreviewDlg: UIFunctionPreviewDlg;
  }
}

/** List of functions with a gift for unlocking them. */
@bindUI()
export class UIFunctionPreviewDlg extends UI_FunctionPreviewDlg {
  override trayName = LayerType.dlg;
  #rows: readonly FunctionEnabledRow[] = [];

  override onCreate(): void {
    this.PopUp();
    this.list_func.setVirtual();
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.FunctionEnabledReward, this.refresh);
    this.refresh();
  }

  refresh(): void {
    const taken = ({ Id }: FunctionEnabledRow): number => (unlockGiftState(Id) === E_GiftState.Claimed ? 1 : 0);
    this.#rows = Cfg.allArr('FunctionEnabled')
      .filter(({ DisplayReward }) => DisplayReward[0]?.length)
      .sort((a, b) => taken(a) - taken(b) || a.Order - b.Order);
    const claimable = this.#rows.findIndex(({ Id }) => unlockGiftState(Id) === E_GiftState.Claimable);
    this.list_func.numItems = this.#rows.length;
    this.list_func.scrollToItem(Math.max(0, claimable));
    playEntrance(this.list_func);
  }

  render_list_func(index: number, row: UI_FunctionPreviewItem): void {
    row.setUIData({ cfg: this.#rows[index] });
  }
}
