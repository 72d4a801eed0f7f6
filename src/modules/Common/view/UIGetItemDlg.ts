import { UI_GetItemDlg } from '../../../auto/Common/UI_GetItemDlg';
import type { ItemBase } from '../../../auto/messages';
import { stopTweens, tween } from '../../../engine';
import { bindUI, fm, LayerType, soundMgr, UI } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { RewardLines } from '../RewardLines';
import type { UIComItem } from './UIComItem';

declare module '../../../framework' {
  interface Screens {
    UI_GetItemDlg: UIGetItemDlg;
  }
}

type Row = readonly [itemId: number, count: number, param?: string];

/** Seconds until the first cell comes, and between two of them. */
const START = 0.3;
const STEP = 0.08;

/** Rewards, all of which pop up one after another. */
@bindUI()
export class UIGetItemDlg extends UI_GetItemDlg {
  declare uiData: { items?: Row[]; itemBases?: ItemBase[]; tip?: string };
  override trayName = LayerType.dlg;
  rows: readonly Row[] = [];
  #lines!: RewardLines;
  #time = 0;
  /** The next cell to pop up. */
  #next = 0;

  override onCreate(): void {
    this.ani_show.play();
    this.#lines = new RewardLines(this.list_item);
  }

  override dataChanged(): void {
    const { items, itemBases = [], tip = '' } = this.uiData;
    this.rows = items ?? itemBases.map(({ ItemId, ItemCount }): Row => [ItemId, ItemCount, '']);
    this.#time = 0;
    this.#next = 0;
    this.#lines.show(this.rows.length);
    this.lbl_tip.visible = tip !== '';
    UI.setVar1(this.lbl_tip, tip);
  }

  render_list_item(index: number, cell: UIComItem): void {
    const [itemId, itemNum, param] = this.rows[index] as Row;
    cell.setUIData({ itemId, itemNum, param });
    // Only the picture moves: the cell has its full size and place from the beginning.
    const { node } = cell;
    stopTweens(node);
    node.opacity = index < this.#next ? 255 : 0;
    node.setScale(1);
  }

  override onUpdate(dt: number): void {
    this.#time += dt;
    while (this.#next < this.rows.length && this.#time >= START + STEP * this.#next) this.#popUp(this.#next++);
  }

  click_list_item(): void {
    this.close();
  }

  /** The first tap shows all that is still to come, the next one closes. */
  tap_btn_mask(): void {
    if (this.#next >= this.rows.length) {
      this.close();
      return;
    }
    this.#next = this.rows.length;
    soundMgr.playEffect(E_AudioKey.GET_REWARD);
    this.list_item.refresh();
  }

  override onDispose(): void {
    for (const [itemId, count] of this.rows) fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, itemId, count);
  }

  #popUp(index: number): void {
    const node = this.#lines.reveal(index)?.node;
    if (!node) return;
    node.opacity = 0;
    node.setScale(1.5);
    tween(node).to(0.1, { opacity: 255, scaleX: 1, scaleY: 1 }).start();
  }
}
