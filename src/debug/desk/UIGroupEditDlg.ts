import { UI_GroupEditDlg } from '../../auto/Test/UI_GroupEditDlg';
import type { MonsterGroupRow } from '../../auto/tables';
import { bindUI, Cfg, fm, LayerType, log, UI } from '../../framework';
import { drawing, mirrored, PLACES } from './formation';
import { Picker } from './Picker';
import { sourceOf } from './source';
import type { UIGroupItem } from './UIGroupItem';

declare module '../../framework' {
  interface Screens {
    UI_GroupEditDlg: UIGroupEditDlg;
  }
}

const monsters = [100, 101, 102, 103, 104, 200, 201, 202, 203, 204, 205, 206, 207, 300, 301, 302, 303, 304, 305].map(String);
const [first = ''] = monsters;
const EMPTY = 0;
const TAKEN = 1;
const OFFERED = 2;

/** Copies the cell for a column, and notes it in the log. */
function copy(column: string, cell: string): void {
  log(`== ${column} ==`, cell);
  fm.sdkCtrl.copy(cell);
}

/** Editor for formations. Copies them as cells or as a row of their table. */
@bindUI()
export class UIGroupEditDlg extends UI_GroupEditDlg {
  declare monItem: UIGroupItem;
  override trayName = LayerType.dlg;
  groupData: readonly MonsterGroupRow[] = [];

  override onCreate(): void {
    this.PopUp();
    this.groupData = Cfg.allArr('MonsterGroup');
    this.monItem.setUIData({ num: 0, type: OFFERED, monId: first });
    this.list_group.numItems = PLACES;
    this.list_mon.numItems = monsters.length;
    const picker = new Picker(this.box_title, this.btn_pre, this.btn_next, (index) => this.#load(this.groupData[index]));
    picker.offer(this.groupData.map(({ Name }) => Name));
    this.list_group.scrollToItem(PLACES - 1);
  }

  render_list_group(index: number, cell: UIGroupItem): void {
    cell.setUIData({ num: mirrored(index + 1), type: EMPTY, monId: first });
  }

  render_list_mon(index: number, cell: UIGroupItem): void {
    cell.setUIData({ num: index + 1, type: OFFERED, monId: monsters[index] ?? first });
  }

  click_list_mon(cell: UIGroupItem): void {
    this.monItem.setMonster(cell.uiData.monId);
  }

  click_list_group(cell: UIGroupItem): void {
    cell.setUIData({ ...cell.uiData, type: cell.uiData.type === TAKEN ? EMPTY : TAKEN, monId: this.monItem.uiData.monId });
    this.#count();
  }

  tap_btn_full(): void {
    this.#fill(TAKEN);
  }

  tap_btn_clean(): void {
    this.#fill(EMPTY);
  }

  tap_btn_save(): void {
    copy('GroupList', this.#taken.map(({ num }) => num).join('#'));
  }

  tap_btn_save2(): void {
    copy('GroupMonsterList', this.#taken.map(({ monId }) => monId).join('#'));
  }

  /** Copies the whole row, drawn as in the source of its table. */
  tap_btn_source(): void {
    const { Id = 0, Name = '' } = this.groupData[this.box_title.selectedIndex] ?? {};
    const rows = drawing(new Map(this.#taken.map(({ num, monId }) => [num, monId])));
    fm.sdkCtrl.copy(`formation(${Id}, '${Name}', ${sourceOf(rows)}),`);
  }

  get #cells(): UIGroupItem[] {
    return this.list_group.children as UIGroupItem[];
  }

  /** Taken places, by rising number. */
  get #taken(): UIGroupItem['uiData'][] {
    const taken = this.#cells.map(({ uiData }) => uiData).filter(({ type }) => type === TAKEN);
    return taken.sort((a, b) => a.num - b.num);
  }

  #load(group: MonsterGroupRow | undefined): void {
    this.input_value.text = String(group?.Id ?? '');
    for (const cell of this.#cells) {
      const { num } = cell.uiData;
      const index = group?.GroupList.indexOf(num) ?? -1;
      cell.setUIData({ num, type: index < 0 ? EMPTY : TAKEN, monId: group?.GroupMonsterList[index] ?? first });
    }
    this.#count();
  }

  #fill(type: number): void {
    for (const cell of this.#cells) cell.setUIData({ num: cell.uiData.num, type, monId: first });
    this.#count();
  }

  #count(): void {
    UI.setVar1(this.lbl_info, this.#taken.length);
  }
}
