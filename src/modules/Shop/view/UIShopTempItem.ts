import { E_BuyType } from '../../../../content/vocabulary';
import type { DragonShop } from '../../../auto/messages';
import { UI_ShopTempItem } from '../../../auto/Shop/UI_ShopTempItem';
import { bindUI, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';
import { isSoldOut, sell } from '../offerGoods';
import { showTerms } from '../showTerms';
import { type E_ShopType, type Stall, stalls } from '../stalls';

/** An entry of the dragon's or the guild's shop. */
@bindUI()
export class UIShopTempItem extends UI_ShopTempItem {
  declare uiData: { info: DragonShop; type: E_ShopType };

  override dataChanged(): void {
    const { info } = this.uiData;
    const row = this.#stall?.rowOf(info.ShopId);
    if (!row) return;
    UI.setVar1(this.lbl_name, row.Name);
    showItem(this.comp_item, info.Reward[0]);
    showTerms(this, info, row.BuyType);
    this.ctrl_limitType.selectedIndex = row.LimitType;
    this.red.visible = row.BuyType === E_BuyType.Free && !this.isSoldOut;
    if (row.BuyType === E_BuyType.Video) console.error('商店暂时不支持视频购买');
    UI.setVar1(this.lbl_unlock, this.#neededLevel);
    this.ctrl_unlock.selectedIndex = this.isOpen ? 1 : 0;
  }

  get isSoldOut(): boolean {
    return isSoldOut(this.uiData.info);
  }

  get isOpen(): boolean {
    return (this.#stall?.level?.() ?? Infinity) >= this.#neededLevel;
  }

  tap_btn_buy(): void {
    const { info } = this.uiData;
    if (this.isOpen) sell(info, (count) => this.#stall?.buy(info.ShopId, count));
  }

  tap_btn_free(): void {
    const type = this.ctrl_buy_type.selectedIndex;
    if (type === E_BuyType.Free) this.tap_btn_buy();
    else if (type === E_BuyType.Video && this.isSoldOut) fm.uiCtrl.showMsgTxt('视频观看次数不足');
  }

  get #stall(): Stall | undefined {
    return stalls[this.uiData.type];
  }

  get #neededLevel(): number {
    return this.#stall?.rowOf(this.uiData.info.ShopId)?.Condition[1] ?? 0;
  }
}
