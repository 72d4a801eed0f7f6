import { UI_LibraryBossItem } from '../../../auto/Island/UI_LibraryBossItem';
import { bindUI, type Row, show } from '../../../framework';
import { showEntry } from '../showEntry';

/** A boss in the codex. */
@bindUI()
export class UILibraryBossItem extends UI_LibraryBossItem {
  declare uiData: { cfg: Row<'Pokedex'> };

  override dataChanged(): void {
    showEntry(this, this.uiData.cfg);
  }

  tap_btn_reward(): void {
    show('UI_MonsterInfoDlg', { cfg: this.uiData.cfg, isStage: 0 });
  }
}
