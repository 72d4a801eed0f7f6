import { E_ItemType } from '../../../../content/enums';
import { UI_GetItemComp } from '../../../auto/Common/UI_GetItemComp';
import type { ItemBase } from '../../../auto/messages';
import { bindUI, Cfg, fm, uiMgr } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';
import { RewardLines } from '../RewardLines';
import { showItem } from '../showItem';
import type { UIComItem } from './UIComItem';

export interface Gain extends ItemBase {
  /** 1 if the player owned none before, else 0. If it is missing, heroes count as new, and fragments do not. */
  IsNew?: number;
  Param?: string;
}

/** Seconds between two cells, and extra seconds before the dialog of a new hero or core opens. */
const STEP = 0.04;
const WONDER = 0.5;

/** Reveals rewards cell by cell, and pauses while a dialog introduces a new hero or core. */
@bindUI()
export class UIGetItemComp extends UI_GetItemComp {
  declare uiData: { items: Gain[]; tapListCb?: () => void };
  rows: Gain[] = [];
  #lines!: RewardLines;
  /** Index of the next cell to be revealed. */
  #next = 0;
  #time = 0;
  #paused = false;
  /** Id of the item that is introduced next; 0 for none. */
  #guest = 0;

  override onCreate(): void {
    this.#lines = new RewardLines(this.list_item, () => this.tap_btn_mask(), this);
    this.onEmitter(fm.uiCtrl, E_UICtrl.UIGetItemCompRestart, () => {
      this.#paused = false;
    });
  }

  override dataChanged(): void {
    this.rows = [...this.uiData.items];
    this.#lines.show(this.rows.length);
  }

  render_list_item(index: number, cell: UIComItem): void {
    showItem(cell, this.rows[index], { noInfo: true });
    cell.visible = index < this.#next;
  }

  click_list_item(): void {
    this.uiData.tapListCb?.();
  }

  /** Shows all remaining cells. If none are left, calls `tapListCb`. */
  tap_btn_mask(): void {
    const last = this.rows.length - 1;
    if (this.#next >= last) {
      this.uiData.tapListCb?.();
      return;
    }
    this.#next = last;
    for (const cell of this.list_item.children) cell.visible = true;
  }

  override onUpdate(dt: number): void {
    this.#time += dt;
    if (this.#time <= STEP) return;
    if (this.#guest) this.#introduce();
    if (this.#paused) return;
    this.#time = 0;
    if (this.#next < this.rows.length) this.#reveal();
  }

  #reveal(): void {
    const index = this.#next++;
    const { ItemId, IsNew } = this.rows[index] as Gain;
    const cell = this.#lines.reveal(index);
    if (cell) cell.visible = true;
    const type = Cfg.get('Item', ItemId)?.Type;
    const isNew = type === E_ItemType.Hero ? IsNew !== 0 : IsNew && type === E_ItemType.PetFragment;
    if (!isNew) return;
    this.#time = -WONDER;
    this.#paused = true;
    this.#guest = ItemId;
  }

  /** The reveal continues when this dialog closes. */
  #introduce(): void {
    const row = Cfg.get('Item', this.#guest);
    const introduction =
      row?.Type === E_ItemType.Hero
        ? { cfg2: Cfg.get('HeroBase', row.Id), type: 1 }
        : { cfg1: Cfg.get('CoreBase', row?.Value1[0] ?? 0), type: 0 };
    this.#guest = 0;
    // If the dialog cannot open, the reveal continues at once.
    void uiMgr.show('UI_CoreGetDlg', introduction).then((shown) => {
      if (!shown) this.#paused = false;
    });
  }
}
