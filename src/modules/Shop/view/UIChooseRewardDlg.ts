import { E_ItemType } from '../../../../content/enums';
import { UI_ChooseRewardDlg } from '../../../auto/Shop/UI_ChooseRewardDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import type { UIItemCountSlider } from '../../Common/view/UIItemCountSlider';
import type { UIRewardItem } from '../../Common/view/UIRewardItem';
import { ItemUtil } from '../../Item/ItemUtil';
import { LabelUtil } from '../../shared/LabelUtil';

declare module '../../../framework' {
  interface Screens {
    UI_ChooseRewardDlg: UIChooseRewardDlg;
  }
}

const NONE = -1;
const CHOSEN = 2;
/** Page of `ctrl_choose` for each type of box. */
const kinds: { readonly [type: number]: number } = { [E_ItemType.SelfSelectionBox]: 1, [E_ItemType.ChestBox]: 2 };

/** Shows the content of a box. In a choice box the player chooses one reward, and the number of boxes to open. */
@bindUI()
export class UIChooseRewardDlg extends UI_ChooseRewardDlg {
  /** `use`: the player can open boxes here. */
  declare uiData: { itemId: number; use?: boolean | number | undefined };
  declare counter: UIItemCountSlider;
  override trayName = LayerType.dlg;
  maxNum = 0;
  chooseIdx = NONE;
  #options: readonly (readonly number[])[] = [];

  override onCreate(): void {
    this.PopUp();
    this.list_reward.setVirtual();
  }

  override dataChanged(): void {
    const { itemId, use } = this.uiData;
    const row = Cfg.get('Item', itemId);
    if (!row) return;
    UI.setVar1(this.lbl_name1, row.Name);
    LabelUtil.setQuality(this.lbl_quality, row.Quality);
    this.comp_equip1.setUIData({ itemId, noInfo: true });
    this.ctrl_use.selectedIndex = use ? 1 : 0;
    if (use) {
      this.maxNum = fm.itemCtrl.getItemNum(itemId);
      UI.setVar1(this.lbl_cnt, this.maxNum);
      this.counter.setUIData({ max: this.maxNum, min: 1 });
    }
    this.ctrl_choose.selectedIndex = kinds[row.Type] ?? 0;
    this.ctrl_qual.selectedIndex = row.Quality;
    this.#options = Cfg.get('ItemOptional', row.OptionalId)?.Value ?? [];
    this.list_reward.numItems = this.#options.length;
  }

  render_list_reward(index: number, cell: UIRewardItem): void {
    const [itemId = 0, itemNum = 0] = this.#options[index] ?? [];
    cell.setUIData({ itemId, itemNum, state: index === this.chooseIdx ? CHOSEN : 0, noInfo: true });
    cell.through = true;
  }

  click_list_reward(cell: UIRewardItem): void {
    const index = this.list_reward.getItemIndex(cell);
    const canChoose = this.ctrl_choose.selectedIndex === 1 && this.uiData.use;
    if (!canChoose || index === this.chooseIdx) {
      ItemUtil.showItemInfo(cell.uiData.itemId, 0);
      return;
    }
    this.chooseIdx = index;
    this.list_reward.numItems = this.#options.length;
  }

  tap_btn_confirm(): void {
    if (this.chooseIdx === NONE) {
      fm.uiCtrl.showMsgTxt('请先选择您想要领取的道具');
      return;
    }
    const count = this.counter.getNum();
    if (!count) return;
    fm.itemCtrl.CS_Item_ChooseBox(this.uiData.itemId, this.chooseIdx, count);
    this.close();
  }
}
