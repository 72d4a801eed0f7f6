import { UI_PetGetDlg } from '../../../auto/Hero/UI_PetGetDlg';
import { bindUI, Cfg, LayerType, type Row, soundMgr, UI } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import { LabelUtil } from '../../shared/LabelUtil';

declare module '../../../framework' {
  interface Screens {
    UI_PetGetDlg: UIPetGetDlg;
  }
}

/** A pet that has just come to the player. */
@bindUI()
export class UIPetGetDlg extends UI_PetGetDlg {
  declare uiData: { cfg: Row<'Pet'> };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.show_ani.play();
    soundMgr.playEffect(E_AudioKey.GET_HERO);
  }

  override dataChanged(): void {
    const { Name, Quality, Spine } = this.uiData.cfg;
    const effect = Cfg.get('Effect', Spine);
    if (effect) this.spine.setUIData({ key: effect.Path });
    this.ctrl_quality.selectedIndex = Quality;
    LabelUtil.setQuality(this.lbl_quality, Quality);
    UI.setVar1(this.lbl_name, Name);
  }
}
