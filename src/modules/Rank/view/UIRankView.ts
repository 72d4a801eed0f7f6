import { E_JumpType } from '../../../../content/enums';
import type { UI_BtnFoot } from '../../../auto/Common/UI_BtnFoot';
import { UI_RankView } from '../../../auto/Rank/UI_RankView';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { nameTab } from '../../Common/TabPages';
import { E_IslandRedKey } from '../../Island/E_IslandRedKey';
import { Board } from '../Board';
import { E_RankCtrl, E_RankType } from '../E_Rank';
import { RankTemplateTitleFactory } from '../rankTypes';

declare module '../../../framework' {
  interface Screens {
    UI_RankView: UIRankView;
  }
}

const TAB = 204;
const tabs = [E_RankType.Stage, E_RankType.TalentChallenge, E_RankType.PetChallenge] as const;

/** The leaderboards of the island. */
@bindUI(E_JumpType.FirstClearRank)
export class UIRankView extends UI_RankView {
  override trayName = LayerType.full;
  selectType: E_RankType = E_RankType.Stage;
  #board!: Board;

  override onCreate(): void {
    this.#board = new Board(this);
    this.onRedVisible(E_IslandRedKey.Rank, this.red_rank);
    this.onEmitter(fm.RankCtrl, E_RankCtrl.RankPage, this.refreshUI);
    this.list_tab.numItems = tabs.length;
    this.list_tab.selectedIndex = 0;
    this.#select(E_RankType.Stage);
  }

  refreshUI(): void {
    const { rankList, selfRank } = fm.RankCtrl;
    const key = String(this.selectType);
    const rows = rankList.get(key);
    if (rows) this.#board.show(this.selectType, rows, selfRank.get(key));
  }

  render_list_tab(index: number, tab: UI_BtnFoot): void {
    tab.width = TAB;
    nameTab(tab, RankTemplateTitleFactory[tabs[index] ?? E_RankType.Stage]);
  }

  click_list_tab(tab: KitObject): void {
    this.#select(tabs[this.list_tab.getItemIndex(tab)] ?? E_RankType.Stage);
  }

  #select(type: E_RankType): void {
    this.selectType = type;
    this.ctrl_type.selectedIndex = type;
    UI.setVar1(this.lbl_title, RankTemplateTitleFactory[type]);
    fm.RankCtrl.CS_RankPage(type);
  }

  tap_btn_reward(): void {
    show('UI_RankRewardDlg');
  }
}
