import { UI_UmbrixItem } from '../../../auto/Hero/UI_UmbrixItem';
import type { SCUmbrixInfo } from '../../../auto/messages';
import { bindUI, Cfg } from '../../../framework';
import { wearState } from '../../Item/wearState';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { R_HeroUmbrixRed } from '../heroReds';

@bindUI()
export class UIUmbrixItem extends UI_UmbrixItem {
  declare uiData: { umbrixInfo: SCUmbrixInfo; selected: boolean };

  override dataChanged(): void {
    const { umbrixInfo, selected } = this.uiData;
    const row = Cfg.get('UmbrixCore', umbrixInfo.ConfId);
    if (!row) return;
    this.item_quality.setUIData({ quality: row.Quality });
    this.img_icon.url = RemoteUtil.getPackUrl('Common', row.Icon || String(row.Id));
    this.ctrl_select.selectedIndex = selected ? 1 : 0;
    this.ctrl_state.selectedIndex = wearState(umbrixInfo);
    this.list_star.setUIData({ star: umbrixInfo.Star, of: umbrixInfo.ConfId });
    this.red.visible = R_HeroUmbrixRed.canUpgrade(umbrixInfo);
  }
}
