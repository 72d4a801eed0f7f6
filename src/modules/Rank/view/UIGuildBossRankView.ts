import { E_HelpGuideType } from '../../../../content/enums';
import type { UI_BtnFoot } from '../../../auto/Common/UI_BtnFoot';
import type { GuildRankDatas, SCGuildRankDataList } from '../../../auto/messages';
import { UI_GuildBossRankView } from '../../../auto/Rank/UI_GuildBossRankView';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { E_CampCtrl } from '../../Camp/E_Camp';
import { nameTab } from '../../Common/TabPages';
import { Board } from '../Board';
import { E_RankCtrl, E_RankType } from '../E_Rank';
import { RankTemplateTitleFactory } from '../rankTypes';

declare module '../../../framework' {
  interface Screens {
    UI_GuildBossRankView: UIGuildBossRankView;
  }
}

const { CampBossMember, CampBoss } = E_RankType;

/** Leaderboards of today's damage to the guild bosses, for players and for guilds. */
@bindUI()
export class UIGuildBossRankView extends UI_GuildBossRankView {
  override trayName = LayerType.full;
  readonly listTab = [CampBossMember, CampBoss] as const;
  selectedType: E_RankType = CampBossMember;
  #members!: Board;
  #guilds!: Board<GuildRankDatas>;

  override onCreate(): void {
    this.#members = new Board({
      rank_top1: this.self_top1,
      rank_top2: this.self_top2,
      rank_top3: this.self_top3,
      list_rank: this.list_self,
      rankSelfItem: this.selfItem,
      ctrl_empty: this.ctrl_empty,
    });
    this.#guilds = new Board<GuildRankDatas>(this);
    this.onEmitter(fm.campCtrl, E_CampCtrl.CampBossRank, this.showGuilds);
    this.onEmitter(fm.campCtrl, E_CampCtrl.QuitCamp, this.close);
    this.onEmitter(fm.RankCtrl, E_RankCtrl.RankPage, this.showMembers);
    this.list_tab.numItems = this.listTab.length;
    this.list_tab.selectedIndex = 0;
    this.#select(CampBossMember);
  }

  /** Ignores an answer if the other tab is open. This tab requests its board again when it opens. */
  showMembers(): void {
    const { rankList, selfRank } = fm.RankCtrl;
    const key = String(CampBossMember);
    const rows = rankList.get(key);
    if (rows && this.selectedType === CampBossMember) this.#members.show(CampBossMember, rows, selfRank.get(key));
  }

  showGuilds({ RankList, SelfRank }: SCGuildRankDataList): void {
    if (this.selectedType === CampBoss) this.#guilds.show(CampBoss, RankList, SelfRank);
  }

  render_list_tab(index: number, tab: UI_BtnFoot): void {
    nameTab(tab, RankTemplateTitleFactory[this.listTab[index] ?? CampBossMember]);
  }

  click_list_tab(tab: KitObject): void {
    this.#select(this.listTab[this.list_tab.getItemIndex(tab)] ?? CampBossMember);
  }

  #select(type: E_RankType): void {
    this.selectedType = type;
    this.ctrl_type.selectedIndex = type === CampBoss ? 1 : 0;
    UI.setVar1(this.lbl_title, RankTemplateTitleFactory[type]);
    if (type === CampBoss) fm.campCtrl.CS_Guild_BossRankPage();
    else fm.RankCtrl.CS_RankPage(type);
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.CampBoss });
  }
}
