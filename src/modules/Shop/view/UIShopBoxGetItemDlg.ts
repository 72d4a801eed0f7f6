import type { ItemBase } from '../../../auto/messages';
import { UI_ShopBoxGetItemDlg } from '../../../auto/Shop/UI_ShopBoxGetItemDlg';
import { stopTweens, tween } from '../../../engine';
import { bindUI, fm, LayerType, soundMgr, UI } from '../../../framework';
import { evenLine } from '../../Common/RewardLines';
import type { UIComItem } from '../../Common/view/UIComItem';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_AudioKey } from '../../shared/E_Common';
import { E_ShopCtrl } from '../E_Shop';
import { showBox } from '../showBox';

declare module '../../../framework' {
  interface Screens {
    UI_ShopBoxGetItemDlg: UIShopBoxGetItemDlg;
  }
}

type Row = readonly [itemId: number, count: number, param: string];

/** Seconds until the first cell lands, and between two of them. */
const START = 0.5;
const STEP = 0.08;

/** What was in the boxes, one thing after another; the next ones can be opened at once. */
@bindUI()
export class UIShopBoxGetItemDlg extends UI_ShopBoxGetItemDlg {
  /** `type` is 1 for the normal box, 2 for the advanced one. */
  declare uiData: { type: number; items?: readonly Row[]; itemBases?: ItemBase[]; tip?: string };
  override trayName = LayerType.dlg;
  rows: readonly Row[] = [];
  #time = 0;
  /** The next cell to land. */
  #next = 0;

  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ShopCtrl.ShopBoxClose, this.close);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, () => showBox(this));
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, () => showBox(this));
    this.ani_show.play();
    soundMgr.playEffect(E_AudioKey.ShopBox);
  }

  override dataChanged(): void {
    const { type, items, itemBases = [], tip = '' } = this.uiData;
    this.rows = items ?? itemBases.map(({ ItemId, ItemCount }): Row => [ItemId, ItemCount, '']);
    this.ctrl_type.selectedIndex = type - 1;
    showBox(this);
    this.#time = this.#next = 0;
    this.list_item.perLine = evenLine(this.rows.length);
    this.list_item.numItems = this.rows.length;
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
    while (this.#next < this.rows.length && this.#time >= START + STEP * this.#next) this.#land(this.#next++);
  }

  click_list_item(): void {
    this.close();
  }

  /** The first tap shows all that is still to come, the next one closes. */
  tap_btn_close2(): void {
    if (this.#next >= this.rows.length) {
      this.close();
      return;
    }
    this.#next = this.rows.length;
    soundMgr.playEffect(E_AudioKey.GET_REWARD);
    this.list_item.refresh();
  }

  tap_btn_one(): void {
    fm.shopCtrl.buyBox(this.ctrl_type.selectedIndex, 1);
  }

  tap_btn_ten(): void {
    fm.shopCtrl.buyBox(this.ctrl_type.selectedIndex, 10);
  }

  #land(index: number): void {
    const node = this.list_item.children[index]?.node;
    if (!node) return;
    soundMgr.playEffect(E_AudioKey.GET_REWARD);
    node.setScale(1.5);
    tween(node).to(0.1, { opacity: 255, scaleX: 1, scaleY: 1 }).start();
  }
}
