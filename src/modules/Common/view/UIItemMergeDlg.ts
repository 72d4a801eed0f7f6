import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_ItemMergeDlg } from '../../../auto/Common/UI_ItemMergeDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';
import { setting } from '../../shared/settings';
import type { UIComItem } from './UIComItem';
import type { UIItemCountSlider } from './UIItemCountSlider';

declare module '../../../framework' {
  interface Screens {
    UI_ItemMergeDlg: UIItemMergeDlg;
  }
}

/** Merges fragments: shows the results and lets the player choose how many. */
@bindUI()
export class UIItemMergeDlg extends UI_ItemMergeDlg {
  /** `use`: the player can merge here. */
  declare uiData: { itemId: number; use?: boolean | number };
  declare counter: UIItemCountSlider;
  override trayName = LayerType.dlg;
  maxNum = 0;
  /** Fragments that one merge costs. */
  mergeNeed = 1;
  #results: readonly (readonly number[])[] = [];

  override onCreate(): void {
    this.PopUp();
    this.mergeNeed = setting(E_GlobalConfigKey.HeroFragmentMerge) || 1;
    UI.setVar1(this.lbl_need, this.mergeNeed);
  }

  override dataChanged(): void {
    const { itemId, use } = this.uiData;
    const row = Cfg.get('Item', itemId);
    if (!row) return;
    UI.setVar1(this.lbl_name1, row.Name);
    LabelUtil.setQuality(this.lbl_quality, row.Quality);
    this.ctrl_qual.selectedIndex = row.Quality;
    this.#results = Cfg.get('ItemOptional', row.OptionalId)?.Value ?? [];
    this.list_reward.numItems = this.#results.length;
    this.comp_equip1.setUIData({ itemId, noInfo: true });
    this.ctrl_use.selectedIndex = use ? 1 : 0;
    if (!use) return;
    const owned = fm.itemCtrl.getItemNum(itemId);
    this.maxNum = Math.floor(owned / this.mergeNeed);
    UI.setVar1(this.lbl_cnt, owned);
    this.counter.setUIData({ max: this.maxNum, min: 1 });
  }

  render_list_reward(index: number, cell: UIComItem): void {
    const [itemId, itemNum] = this.#results[index] ?? [];
    cell.setUIData({ itemId, itemNum });
  }

  tap_btn_merge(): void {
    const count = this.counter.getNum();
    if (count < 1) {
      fm.uiCtrl.showMsgTxt('请先选择合成数量');
      return;
    }
    fm.itemCtrl.CS_Item_Fragment(this.uiData.itemId, count);
    this.close();
  }
}
