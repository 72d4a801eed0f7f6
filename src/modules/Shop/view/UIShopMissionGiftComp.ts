import { UI_ShopMissionGiftComp } from '../../../auto/Shop/UI_ShopMissionGiftComp';
import { bindUI, fm } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { asGiftCard } from '../asGiftCard';

/** The section with gifts for won stages. */
@bindUI()
export class UIShopMissionGiftComp extends asGiftCard(UI_ShopMissionGiftComp) {
  tap_btn_buy(): void {
    const { gift } = this;
    if (gift) ItemUtil.checkItemListEnough(gift.Consume, () => fm.shopCtrl.CS_Trigger_GetLevelReward(gift.ShopId));
  }
}
