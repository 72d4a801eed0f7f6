import { UI_ShopRandomExplainItem } from '../../../auto/Shop/UI_ShopRandomExplainItem';
import { bindUI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';

/** A reward with its odds. */
@bindUI()
export class UIShopRandomExplainItem extends UI_ShopRandomExplainItem {
  /** `percent` in 1/10000. */
  declare uiData: { Quality: number; desc: string; percent: number };

  override dataChanged(): void {
    const { Quality, desc, percent } = this.uiData;
    LabelUtil.setQualityLabel(this.lbl_desc, desc, Quality);
    LabelUtil.setQualityLabel(this.lbl_perc, percent / 100, Quality);
  }
}
