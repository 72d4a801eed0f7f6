import { E_GlobalConfigKey, E_ItemId } from '../../../../content/vocabulary';
import type { CoreInfo } from '../../../auto/messages';
import { UI_PetView } from '../../../auto/Pet/UI_PetView';
import { bindUI, Cfg, fm, type Row, show, UI } from '../../../framework';
import { enterRows, fadeCells } from '../../Common/enterRows';
import { E_CoreCtrl } from '../../Core/E_Core';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_HelpId } from '../../shared/E_Common';
import { E_UserCtrl } from '../../shared/E_User';
import { setting } from '../../shared/settings';
import { E_PetCtrl } from '../E_Pet';
import { E_PetRedKey } from '../E_PetRedKey';
import type { UIPetSkillIconItem } from './UIPetSkillIconItem';
import type { UIPetViewItem } from './UIPetViewItem';

/** All cores, and the line-up for battles. */
@bindUI()
export class UIPetView extends UI_PetView {
  list: CoreInfo[] = [];
  listTeam: readonly number[] = [];

  override onCreate(): void {
    const { coreCtrl, itemCtrl, petCtrl, userCtrl } = fm;
    this.topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    this.list_skill.setVirtual();
    for (const event of [E_CoreCtrl.CoreList, E_CoreCtrl.CoreTaemChange, E_CoreCtrl.CoreUpgrade] as const)
      this.onEmitter(coreCtrl, event, this.refreshUI);
    this.onEmitter(itemCtrl, E_ItemCtrl.BagRefresh, this.refreshUI);
    this.onEmitter(petCtrl, E_PetCtrl.PetInfo, this.refreshUI);
    this.onEmitter(userCtrl, E_UserCtrl.LevelChange, () => this.refreshUI());
    this.onRedVisible(E_PetRedKey.Pet_Library_Get, this.red_library);
    this.onRedVisible(E_PetRedKey.Pet_Switch, this.red_switch);
    coreCtrl.CS_CorePage();
    // The pets are needed for the red dot of their button.
    petCtrl.CS_PetPage();
  }

  refreshUI(): void {
    const { coreMap, coreTeam, totalCritDame } = fm.coreCtrl;
    if (!coreMap.size) return;
    UI.setVar1(this.lbl_add, totalCritDame / 100);
    const cards = [...coreMap.values()].flatMap((info) => {
      const cfg = Cfg.get('CoreBase', info.CoreId);
      return cfg && !cfg.Hide ? { info, cfg, rank: rankOf(info, cfg, coreTeam) } : [];
    });
    cards.sort((a, b) => a.rank.reduce((order, value, i) => order || value - (b.rank[i] ?? 0), 0));
    this.list = cards.map(({ info }) => info);
    enterRows(this.list_skill, this.list.length, undefined, fadeCells);
    this.refreshTeam();
  }

  refreshTeam(): void {
    this.listTeam = fm.coreCtrl.coreTeam;
    this.list_team.numItems = setting(E_GlobalConfigKey.CoreTeamMaxLength);
  }

  render_list_skill(index: number, card: UIPetSkillIconItem): void {
    const info = this.list[index] as CoreInfo;
    card.setUIData({ info, coreId: info.CoreId, up: fm.coreCtrl.coreTeam.includes(info.CoreId) });
  }

  render_list_team(index: number, cell: UIPetViewItem): void {
    cell.setUIData({ info: fm.coreCtrl.getCoreInfo(this.listTeam[index] ?? 0), index });
  }

  click_list_team({ uiData, ctrl_unlock }: UIPetViewItem): void {
    if (uiData.info) fm.coreCtrl.openCorePage(uiData.info.CoreId);
    else if (!ctrl_unlock.selectedIndex) this.tap_btn_team_change();
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpId.TeamEdit });
  }

  tap_btn_pet(): void {
    show('UI_PetListView');
  }

  tap_btn_team_change(): void {
    show('UI_CoreTeamChangeDlg');
  }

  tap_btn_library(): void {
    show('UI_PetLibraryDlg', { list: this.list });
  }
}

/** Sort keys of a core: line-up first, then owned ones, then higher qualities. */
const rankOf = ({ CoreId, Level }: CoreInfo, { Quality, Sort }: Row<'CoreBase'>, team: readonly number[]): number[] => [
  team.includes(CoreId) ? 0 : 1,
  Level > 0 ? 0 : 1,
  -Quality,
  Sort,
  CoreId,
];
