import { UI_CoreUnlockItem } from '../../../auto/Pet/UI_CoreUnlockItem';
import { bindUI, Cfg, show, UI } from '../../../framework';
import { formatCoreEntry2 } from '../../shared/entryText';

/** An entry that a level of a core unlocks. */
@bindUI()
export class UICoreUnlockItem extends UI_CoreUnlockItem {
  /** `skillId`: id of a `CoreEntry` row. */
  declare uiData: { skillId: number; level: number; lastLevel?: number | undefined };
  #card = 0;

  override dataChanged(): void {
    const { skillId, level, lastLevel } = this.uiData;
    const entry = Cfg.get('CoreEntry', skillId);
    if (!entry) return;
    const { UnlockLevel, ShowSkillId, Desc, Better } = entry;
    this.#card = ShowSkillId;
    UI.setVar1(this.lbl_lv, UnlockLevel);
    this.rtxt_desc.text = formatCoreEntry2(Desc, Better === 1);
    this.ctrl_better.selectedIndex = Better;
    this.btn_detail.visible = ShowSkillId > 0;
    if (lastLevel === UnlockLevel - 1 && level === UnlockLevel) {
      this.ctrl_unlock.selectedIndex = 0;
      this.anim_unlock.play(() => {
        this.ctrl_unlock.selectedIndex = 1;
      });
    } else this.ctrl_unlock.selectedIndex = level >= UnlockLevel ? 1 : 0;
  }

  tap_btn_detail(): void {
    const cfg = this.#card && Cfg.get('CoreSkill', this.#card);
    if (cfg) show('UI_CoreDetailDlg', { cfg, global: this.localToGlobal() });
  }
}
