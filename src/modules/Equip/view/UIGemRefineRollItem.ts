import { UI_GemRefineRollItem } from '../../../auto/Equip/UI_GemRefineRollItem';
import { bindUI, Cfg, UI } from '../../../framework';

/** An effect in the rolling strip. */
@bindUI()
export class UIGemRefineRollItem extends UI_GemRefineRollItem {
  declare uiData: { entryId: number };

  override dataChanged(): void {
    UI.setVar1(this.lbl_desc, Cfg.get('RuneEntry', this.uiData.entryId)?.Desc ?? '');
  }
}
