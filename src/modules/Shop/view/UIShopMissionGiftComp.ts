import { UI_ShopMissionGiftComp } from '../../../auto/Shop/UI_ShopMissionGiftComp';
import { bindUI, fm } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { GiftCard } from '../GiftCard';

/** The section with gifts for won stages. */
@bindUI()
export class UIShopMissionGiftComp extends UI_ShopMissionGiftComp {
  #card!: GiftCard;

  override onCreate(): void {
    this.#card = new GiftCard(this);
  }

  tap_btn_buy(): void {
    const { gift } = this.#card;
    if (gift) ItemUtil.checkItemListEnough(gift.Consume, () => fm.shopCtrl.CS_Trigger_GetLevelReward(gift.ShopId));
  }
}
