import { E_RewardVideoReason } from '../../../../content/enums';
import { UI_ShopView } from '../../../auto/Shop/UI_ShopView';
import { bindUI, fm } from '../../../framework';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { E_ShopCtrl } from '../E_Shop';
import { type E_ShopPos, openSections, sectionAt } from '../sections';

/** Number of sections that can be in view when the page opens. */
const IN_SIGHT = 3;

/** The sections of the shop, one below the other. */
@bindUI()
export class UIShopView extends UI_ShopView {
  declare uiData: { pos: E_ShopPos };
  shopList: ReturnType<typeof openSections> = [];

  override onCreate(): void {
    const { itemCtrl, rechargeCtrl, sdkCtrl, shopCtrl } = fm;
    shopCtrl.CS_Shop_Page();
    this.onEmitter(itemCtrl, E_ShopCtrl.ShopBoxOpen, () => shopCtrl.CS_Shop_Page());
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, () => shopCtrl.CS_Shop_Page());
    this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, (type: number) => {
      if (type === E_RewardVideoReason.ShopGold) shopCtrl.CS_Shop_Page();
    });
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.PayOpen, this.#refreshSections);
    this.#refreshSections();
  }

  #refreshSections(): void {
    this.ctrl_pay_open.selectedIndex = fm.rechargeCtrl.payOpen ? 1 : 0;
    this.shopList = openSections();
    this.#build(Math.max(IN_SIGHT, this.list_shop.numItems));
  }

  /** Adds one more section in each frame, so that the page opens quickly. */
  override onUpdate(): void {
    const { numItems } = this.list_shop;
    if (numItems < this.shopList.length) this.#build(numItems + 1);
  }

  /** Scrolls to the section in `uiData.pos`. */
  override dataChanged(): void {
    this.#build(this.shopList.length);
    const index = this.shopList.findIndex(({ type }) => type === sectionAt[this.uiData.pos]);
    const section = this.list_shop.children[index];
    if (section) this.scroller?.moveTo(0, section.y);
  }

  provider_list_shop(index: number): string {
    return this.shopList[index]?.component.getURL() ?? '';
  }

  #build(sections: number): void {
    this.list_shop.numItems = Math.min(sections, this.shopList.length);
    const last = this.list_shop.children.at(-1);
    const height = last ? last.y + last.height : 0;
    this.list_shop.height = height;
    this.scroller?.setContentSize(this.width, height);
  }
}
