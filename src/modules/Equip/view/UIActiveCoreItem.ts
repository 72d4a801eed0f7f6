import { UI_ActiveCoreItem } from '../../../auto/Equip/UI_ActiveCoreItem';
import { bindUI, show } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A core that a gem strengthens. A tap describes the core. */
@bindUI()
export class UIActiveCoreItem extends UI_ActiveCoreItem {
  declare uiData: { coreId: number };

  override dataChanged(): void {
    this.icon_gem.url = RemoteUtil.getCoreBaseIcon(this.uiData.coreId);
  }

  tap_btn_show(): void {
    show('UI_ActiveCoreDlg', { coreId: this.uiData.coreId, pos: this.localToGlobal() });
  }
}
