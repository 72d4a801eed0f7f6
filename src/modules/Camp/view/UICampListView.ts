import { UI_CampListView } from '../../../auto/Camp/UI_CampListView';
import type { SCGuildInfo, SCGuildInfoList } from '../../../auto/messages';
import { bindUI, fm, LayerType, show } from '../../../framework';
import { playEntrance } from '../../Common/enterRows';
import { gather } from '../campfire';
import { E_CampCtrl } from '../E_Camp';
import type { UICampListItem } from './UICampListItem';

declare module '../../../framework' {
  interface Screens {
    UI_CampListView: UICampListView;
  }
}

const HEROES = [300, 301, 500];

/** Guilds to join, for players without one. */
@bindUI()
export class UICampListView extends UI_CampListView {
  override trayName = LayerType.full;
  camplist: readonly SCGuildInfo[] = [];
  /** All guilds, or the result of a search. */
  list: readonly SCGuildInfo[] = [];

  override onCreate(): void {
    const { campCtrl } = fm;
    this.list_camp.setVirtual();
    gather([this.who_1, this.who_2, this.who_3], HEROES);
    for (const event of [E_CampCtrl.JoinCamp, E_CampCtrl.CreateCamp]) this.onEmitter(campCtrl, event, this.enter);
    this.onEmitter(campCtrl, E_CampCtrl.CampList, this.showAll);
    this.onEmitter(campCtrl, E_CampCtrl.SearchCamp, this.showFound);
    campCtrl.CS_Guild_GetGuildList(0);
  }

  showAll({ GuildInfoList }: SCGuildInfoList): void {
    this.camplist = GuildInfoList;
    this.ctrl_empty.selectedIndex = GuildInfoList.length ? 0 : 1;
    this.#show(GuildInfoList);
  }

  showFound({ GuildInfoList }: SCGuildInfoList): void {
    if (!GuildInfoList.length) {
      fm.uiCtrl.showMsgTxt('没有找到相关营地');
      return;
    }
    this.ctrl_search.selectedIndex = 1;
    this.#show(GuildInfoList);
  }

  #show(guilds: readonly SCGuildInfo[]): void {
    this.list = guilds;
    this.list_camp.numItems = guilds.length;
    playEntrance(this.list_camp);
  }

  render_list_camp(index: number, row: UICampListItem): void {
    row.setUIData({ info: this.list[index] });
  }

  tap_btn_search(): void {
    const { text } = this.input_search;
    if (text) fm.campCtrl.CS_Guild_FindGuildInfo(text);
    else fm.uiCtrl.showMsgTxt('名称不能为空');
  }

  tap_btn_cancel_search(): void {
    this.ctrl_search.selectedIndex = 0;
    this.input_search.text = '';
    this.#show(this.camplist);
  }

  tap_btn_create(): void {
    show('UI_CampCreateDlg');
  }

  /** Opens the guild's screen after the player has joined. */
  enter(): void {
    show('UI_CampView');
    this.close();
  }
}
