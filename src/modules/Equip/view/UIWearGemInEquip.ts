import { UI_WearGemInEquip } from '../../../auto/Equip/UI_WearGemInEquip';
import { bindUI, Cfg } from '../../../framework';
import { isOpen } from '../sockets';

/** A socket in miniature: shows the quality of its gem only. */
@bindUI()
export class UIWearGemInEquip extends UI_WearGemInEquip {
  declare uiData: { gemId: number; index: number };
  #gem: number | undefined;

  override dataChanged(): void {
    const { gemId, index } = this.uiData;
    if (gemId && this.#gem !== undefined && this.#gem !== gemId) this.land.play();
    this.#gem = gemId;
    this.ctrl_qual.selectedIndex = Cfg.get('Rune', gemId, true)?.Quality ?? 0;
    this.ctrl_lock.selectedIndex = isOpen(index) ? 0 : 1;
  }
}
