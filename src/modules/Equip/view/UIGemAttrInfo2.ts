import { UI_GemAttrInfo2 } from '../../../auto/Equip/UI_GemAttrInfo2';
import type { UserRune } from '../../../auto/messages';
import { bindUI, Cfg, UI } from '../../../framework';
import { isOpen, openingStage } from '../sockets';

/** A socket in the gem panel. */
@bindUI()
export class UIGemAttrInfo2 extends UI_GemAttrInfo2 {
  /** `pick`: the player chooses a socket, and a tap replaces its gem. */
  declare uiData: { gemInfo?: UserRune; selected: boolean; index: number; pick?: boolean };

  override dataChanged(): void {
    const { gemInfo, selected, index, pick } = this.uiData;
    if (gemInfo) {
      this.item_icon.setUIData({ itemId: gemInfo.ConfId, noInfo: true });
      UI.setVar1(this.lbl_desc, Cfg.get('RuneEntry', gemInfo.RuneEntryId)?.Desc ?? '');
    }
    this.ctrl_select.selectedIndex = selected ? 1 : 0;
    if (selected) this.ani_change.play();
    this.ctrl_empty.selectedIndex = gemInfo ? 0 : 1;
    this.ctrl_lock.selectedIndex = isOpen(index) ? 0 : 1;
    this.ctrl_pick.selectedIndex = pick ? 1 : 0;
    UI.setVar1(this.lbl_lock, openingStage(index));
  }
}
