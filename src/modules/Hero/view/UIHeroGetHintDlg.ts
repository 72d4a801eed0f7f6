import { UI_HeroGetHintDlg } from '../../../auto/Hero/UI_HeroGetHintDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';

declare module '../../../framework' {
  interface Screens {
    UI_HeroGetHintDlg: UIHeroGetHintDlg;
  }
}

/** Shows how many shards unlock a hero. */
@bindUI()
export class UIHeroGetHintDlg extends UI_HeroGetHintDlg {
  declare uiData: { itemId: number; cnt: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    // Closes when the player goes to get shards.
    fm.uiCtrl.addJumpOpenView(this);
  }

  override onDispose(): void {
    fm.uiCtrl.removeJumpOpenView(this);
  }

  override dataChanged(): void {
    const { itemId, cnt } = this.uiData;
    const item = Cfg.get('Item', itemId);
    this.comp_item.setUIData({ itemId });
    UI.setVars(this.lbl_desc, { v1: cnt, v2: LabelUtil.getQualityColor(item?.Quality ?? 0) ?? '', v3: item?.Name ?? '' });
  }
}
