import { UI_AtkTalentItem } from '../../../auto/Hero/UI_AtkTalentItem';
import type { AtkTalentInfo, ItemBase } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { AttrUtil } from '../AttrUtil';
import type { UITalentDetailCostItem } from './UITalentDetailCostItem';

@bindUI()
export class UIAtkTalentItem extends UI_AtkTalentItem {
  declare uiData: { info: AtkTalentInfo; stage: number };
  consume: ItemBase[] = [];

  override dataChanged(): void {
    const { info, stage } = this.uiData;
    const { AttrbuteType, TalentLv, MaxLv, TalentAdd, CoseItem } = info;
    UI.setVar1(this.lbl_name, AttrUtil.getLemmaTypeName(AttrbuteType) ?? '');
    this.progress.fillAmount = MaxLv ? TalentLv / MaxLv : 0;
    UI.setVars(this.lbl_atk, { v: TalentAdd, add: Cfg.get('AtkTalentStage', stage)?.Value ?? 0 });
    this.consume = CoseItem;
    this.list_cost.numItems = CoseItem.length;
    this.ctrl_max.selectedIndex = TalentLv === MaxLv ? 1 : 0;
  }

  render_list_cost(index: number, cell: UITalentDetailCostItem): void {
    const cost = this.consume[index];
    if (cost) cell.setUIData({ itemId: cost.ItemId, cnt: cost.ItemCount });
  }

  tap_btn_unlock(): void {
    ItemUtil.checkItemListEnough(this.consume, () => fm.heroCtrl.CS_Talent_AtkUpgrade(this.uiData.info.TalentId));
  }
}
