import { UI_GemAttrInfo } from '../../../auto/Equip/UI_GemAttrInfo';
import type { UserRune } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { isOpen, openingStage } from '../sockets';

/** A socket of a worn piece. Its gem can be locked and taken out. */
@bindUI()
export class UIGemAttrInfo extends UI_GemAttrInfo {
  declare uiData: { gemInfo?: UserRune; index: number };

  override dataChanged(): void {
    const { gemInfo, index } = this.uiData;
    const open = isOpen(index);
    this.ctrl_unlock.selectedIndex = open ? 1 : 0;
    UI.setVar1(this.lbl_lock, openingStage(index));
    if (!open) return;
    if (gemInfo) {
      this.comp_item.setUIData({ itemId: gemInfo.ConfId });
      this.ctrl_gem_lock.selectedIndex = gemInfo.IsLock ? 1 : 0;
      UI.setVar1(this.lbl_desc, Cfg.get('RuneEntry', gemInfo.RuneEntryId)?.Desc ?? '');
    }
    this.ctrl_empty.selectedIndex = gemInfo ? 0 : 1;
  }

  tap_btn_lock(): void {
    const { gemInfo } = this.uiData;
    if (gemInfo) fm.equipCtrl.CS_GemLock(gemInfo.Ulid, 1 - gemInfo.IsLock);
  }

  tap_btn_unload(): void {
    const { gemInfo, index } = this.uiData;
    const slot = gemInfo && Cfg.get('Rune', gemInfo.ConfId)?.EquipPart;
    if (slot) fm.equipCtrl.CS_GemChange(slot, index, '');
  }
}
