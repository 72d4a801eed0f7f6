import { E_JumpType, E_MonsterType } from '../../../../content/enums';
import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_LibraryView } from '../../../auto/Island/UI_LibraryView';
import { bindUI, Cfg, fm, LayerType, type Row, UI } from '../../../framework';
import { E_MaterialKey } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_LibraryCtrl } from '../E_Island';
import type { UILibraryBossItem } from './UILibraryBossItem';
import type { UILibraryMinorItem } from './UILibraryMinorItem';
import type { UILibraryPageItem } from './UILibraryPageItem';

declare module '../../../framework' {
  interface Screens {
    UI_LibraryView: UILibraryView;
  }
}

type Entry = Row<'Pokedex'>;

/** Monster types in the order of the tabs. */
const TYPES = [E_MonsterType.Minor, E_MonsterType.Elite, E_MonsterType.Boss];
const MONSTERS_A_PAGE = 12;
const BOSSES_A_PAGE = 6;

const rewardWaits = ({ Id }: Entry): boolean => fm.libraryCtrl.stateOf(Id) === E_RewardStatus.Claimable;

/** The codex: all monsters of the game, in pages. */
@bindUI(E_JumpType.Pokedex)
export class UILibraryView extends UI_LibraryView {
  override trayName = LayerType.full;
  /** Monsters of each tab. */
  infos: Entry[][] = [];
  /** Monsters of the open tab. */
  list: Entry[] = [];
  pageIndex = 0;
  pageRed: boolean[] = [];
  /** Monsters whose cell has already played the animation of a claimable reward. */
  readonly #turned = new Set<number>();

  override onCreate(): void {
    const rows = Cfg.allArr('Pokedex');
    this.infos = TYPES.map((type) => rows.filter(({ Type }) => Type === type));
    this.onEmitter(fm.libraryCtrl, E_LibraryCtrl.LibraryInfo, this.refreshUI);
    this.onEmitter(fm.libraryCtrl, E_LibraryCtrl.LibraryReward, this.refreshUI);
    this.tile.customMaterialId = E_MaterialKey.UV_MOVE;
    this.tile.url = RemoteUtil.getPng('/nopack/ui_island_library_bg_texture');
    fm.libraryCtrl.CS_Island_Codex();
  }

  change_ctrl_page(): void {
    this.pageIndex = 0;
    this.refreshUI();
  }

  refreshUI(): void {
    this.list = this.infos[this.ctrl_page.selectedIndex] ?? [];
    for (const [tab, red] of [this.red_0, this.red_1, this.red_2].entries()) red.visible = this.infos[tab]?.some(rewardWaits) ?? false;
    this.refreshPageTab();
    this.refreshPage();
  }

  refreshPageTab(): void {
    const pages = Math.ceil(this.list.length / this.#pageSize);
    this.pageRed = Array.from({ length: pages }, (_, page) => this.#entries(page).some(rewardWaits));
    this.list_page.numItems = pages;
  }

  refreshPage(): void {
    const list = this.#showsBosses ? this.list_boss : this.list_monster;
    list.numItems = this.#entries(this.pageIndex).length;
  }

  get #showsBosses(): boolean {
    return TYPES[this.ctrl_page.selectedIndex] === E_MonsterType.Boss;
  }

  get #pageSize(): number {
    return this.#showsBosses ? BOSSES_A_PAGE : MONSTERS_A_PAGE;
  }

  #entries(page: number): Entry[] {
    return this.list.slice(page * this.#pageSize, (page + 1) * this.#pageSize);
  }

  render_list_page(index: number, cell: UILibraryPageItem): void {
    UI.setVar1(cell.lbl_page, index + 1);
    cell.ctrl_select.selectedIndex = index === this.pageIndex ? 1 : 0;
    cell.red.visible = this.pageRed[index] ?? false;
  }

  click_list_page(cell: UILibraryPageItem): void {
    this.pageIndex = this.list_page.getChildIndex(cell);
    this.refreshPageTab();
    this.refreshPage();
  }

  render_list_monster(index: number, cell: UILibraryMinorItem): void {
    const isElite = TYPES[this.ctrl_page.selectedIndex] === E_MonsterType.Elite;
    cell.setUIData({ cfg: this.#entries(this.pageIndex)[index], isElite });
    this.#turn(cell);
  }

  render_list_boss(index: number, cell: UILibraryBossItem): void {
    cell.setUIData({ cfg: this.#entries(this.pageIndex)[index] });
    this.#turn(cell);
  }

  #turn({ uiData: { cfg }, turn }: UILibraryMinorItem | UILibraryBossItem): void {
    if (!rewardWaits(cfg) || this.#turned.has(cfg.Id)) return;
    this.#turned.add(cfg.Id);
    turn.play();
  }
}
