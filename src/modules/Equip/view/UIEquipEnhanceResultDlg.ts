import { UI_EquipEnhanceResultDlg } from '../../../auto/Equip/UI_EquipEnhanceResultDlg';
import { bindUI, LayerType, soundMgr } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import type { Raise } from '../EquipCtrl';
import type { UIEquipEnhanceResultItem } from './UIEquipEnhanceResultItem';

declare module '../../../framework' {
  interface Screens {
    UI_EquipEnhanceResultDlg: UIEquipEnhanceResultDlg;
  }
}

/** The slots that were enhanced. */
@bindUI()
export class UIEquipEnhanceResultDlg extends UI_EquipEnhanceResultDlg {
  declare uiData: { list: Raise[] };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    soundMgr.playEffect(E_AudioKey.LEVEL_UP);
  }

  override dataChanged(): void {
    this.list_result.numItems = this.uiData.list.length;
  }

  render_list_result(index: number, row: UIEquipEnhanceResultItem): void {
    const [type = 0, from = 0, to = 0] = this.uiData.list[index] ?? [];
    row.setUIData({ type, from, to });
    row.slideIn(index);
  }
}
