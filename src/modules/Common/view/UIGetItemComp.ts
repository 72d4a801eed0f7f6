import { E_ItemType } from '../../../../content/enums';
import { UI_GetItemComp } from '../../../auto/Common/UI_GetItemComp';
import type { ItemBase } from '../../../auto/messages';
import { bindUI, Cfg, fm, uiMgr } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';
import { RewardLines } from '../RewardLines';
import type { UIComItem } from './UIComItem';

export interface Gain extends ItemBase {
  /** Not 0 for what the player had never owned. Heroes are new unless it is 0. */
  IsNew?: number;
  Param?: string;
}

/** Seconds between two cells, and how much longer a new hero is looked at before he is introduced. */
const STEP = 0.04;
const WONDER = 0.5;

/** Reveals rewards cell by cell and waits while a new hero or core is introduced. */
@bindUI()
export class UIGetItemComp extends UI_GetItemComp {
  declare uiData: { items: Gain[]; tapListCb?: () => void };
  rows: Gain[] = [];
  #lines!: RewardLines;
  /** The next cell to be revealed. */
  #next = 0;
  #time = 0;
  #paused = false;
  /** Item that is to be introduced. */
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
    const { ItemId, ItemCount } = this.rows[index] as Gain;
    cell.setUIData({ itemId: ItemId, itemNum: ItemCount });
    cell.visible = index < this.#next;
  }

  click_list_item(): void {
    this.uiData.tapListCb?.();
  }

  /** Shows all that is still to come; when there is nothing left, the rewards have been seen. */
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

  /** The reveal goes on when the dialog has closed. */
  #introduce(): void {
    const row = Cfg.get('Item', this.#guest);
    const introduction =
      row?.Type === E_ItemType.Hero
        ? { cfg2: Cfg.get('HeroBase', row.Id), type: 1 }
        : { cfg1: Cfg.get('CoreBase', row?.Value1[0] ?? 0), type: 0 };
    this.#guest = 0;
    // An introduction that cannot be had must not hold up the rest.
    void uiMgr.show('UI_CoreGetDlg', introduction).then((shown) => {
      if (!shown) this.#paused = false;
    });
  }
}
