import { UI_PetCoreCom } from '../../../auto/Common/UI_PetCoreCom';
import { bindUI, LayerType, type Row, show } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

declare module '../../../framework' {
  interface Screens {
    UI_PetCoreCom: UIPetCoreCom;
  }
}

/** The skill of a core. A tap shows its description. */
@bindUI()
export class UIPetCoreCom extends UI_PetCoreCom {
  declare uiData: { cfg: Row<'CoreBase'> };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { SkillIcon, Id } = this.uiData.cfg;
    this.img_skill.url = RemoteUtil.getSkillIcon(SkillIcon || Id);
  }

  tap_btn_check(): void {
    show('UI_SkillDetailDlg', { cfg: this.uiData.cfg, global: this.localToGlobal(), type: 0 });
  }
}
