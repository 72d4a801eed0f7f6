import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import type { CoreInfo } from '../../../auto/messages';
import { UI_PetViewItem } from '../../../auto/Pet/UI_PetViewItem';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { showCore } from '../../Common/showCore';
import { settings } from '../../shared/settings';

/** A place of the line-up with its core. */
@bindUI()
export class UIPetViewItem extends UI_PetViewItem {
  declare uiData: { info?: CoreInfo | undefined; index: number };
  /** The stage that unlocks the place. */
  needStage = 0;
  #core: number | undefined;

  override dataChanged(): void {
    const { info, index } = this.uiData;
    const cfg = info && Cfg.get('CoreBase', info.CoreId);
    if (cfg && this.#core !== undefined && this.#core !== cfg.Id) this.hop.play();
    this.#core = cfg?.Id ?? 0;
    this.ctrl_has.selectedIndex = cfg ? 1 : 0;
    if (cfg) {
      showCore(this, cfg);
      UI.setVar1(this.lbl_lv, info.Level);
      this.ctrl_attr.selectedIndex = cfg.Type;
    }
    // Places without an entry in the setting are always unlocked.
    this.needStage = settings(E_GlobalConfigKey.PetUnlockIndex)[index] ?? 0;
    this.ctrl_unlock.selectedIndex = fm.StageCtrl.maxStage >= this.needStage ? 0 : 1;
    UI.setVar1(this.lbl_lock, this.needStage);
  }

  tap_btn_lock(): void {
    fm.uiCtrl.showMsgTxt(`通过${this.needStage}关解锁`);
  }
}
