import { UI_PetInfoDlg } from '../../../auto/Pet/UI_PetInfoDlg';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import { LabelUtil } from '../../shared/LabelUtil';

declare module '../../../framework' {
  interface Screens {
    UI_PetInfoDlg: UIPetInfoDlg;
  }
}

/** Details of an item that belongs to a core, and of that core. */
@bindUI()
export class UIPetInfoDlg extends UI_PetInfoDlg {
  /** `petId` is the id of the item. */
  declare uiData: { petId: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { petId: itemId } = this.uiData;
    const item = Cfg.get('Item', itemId);
    const cfg = item && Cfg.get('CoreBase', item.Value1[0] ?? 0);
    if (!cfg) return;
    showFigure(this.spine, cfg.Spine, 'idle2');
    UI.setVar1(this.lbl_name, item.Name);
    UI.setVar1(this.lbl_name2, item.Name);
    this.comp_item.setUIData({ itemId, noInfo: true });
    LabelUtil.setQuality(this.lbl_quality1, item.Quality);
    UI.setVar1(this.lbl_desc, cfg.Desc);
    this.petCoreCom.setUIData({ cfg });
  }
}
