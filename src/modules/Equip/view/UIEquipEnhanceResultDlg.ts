import { UI_EquipEnhanceResultDlg } from '../../../auto/Equip/UI_EquipEnhanceResultDlg';
import { bindUI, LayerType, soundMgr } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
import { E_AudioKey } from '../../shared/E_Common';
import type { Raise } from '../EquipCtrl';
import type { UIEquipEnhanceResultItem } from './UIEquipEnhanceResultItem';

declare module '../../../framework' {
  interface Screens {
    UI_EquipEnhanceResultDlg: UIEquipEnhanceResultDlg;
  }
}

/** Highest position of the title, just below the status bar. */
const HIGHEST = 60;
/** Distance of the list from the middle, which leaves room for the banners of attack and health. */
const ABOVE_MIDDLE = 130;

/** Shows the slots that were enhanced. */
@bindUI()
export class UIEquipEnhanceResultDlg extends UI_EquipEnhanceResultDlg {
  declare uiData: { list: Raise[] };
  override trayName = LayerType.dlg;
  override isBrief = true;

  override onCreate(): void {
    this.PopUp();
    soundMgr.playEffect(E_AudioKey.LEVEL_UP);
  }

  override dataChanged(): void {
    enterRows(this.list_result, this.uiData.list.length);
    this.fit();
  }

  override fit(): void {
    const { list_result, txt_title, results } = this;
    const height = list_result.y + list_result.height - txt_title.y;
    results.y += Math.max(HIGHEST, (this.height - height) / 2 - ABOVE_MIDDLE) - txt_title.y;
  }

  render_list_result(index: number, row: UIEquipEnhanceResultItem): void {
    const [type = 0, from = 0, to = 0] = this.uiData.list[index] ?? [];
    row.setUIData({ type, from, to });
  }
}
