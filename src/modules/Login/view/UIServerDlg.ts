import { UI_ServerDlg } from '../../../auto/Login/UI_ServerDlg';
import type { UI_ServerGruopItem } from '../../../auto/Login/UI_ServerGruopItem';
import type { UI_ServerListItem } from '../../../auto/Login/UI_ServerListItem';
import type { ServerInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { fillRows } from '../../Common/enterRows';
import { E_ServerTag } from '../../shared/UserCtrl';
import { groupServers } from '../serverGroups';
import { type ServerGroup, ServerGroupType } from './UIServerGruopItem';

declare module '../../../framework' {
  interface Screens {
    UI_ServerDlg: UIServerDlg;
  }
}

/** Choice of a game server: the player's own ones, the recommended ones, then all in groups. */
@bindUI()
export class UIServerDlg extends UI_ServerDlg {
  override trayName = LayerType.dlg;
  #tabs: (ServerGroup & { servers: ServerInfo[] })[] = [];
  selectedGroup = 0;

  override onCreate(): void {
    this.PopUp();
    const { myServer, serverList, serverMap } = fm.userCtrl;
    const mine = myServer.flatMap((id) => serverMap.get(id) ?? []);
    const recommended = serverList.filter((server) => server.ServerTag === E_ServerTag.Recommended);
    this.#tabs = [
      { type: ServerGroupType.Mine, from: 0, to: 0, servers: mine },
      { type: ServerGroupType.Recommended, from: 0, to: 0, servers: recommended },
      ...groupServers(serverList).map((servers) => ({
        type: ServerGroupType.Group,
        from: servers[0]?.ServerId ?? 0,
        to: servers.at(-1)?.ServerId ?? 0,
        servers,
      })),
    ];
    this.#refresh();
  }

  render_list_group(index: number, cell: UI_ServerGruopItem): void {
    cell.setUIData({ ...this.#tabs[index], selected: index === this.selectedGroup });
  }

  render_list_server(index: number, cell: UI_ServerListItem): void {
    cell.setUIData({ serverInfo: this.list[index] });
  }

  click_list_group(cell: UI_ServerGruopItem): void {
    this.selectedGroup = this.list_group.getItemIndex(cell);
    this.#refresh();
  }

  click_list_server(cell: UI_ServerListItem): void {
    fm.userCtrl.selectServer((cell.uiData as { serverInfo: ServerInfo }).serverInfo);
    this.close();
  }

  get list(): ServerInfo[] {
    return this.#tabs[this.selectedGroup]?.servers ?? [];
  }

  #refresh(): void {
    this.list_group.numItems = this.#tabs.length;
    fillRows(this.list_server, this.list.length, this.selectedGroup);
    this.txt_none.visible = !this.list.length;
  }
}
