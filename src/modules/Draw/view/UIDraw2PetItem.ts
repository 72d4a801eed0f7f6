import { UI_Draw2PetItem } from '../../../auto/Draw2/UI_Draw2PetItem';
import { bindUI, Cfg } from '../../../framework';
import { E_HelpId } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A core, or an item of the hero draw. */
@bindUI()
export class UIDraw2PetItem extends UI_Draw2PetItem {
  declare uiData: { Id: number; helpId: number };

  override dataChanged(): void {
    const { Id, helpId } = this.uiData;
    if (helpId === E_HelpId.Hero) {
      const item = Cfg.get('Item', Id);
      if (!item) return;
      this.img_skill.url = RemoteUtil.getItemIcon(Id);
      this.ctrl_qual.selectedIndex = item.Quality;
      return;
    }
    const core = Cfg.get('CoreBase', Id);
    if (!core) return;
    this.img_skill.url = RemoteUtil.getCorePetIcon(Id);
    this.ctrl_qual.selectedIndex = core.Quality;
    this.ctrl_attr.selectedIndex = core.Type;
  }
}
