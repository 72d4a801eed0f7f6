import { UI_ServerListItem } from '../../../auto/Login/UI_ServerListItem';
import type { ServerInfo } from '../../../auto/messages';
import { bindUI, UI } from '../../../framework';
import { serverState } from '../serverGroups';

@bindUI()
export class UIServerListItem extends UI_ServerListItem {
  declare uiData: { serverInfo: ServerInfo };

  override dataChanged(): void {
    const { serverInfo } = this.uiData;
    const { badge, opens } = serverState(serverInfo);
    UI.setVar1(this.lbl_name, serverInfo.ServerName || `${serverInfo.ServerId}服`);
    this.ctrl_state.selectedIndex = badge;
    this.ctrl_open.selectedIndex = opens ? 1 : 0;
    UI.setVar1(this.lbl_open, opens);
  }
}
