import type { ItemBase } from '../../../auto/messages';
import { UI_ShopBuyConfirmDlg2 } from '../../../auto/Shop/UI_ShopBuyConfirmDlg2';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { setPrice } from '../../Common/price';
import type { UIItemCountSlider } from '../../Common/view/UIItemCountSlider';
import { ItemUtil } from '../../Item/ItemUtil';

declare module '../../../framework' {
  interface Screens {
    UI_ShopBuyConfirmDlg2: UIShopBuyConfirmDlg2;
  }
}

/** Lets the player choose the number of pieces, and shows the total price. */
@bindUI()
export class UIShopBuyConfirmDlg2 extends UI_ShopBuyConfirmDlg2 {
  declare uiData: {
    /** `cost` and `reward` are those of one piece. */
    cost: ItemBase;
    reward: ItemBase;
    max: number;
    okCb?: (count: number) => void;
  };
  declare counter: UIItemCountSlider;
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { reward, max } = this.uiData;
    UI.setVar1(this.lbl_name, Cfg.get('Item', reward.ItemId)?.Name ?? '');
    this.counter.setUIData({ max: Math.max(1, max), min: 1, onSlide: (count) => this.refresh(count) });
    this.refresh(1);
  }

  refresh(count: number): void {
    const { reward, cost } = this.uiData;
    this.comp_item.setUIData({ itemId: reward.ItemId, itemNum: reward.ItemCount * count });
    setPrice(this.btn_buy, cost, count);
  }

  tap_btn_buy(): void {
    const { cost, okCb } = this.uiData;
    const count = this.counter.getNum();
    ItemUtil.checkItemListEnough(
      [cost],
      () => {
        okCb?.(count);
        this.close();
      },
      count,
    );
  }
}
