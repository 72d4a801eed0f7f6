import { UI_PetLibraryItem } from '../../../auto/Pet/UI_PetLibraryItem';
import { bindUI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';
import type { LibraryCore } from './UIPetLibraryDlg';
import type { UIPetLibraryItem2 } from './UIPetLibraryItem2';

/** The cores of one quality. */
@bindUI()
export class UIPetLibraryItem extends UI_PetLibraryItem {
  declare uiData: { list: LibraryCore[] };

  override dataChanged(): void {
    const { list } = this.uiData;
    const quality = list[0]?.cfg.Quality ?? 0;
    this.ctrl_qual.selectedIndex = quality;
    LabelUtil.setQuality(this.lbl_desc, quality);
    this.list_pet.numItems = list.length;
    this.height = this.list_pet.y + this.list_pet.height;
  }

  render_list_pet(index: number, cell: UIPetLibraryItem2): void {
    cell.setUIData(this.uiData.list[index] as LibraryCore);
  }
}
