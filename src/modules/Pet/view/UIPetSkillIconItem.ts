import type { CoreInfo } from '../../../auto/messages';
import { UI_PetSkillIconItem } from '../../../auto/Pet/UI_PetSkillIconItem';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { shortAmount } from '../../Common/shortAmount';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { R_CoreUpgradeRed } from '../petReds';

/** Width of the full bar, which shows the owned share of the price. */
const WIDTH = 120;

/** A core on the pet page. */
@bindUI()
export class UIPetSkillIconItem extends UI_PetSkillIconItem {
  declare uiData: { info: CoreInfo; coreId: number; up: boolean };

  override dataChanged(): void {
    const { info, coreId, up } = this.uiData;
    const cfg = Cfg.get('CoreBase', coreId);
    if (!cfg) return;
    this.img_skill.url = RemoteUtil.getCorePetIcon(coreId);
    this.ctrl_unlock.selectedIndex = info.Level > 0 ? 1 : 0;
    UI.setVar1(this.lbl_lv, info.Level);
    const [price] = info.Consume;
    if (price) {
      const owned = fm.itemCtrl.getItemNum(price.ItemId);
      const share = Math.min(1, owned / price.ItemCount);
      this.progress.width = WIDTH * share;
      this.progress.visible = share > 0;
      UI.setVars(this.lbl_progress, { v: shortAmount(owned), m: shortAmount(price.ItemCount) });
    }
    const payable = R_CoreUpgradeRed.hasRed(info);
    this.ctrl_max.selectedIndex = Cfg.get('CoreLevel', info.Level + 1, true) ? 0 : 1;
    this.ctrl_enough.selectedIndex = payable ? 1 : 0;
    this.red.visible = payable;
    UI.setVar1(this.lbl_name, cfg.Name);
    this.ctrl_qual.selectedIndex = cfg.Quality;
    this.ctrl_attr.selectedIndex = cfg.Type;
    this.ctrl_up.selectedIndex = up ? 1 : 0;
  }

  tap_btn_icon(): void {
    fm.coreCtrl.openCorePage(this.uiData.coreId);
  }
}
