import { UI_Draw2ExplainItem } from '../../../auto/Draw2/UI_Draw2ExplainItem';
import { bindUI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';
import type { UIDraw2PetItem } from './UIDraw2PetItem';

/** Space below the pictures. */
const MARGIN = 14;

/** A line of the odds, with pictures of the items that it covers. */
@bindUI()
export class UIDraw2ExplainItem extends UI_Draw2ExplainItem {
  declare uiData: { Quality: number; desc: string; percent: number; cores: readonly number[]; helpId: number };

  override dataChanged(): void {
    const { Quality, desc, percent, cores } = this.uiData;
    LabelUtil.setQualityLabel(this.lbl_desc, desc, Quality);
    LabelUtil.setQualityLabel(this.lbl_perc, percent / 100, Quality);
    const { list_pet } = this;
    list_pet.numItems = cores.length;
    this.height = cores.length ? list_pet.y + list_pet.height + MARGIN : list_pet.y;
  }

  render_list_pet(index: number, cell: UIDraw2PetItem): void {
    cell.setUIData({ Id: this.uiData.cores[index], helpId: this.uiData.helpId });
  }
}
