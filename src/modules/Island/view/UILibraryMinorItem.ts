import { UI_LibraryMinorItem } from '../../../auto/Island/UI_LibraryMinorItem';
import { bindUI, type Row, show } from '../../../framework';
import { showEntry } from '../showEntry';

/** A monster or an elite in the codex. */
@bindUI()
export class UILibraryMinorItem extends UI_LibraryMinorItem {
  declare uiData: { cfg: Row<'Pokedex'>; isElite: boolean };

  override dataChanged(): void {
    const { cfg, isElite } = this.uiData;
    this.ctrl_elite.selectedIndex = isElite ? 1 : 0;
    showEntry(this, cfg);
  }

  tap_btn_reward(): void {
    show('UI_MonsterInfoDlg', { cfg: this.uiData.cfg, isStage: 0 });
  }
}
