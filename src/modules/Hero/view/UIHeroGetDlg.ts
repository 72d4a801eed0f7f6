import { UI_HeroGetDlg } from '../../../auto/Hero/UI_HeroGetDlg';
import { bindUI, LayerType, type Row, soundMgr, UI } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import { LabelUtil } from '../../shared/LabelUtil';

declare module '../../../framework' {
  interface Screens {
    UI_HeroGetDlg: UIHeroGetDlg;
  }
}

/** Presents a hero whom the player has got. */
@bindUI()
export class UIHeroGetDlg extends UI_HeroGetDlg {
  declare uiData: { cfg: Row<'HeroBase'> };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.show_ani.play();
    soundMgr.playEffect(E_AudioKey.GET_HERO);
  }

  override dataChanged(): void {
    const { Spine, Quality, Name } = this.uiData.cfg;
    this.spine.setUIData({ key: Spine });
    LabelUtil.setQuality(this.lbl_quality, Quality);
    UI.setVar1(this.lbl_name, Name);
  }
}
