import { UI_SkillLockDlg } from '../../auto/GameDlgs/UI_SkillLockDlg';
import { bindUI, LayerType } from '../../framework';

declare module '../../framework' {
  interface Screens {
    UI_SkillLockDlg: UISkillLockDlg;
  }
}

/** A big skill can be learnt from now on. It pauses the battle itself. */
@bindUI()
export class UISkillLockDlg extends UI_SkillLockDlg {
  declare uiData: { id: number };
  override trayName = LayerType.dlg;
}
