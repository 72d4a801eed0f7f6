import { E_RewardVideoReason } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_ActFlipShop } from '../../../auto/ActFlip/UI_ActFlipShop';
import type { ActivityInfo, FlipCardGift } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_MaterialKey } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { E_ActFlipCtrl } from '../E_ActFlip';
import type { UIActFlipShopItem } from './UIActFlipShopItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActFlipShop: UIActFlipShop;
  }
}

/** Gifts with tickets: free, for a video, for diamonds, for money. */
@bindUI()
export class UIActFlipShop extends UI_ActFlipShop {
  declare uiData: { actInfo: ActivityInfo };
  list: readonly FlipCardGift[] = [];

  override onCreate(): void {
    const { actFlipCtrl, sdkCtrl, rechargeCtrl } = fm;
    this.tile.customMaterialId = E_MaterialKey.UV_MOVE;
    this.tile.url = RemoteUtil.getPng('/nopack/bg_tile');
    this.topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.Gold] });
    this.onEmitter(actFlipCtrl, E_ActFlipCtrl.FlipShopPage, this.onFlipShopPage);
    this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, this.onGetRewardVideo);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.reqShopPage);
    this.reqShopPage();
  }

  reqShopPage(): void {
    fm.actFlipCtrl.CS_FlipCard_ShopPage(this.uiData.actInfo.ActivityId);
  }

  onFlipShopPage(): void {
    this.list = fm.actFlipCtrl.actFlipShop.get(this.uiData.actInfo.ActivityId) ?? [];
    this.refreshUI();
  }

  onGetRewardVideo(reason: number): void {
    if (reason === E_RewardVideoReason.FlipCardReward) this.reqShopPage();
  }

  refreshUI(): void {
    this.list_material.numItems = this.list.length;
    this.timeCD.setUIData({ endTime: this.uiData.actInfo.EndTime * MILLIS });
  }

  render_list_material(index: number, gift: UIActFlipShopItem): void {
    gift.setUIData({ info: this.list[index], actId: this.uiData.actInfo.ActivityId });
  }
}
