import { UI_StageEditDlg } from '../../auto/Test/UI_StageEditDlg';
import { GameData } from '../../battle/data/GameData';
import { bindUI, fm, LayerType } from '../../framework';
import { ParamSheet } from './ParamSheet';
import { Picker } from './Picker';
import { changesOf, type SkillRow, skillKeys, skillRecords } from './skillRecords';
import { copySource } from './source';

declare module '../../framework' {
  interface Screens {
    UI_StageEditDlg: UIStageEditDlg;
  }
}

/** Editor for skill rows outside battles. The pages for monsters and pools are still empty. */
@bindUI()
export class UIStageEditDlg extends UI_StageEditDlg {
  override trayName = LayerType.dlg;
  #sheet!: ParamSheet<SkillRow>;
  readonly #rows = skillRecords();

  override onCreate(): void {
    this.PopUp();
    this.#sheet = new ParamSheet(this.list_data);
    const rows = this.#rows;
    const keys = skillKeys(rows[0]);
    const picker = new Picker(this.box_title, this.btn_pre, this.btn_next, (index) => this.#sheet.show(rows[index], keys));
    picker.offer(
      rows.map(({ Name }) => Name),
      GameData.I.bulletIdx,
    );
  }

  tap_btn_stage(): void {
    this.ctrl_panel.selectedIndex = 0;
  }

  tap_btn_mon(): void {
    this.ctrl_panel.selectedIndex = 1;
  }

  tap_btn_pool(): void {
    this.ctrl_panel.selectedIndex = 2;
  }

  tap_btn_source(): void {
    const row = this.#rows[this.box_title.selectedIndex];
    if (row && this.#sheet.save()) copySource(changesOf(row));
  }

  tap_btn_save(): void {
    if (this.ctrl_panel.selectedIndex === 0 && !this.#sheet.save()) return;
    GameData.I.bulletIdx = this.box_title.selectedIndex;
    fm.uiCtrl.showMsgTxt('已保存');
  }
}
