import { UI_GemItem } from '../../../auto/Common/UI_GemItem';
import { bindUI, Cfg, UI } from '../../../framework';

@bindUI()
export class UIGemItem extends UI_GemItem {
  /** With `Ulid`, a tap shows the details of that gem. */
  declare uiData: { itemId: number; Ulid?: string; cnt?: number };

  override dataChanged(): void {
    const { itemId, Ulid, cnt } = this.uiData;
    this.comp_item.setUIData({ itemId, param: Ulid });
    this.ctrl_type.selectedIndex = Cfg.get('Rune', itemId)?.EquipPart ?? 0;
    this.lbl_num.visible = Boolean(cnt);
    UI.setVar1(this.lbl_num, cnt ?? '');
  }
}
