import { UI_Draw2WishItem } from '../../../auto/Draw2/UI_Draw2WishItem';
import { bindUI, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { coreOfShard } from '../coreOfShard';
import { UNKNOWN_QUALITY } from '../petDraw';

/** A core that the player can wish for. */
@bindUI()
export class UIDraw2WishItem extends UI_Draw2WishItem {
  /** `id`: item id of the core's shard; 0 for none. */
  declare uiData: { id: number; isUse: boolean };

  override dataChanged(): void {
    const { id, isUse } = this.uiData;
    this.ctrl_null.selectedIndex = id ? 1 : 0;
    if (!id) {
      this.ctrl_qual.selectedIndex = UNKNOWN_QUALITY;
      return;
    }
    const core = coreOfShard(id);
    if (!core) return;
    this.img_skill.url = RemoteUtil.getCorePetIcon(core.Id);
    this.ctrl_qual.selectedIndex = core.Quality;
    this.ctrl_attr.selectedIndex = core.Type;
    this.ctrl_use.selectedIndex = isUse ? 1 : 0;
    UI.setVar1(this.lbl_name, core.Name);
  }
}
