import { UI_BossBuffDescDlg } from '../../../auto/Challenge/UI_BossBuffDescDlg';
import { bindUI, LayerType } from '../../../framework';

declare module '../../../framework' {
  interface Screens {
    UI_BossBuffDescDlg: UIBossBuffDescDlg;
  }
}

/** What a strength of the boss does, beside its sign. */
@bindUI()
export class UIBossBuffDescDlg extends UI_BossBuffDescDlg {
  declare uiData: {
    /** Where the sign stands. */
    x: number;
    y: number;
    str: string;
  };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { x, y, str } = this.uiData;
    this.pos_x.width = x;
    this.pos_y.height = y;
    this.list_reward.text = str;
  }
}
