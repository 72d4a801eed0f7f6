import { UI_GetItemDlg } from '../../../auto/Common/UI_GetItemDlg';
import type { ItemBase } from '../../../auto/messages';
import { stopTweens, tween } from '../../../engine';
import { bindUI, DATE, fm, LayerType, soundMgr, UI } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { RewardLines } from '../RewardLines';
import type { UIComItem } from './UIComItem';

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
  /** When the last cell is there, in milliseconds of the server's clock. */
  #end = 0;

  override onCreate(): void {
    this.ani_show.play();
    this.#lines = new RewardLines(this.list_item);
  }

  override dataChanged(): void {
    const { items, itemBases = [], tip = '' } = this.uiData;
    this.rows = items ?? itemBases.map(({ ItemId, ItemCount }): Row => [ItemId, ItemCount, '']);
    this.#lines.show(this.rows.length);
    this.lbl_tip.visible = tip !== '';
    UI.setVar1(this.lbl_tip, tip);
    this.#end = DATE.now + 1000 * (START + STEP * this.rows.length);
    this.list_item.children.forEach((cell, index) => {
      this.#popIn(cell as UIComItem, index);
    });
  }

  render_list_item(index: number, cell: UIComItem): void {
    const [itemId, itemNum, param] = this.rows[index] as Row;
    cell.setUIData({ itemId, itemNum, param });
  }

  click_list_item(): void {
    this.close();
  }

  /** The first tap shows all that is still to come, the next one closes. */
  tap_btn_mask(): void {
    if (DATE.now > this.#end) {
      this.close();
      return;
    }
    this.#end = 0;
    soundMgr.playEffect(E_AudioKey.GET_REWARD);
    for (const { node } of this.list_item.children) {
      stopTweens(node);
      node.opacity = 255;
      node.setScale(1);
    }
  }

  override onDispose(): void {
    for (const [itemId, count] of this.rows) fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, itemId, count);
  }

  /** Only the picture moves: the cell has its full size and place from the beginning. */
  #popIn(cell: UIComItem, index: number): void {
    const { node } = cell;
    cell.setPivot(0.5, 0.5);
    node.opacity = 0;
    node.setScale(1.5);
    tween(node)
      .delay(START + STEP * index)
      .call(() => {
        soundMgr.playEffect(E_AudioKey.GET_REWARD);
        this.list_item.scrollToItem(index, true);
      })
      .to(0.1, { opacity: 255, scaleX: 1, scaleY: 1 })
      .start();
  }
}
