import { E_JumpType } from '../../../../content/enums';
import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_EquipDecomposeView } from '../../../auto/Equip/UI_EquipDecomposeView';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import type { KitButton, KitObject } from '../../../uikit';
import { LabelUtil } from '../../shared/LabelUtil';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { setting } from '../../shared/settings';
import { byRank } from '../byRank';
import { E_EquipCtrl } from '../E_Equip';
import type { UIEquipDecomposeItem } from './UIEquipDecomposeItem';

declare module '../../../framework' {
  interface Screens {
    UI_EquipDecomposeView: UIEquipDecomposeView;
  }
}

const [WHITE, YELLOW] = [0xffffff, 0xffc233];

const getStageName = (stage: number): string => (stage ? `${stage}阶${stage > 1 ? '以下' : ''}` : '无');
const getQualName = (quality: number): string => `${LabelUtil.getQualityName(quality)}${quality > 1 ? '以下' : ''}`;

/** Decomposes pieces that are not worn: chosen by hand, or all up to a stage and a quality. */
@bindUI(E_JumpType.EquipDismantle)
export class UIEquipDecomposeView extends UI_EquipDecomposeView {
  override trayName = LayerType.full;
  /** Highest stage and quality that the filters choose; 0 for none. */
  stageFilter = 0;
  qualityFilter = 0;
  list: { selected: boolean; info: UserEquip }[] = [];
  /** Items that the chosen pieces give back, with their amounts. */
  readonly returnItem = new Map<number, number>();

  override onCreate(): void {
    this.tile.url = RemoteUtil.getPng('/nopack/bg_tile');
    this.list_equip.setVirtual();
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipDecompose, () => this.refreshUI());
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipInfo, () => this.refreshUI(this.#chosen));
    this.refStageFilter();
    this.refQualityFilter();
    this.refreshUI();
  }

  get #chosen(): UserEquip[] {
    return this.list.filter(({ selected }) => selected).map(({ info }) => info);
  }

  /** The filters choose anew, unless pieces are given that stay chosen: after a lost connection all records are new. */
  refreshUI(kept?: readonly UserEquip[]): void {
    const { equipMap, curEquipMap } = fm.equipCtrl;
    const { stageFilter, qualityFilter } = this;
    const ids = kept && new Set(kept.map(({ Ulid }) => Ulid));
    const isChosen = ({ Ulid, ConfId }: UserEquip): boolean => {
      if (ids) return ids.has(Ulid);
      const row = Cfg.get('Equipment', ConfId);
      if (!row || (!stageFilter && !qualityFilter)) return false;
      return (!stageFilter || row.Stage <= stageFilter) && (!qualityFilter || row.Quality <= qualityFilter);
    };
    const spare = [...equipMap.values()].filter(({ Ulid }) => !curEquipMap.has(Ulid));
    this.list = byRank(spare).map((info) => ({ info, selected: isChosen(info) }));
    this.refreshList();
  }

  refreshList(): void {
    const { returnItem } = this;
    returnItem.clear();
    const add = (id = 0, count = 0): unknown => returnItem.set(id, (returnItem.get(id) ?? 0) + count);
    this.list_equip.numItems = this.list.length;
    for (const { info, selected } of this.list) {
      if (!selected) continue;
      const stage = Cfg.get('EquipStage', fm.equipCtrl.getStageId(info.ConfId) ?? 0);
      for (const [id, count] of stage?.ReturnItem ?? []) add(id, count);
      for (const { ItemId, ItemCount } of info.ReturnItems) add(ItemId, ItemCount);
    }
    const [first] = [...returnItem].sort(([a], [b]) => a - b);
    this.comp_item.visible = this.lbl_gain.visible = Boolean(first);
    if (first) this.comp_item.setUIData({ itemId: first[0], itemNum: first[1] });
  }

  render_list_equip(index: number, row: UIEquipDecomposeItem): void {
    const { info, selected } = this.list[index] ?? {};
    row.setUIData({ equipInfo: info, selected });
  }

  click_list_equip(row: KitObject): void {
    const entry = this.list[this.list_equip.getItemIndex(row)];
    if (!entry) return;
    this.ignoreTaps([row]);
    entry.selected = !entry.selected;
    this.refreshList();
  }

  // ---- filters ----

  change_ctrl_show_stage(): void {
    this.ignoreTaps([this.hide_stage]);
  }

  change_ctrl_show_qual(): void {
    this.ignoreTaps([this.hide_qual]);
  }

  refStageFilter(): void {
    this.list_stage.numItems = setting(E_GlobalConfigKey.EquipMaxStage) + 1;
    UI.setVar1(this.lbl_filter_stage, getStageName(this.stageFilter));
    this.ctrl_has_filter_stage.selectedIndex = this.stageFilter ? 1 : 0;
  }

  refQualityFilter(): void {
    this.list_qual.numItems = setting(E_GlobalConfigKey.MaxQuality) + 1;
    UI.setVar1(this.lbl_filter_qual, getQualName(this.qualityFilter));
    this.ctrl_has_filter_qual.selectedIndex = this.qualityFilter ? 1 : 0;
  }

  #renderChoice(entry: KitButton, name: string, chosen: boolean): void {
    entry.title = name;
    entry.icon = chosen ? RemoteUtil.getPackUrl('Common', 'ui_main_icon_tick') : '';
    if (entry.titleObject) entry.titleObject.color = chosen ? YELLOW : WHITE;
  }

  render_list_stage(index: number, entry: KitButton): void {
    this.#renderChoice(entry, getStageName(index), index === this.stageFilter);
  }

  render_list_qual(index: number, entry: KitButton): void {
    this.#renderChoice(entry, getQualName(index), index === this.qualityFilter);
  }

  click_list_stage(entry: KitObject): void {
    this.stageFilter = this.list_stage.getItemIndex(entry);
    this.ctrl_show_stage.selectedIndex = 0;
    this.refStageFilter();
    this.refreshUI();
  }

  click_list_qual(entry: KitObject): void {
    this.qualityFilter = this.list_qual.getItemIndex(entry);
    this.ctrl_show_qual.selectedIndex = 0;
    this.refQualityFilter();
    this.refreshUI();
  }

  tap_btn_decompose(): void {
    const equipList = this.#chosen;
    if (equipList.length) show('UI_EquipDecomposeConfirmDlg', { equipList });
    else fm.uiCtrl.showMsgTxt('请选择要分解的装备!');
  }
}
