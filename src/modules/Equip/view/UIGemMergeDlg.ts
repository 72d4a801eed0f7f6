import { MERGED_GEMS } from '../../../../content/limits';
import { UI_GemMergeDlg } from '../../../auto/Equip/UI_GemMergeDlg';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import type { UIGemItem } from '../../Common/view/UIGemItem';
import type { GemStack } from '../gemStacks';

declare module '../../../framework' {
  interface Screens {
    UI_GemMergeDlg: UIGemMergeDlg;
  }
}

/** The gems that will be merged. */
@bindUI()
export class UIGemMergeDlg extends UI_GemMergeDlg {
  declare uiData: { gems: GemStack[] };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    UI.setVar1(this.lbl_rule, MERGED_GEMS);
    this.list_gem.setVirtual();
  }

  override dataChanged(): void {
    this.list_gem.numItems = this.uiData.gems.length;
  }

  render_list_gem(index: number, cell: UIGemItem): void {
    const stack = this.uiData.gems[index];
    cell.setUIData({ itemId: stack?.ConfId, cnt: stack?.Ulids.length, Ulid: stack?.Ulids[0] });
  }

  tap_btn_confirm(): void {
    fm.equipCtrl.CS_GemMerge();
    this.close();
  }
}
