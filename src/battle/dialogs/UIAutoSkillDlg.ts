import { UI_AutoSkillDlg } from '../../auto/GameDlgs/UI_AutoSkillDlg';
import { bindUI, LayerType } from '../../framework';
import type { Card } from '../contracts';
import type { UISkillInfoItem } from './UISkillInfoItem';

declare module '../../framework' {
  interface Screens {
    UI_AutoSkillDlg: UIAutoSkillDlg;
  }
}

/** Tells for a moment which card was learnt automatically. The battle goes on. */
@bindUI()
export class UIAutoSkillDlg extends UI_AutoSkillDlg {
  declare uiData: { data: Card };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    (this.skillInfoItem as UISkillInfoItem).setUIData({ data: this.uiData.data, count: 0 });
    this.anim_show.play(() => this.close());
  }
}
