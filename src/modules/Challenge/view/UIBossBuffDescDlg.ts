import { UI_BossBuffDescDlg } from '../../../auto/Challenge/UI_BossBuffDescDlg';
import { bindUI, LayerType } from '../../../framework';

declare module '../../../framework' {
  interface Screens {
    UI_BossBuffDescDlg: UIBossBuffDescDlg;
  }
}

/** Describes a buff of the boss, beside its icon. */
@bindUI()
export class UIBossBuffDescDlg extends UI_BossBuffDescDlg {
  declare uiData: {
    /** Position of the icon. */
    x: number;
    y: number;
    str: string;
  };
  override trayName = LayerType.dlg;
  override isBubble = true;

  override dataChanged(): void {
    const { x, y, str } = this.uiData;
    this.pos_x.width = x;
    this.pos_y.height = y;
    this.list_reward.text = str;
  }
}
