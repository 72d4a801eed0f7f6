import { E_EquipType, E_ItemType } from '../../../../content/enums';
import { E_ItemId, E_OpenId } from '../../../../content/vocabulary';
import { UI_EquipView2 } from '../../../auto/Equip/UI_EquipView2';
import type { UserEquip } from '../../../auto/messages';
import { Global } from '../../../boot/Global';
import { bindUI, Cfg, fm, log, show, UI } from '../../../framework';
import type { KitObject } from '../../../uikit';
import type { UIHeroSpineComp } from '../../Common/view/UIHeroSpineComp';
import { E_HeroCtrl } from '../../Hero/E_Hero';
import { E_HeroRedKey } from '../../Hero/E_HeroRedKey';
import { E_UmbrixCtrl } from '../../Hero/E_Umbrix';
import { E_ItemCtrl } from '../../Item/E_Item';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_CompClickType, E_MaterialKey } from '../../shared/E_Common';
import { E_GameCtrl } from '../../shared/E_Game';
import { E_UserCtrl } from '../../shared/E_User';
import { figureOf, heroFigure } from '../../shared/figureOf';
import { MathUtil } from '../../shared/MathUtil';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { RollingNumber } from '../../shared/RollingNumber';
import { byRank } from '../byRank';
import { E_EquipCtrl } from '../E_Equip';
import { GemTab } from '../GemTab';
import type { UIActiveCoreItem } from './UIActiveCoreItem';
import type { UIGemAttrInfo2 } from './UIGemAttrInfo2';

enum Tab {
  Gems,
  Equipment,
  Materials,
}

const MATERIALS: readonly number[] = [E_ItemType.GeneralItem, E_ItemType.HeroFragment, E_ItemType.SelfSelectionBox, E_ItemType.Fragment];
const FILTERS = ['全部', '帽子', '上衣', '项链', '手套', '戒指', '鞋子'];
/** Scale of the hero on the shortest screen, and how much it grows with each unit of height. */
const [HERO, GROWTH] = [0.69, 0.0009];
const SHORTEST = 1304;

/** The equipment page: the hero with the worn pieces, and the bag with gems, equipment and materials. */
@bindUI()
export class UIEquipView2 extends UI_EquipView2 {
  declare uiData: { tab?: number };
  declare spine: UIHeroSpineComp;
  readonly gems = new GemTab(this);
  isEquipEmpty = false;
  /** False while the buttons are set to the active preset, so that this does not switch presets. */
  wearInit = false;
  /** The preset whose sockets are shown. */
  #preset = 0;
  #atk!: RollingNumber;
  #hp!: RollingNumber;

  override onCreate(): void {
    const { equipCtrl, itemCtrl, heroCtrl, userCtrl, umbrixCtrl, GameCtrl } = fm;
    this.show_anim.play();
    equipCtrl.openEquipView();
    this.tile.customMaterialId = E_MaterialKey.UV_MOVE;
    this.tile.url = RemoteUtil.getPng('/nopack/bg_tile');
    this.topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    this.#atk = new RollingNumber((value) => UI.setVar1(this.lbl_atk, MathUtil.numberFormat(value)));
    this.#hp = new RollingNumber((value) => UI.setVar1(this.lbl_hp, MathUtil.numberFormat(value)));
    this.#atk.value = userCtrl.Atk ?? 0;
    this.#hp.value = userCtrl.Hp ?? 0;
    this.#bindReds();
    for (const [i, cell] of this.#slots.entries()) cell.onClick(() => this.tap_equip(i + 1));

    this.onEmitter(equipCtrl, E_EquipCtrl.GemRefine, (answer) => this.gems.gemRefine(answer));
    for (const event of [E_EquipCtrl.EquipDecompose, E_EquipCtrl.EquipEnhance, E_EquipCtrl.EquipPromote] as const)
      this.onEmitter(equipCtrl, event, () => this.refreshEquip());
    this.onEmitter(equipCtrl, E_EquipCtrl.EquipChange, this.refreshEquip);
    this.onEmitter(equipCtrl, E_EquipCtrl.EquipPreset, this.resetPreset);
    this.onEmitter(equipCtrl, E_EquipCtrl.GemChange, () => this.gems.changed());
    this.onEmitter(itemCtrl, E_ItemCtrl.BagRefresh, this.refreshMaterial);
    this.onEmitter(heroCtrl, E_HeroCtrl.HeroInfo, this.refreshUI);
    this.onEmitter(userCtrl, E_UserCtrl.AtkOrHpChange, this.refreshAtk);
    this.onEmitter(userCtrl, E_UserCtrl.MainSceneInfo, this.resetPreset);
    this.onEmitter(umbrixCtrl, E_UmbrixCtrl.UmbrixWear, this.refreshUmbrix);
    this.onEmitter(GameCtrl, E_GameCtrl.NewMissionComplete, this.refreshWear);

    this.resetPreset();
    if (this.gems.isGemEmpty) this.ctrl_list.selectedIndex = this.isEquipEmpty ? Tab.Materials : Tab.Equipment;
    if (Global.config.USE_DEBUG_LOGIN) this.btn_umbrix.visible = true;
  }

  /** The hero is larger on high screens. */
  override fit(): void {
    this.spine.setScale(HERO + Math.max(0, this.height - SHORTEST) * GROWTH);
  }

  override dataChanged(): void {
    if (this.uiData.tab === 1) this.ctrl_list.selectedIndex = Tab.Equipment;
  }

  #bindReds(): void {
    const dots: [E_HeroRedKey, KitObject][] = [
      [E_HeroRedKey.Talent, this.red_talent],
      [E_HeroRedKey.SmithEnhance, this.red_enhance],
      [E_HeroRedKey.Umbrix, this.red_umbrix],
      [E_HeroRedKey.GemOneKeyMerge, this.red_one_key],
      [E_HeroRedKey.Upgrade, this.red_hero],
      [E_HeroRedKey.BetterGem, this.btn_tab_0.red],
      [E_HeroRedKey.BetterEquip, this.btn_tab_1.red],
      [E_HeroRedKey.MaterialUse, this.btn_tab_2.red],
    ];
    if (fm.SystemCtrl.isFunctionUnlock(E_OpenId.Smith)) dots.push([E_HeroRedKey.Smith, this.red_smith]);
    for (const [key, dot] of dots) this.onRedVisible(key, dot);
  }

  /** Cells of the worn pieces, by slot. */
  get #slots() {
    const { comp_wear_equip_1, comp_wear_equip_2, comp_wear_equip_3, comp_wear_equip_4, comp_wear_equip_5, comp_wear_equip_6 } = this;
    return [comp_wear_equip_1, comp_wear_equip_2, comp_wear_equip_3, comp_wear_equip_4, comp_wear_equip_5, comp_wear_equip_6];
  }

  // ---- refreshing ----

  refreshUI(): void {
    this.refreshHero();
    this.refreshUmbrix();
    this.gems.refreshGem();
    this.refreshEquip();
    this.refreshMaterial();
    this.refreshAtk();
    this.btn_suit_attr.visible = this.equip_set.visible = fm.SystemCtrl.isFunctionUnlock(E_OpenId.EquipFall);
  }

  refreshHero(): void {
    this.spine.setUIData({ key: heroFigure(fm.heroCtrl.useHeroId) });
  }

  refreshUmbrix(): void {
    const weapon = Cfg.get('UmbrixCore', fm.umbrixCtrl.getWearUmbrixId());
    this.sp_umbrix.setUIData({ key: figureOf(weapon?.Spine), anim: 'idle' });
  }

  /** With `isChange` (a piece was put on) the hero cheers. */
  refreshEquip(isChange = false): void {
    const { equipMap, curEquipMap } = fm.equipCtrl;
    const filter = this.ctrl_filter.selectedIndex;
    const isShown = ({ Ulid, ConfId }: UserEquip): boolean =>
      !curEquipMap.has(Ulid) && (!filter || Cfg.get('Equipment', ConfId)?.Type === filter);
    const items = byRank([...equipMap.values()].filter(isShown));
    const customCallBack = (index: number): void => {
      const equipInfo = items[index];
      if (!equipInfo) return;
      fm.equipCtrl.seeEquip(equipInfo.Ulid);
      show('UI_EquipInfoDlg1', { equipInfo });
      this.refreshEquip();
    };
    this.list_equip.setUIData({ items, clickType: E_CompClickType.CustomFunc, customCallBack });
    this.isEquipEmpty = !items.length;
    this.refreshWear();
    if (isChange) this.spine.playSelect();
  }

  refreshWear(): void {
    for (const [i, cell] of this.#slots.entries()) cell.setUIData({ equipInfo: fm.equipCtrl.getWearingEquipInfo(i + 1) });
  }

  refreshMaterial(): void {
    const typeOf = (id: number): number | undefined => Cfg.get('Item', id, true)?.Type;
    const isBox = (id: number): boolean => typeOf(id) === E_ItemType.SelfSelectionBox;
    // Boxes stand first, so that their red dots are in sight.
    const items = [...fm.itemCtrl.itemMap]
      .filter(([id]) => MATERIALS.includes(typeOf(id) ?? 0))
      .sort(([a], [b]) => Number(isBox(b)) - Number(isBox(a)) || a - b);
    this.list_material.setUIData({
      items,
      align_left: true,
      noInfo: true,
      clickType: E_CompClickType.CustomFunc,
      customCallBack: (index: number) => {
        const item = items[index];
        if (item) ItemUtil.showItemInfo(...item, true);
      },
      redFunc: isBox,
    });
  }

  refreshAtk(): void {
    this.#atk.roll(fm.userCtrl.Atk ?? 0);
    this.#hp.roll(fm.userCtrl.Hp ?? 0);
  }

  // ---- presets and filter ----

  resetPreset(): void {
    this.wearInit = false;
    this.ctrl_wear.selectedIndex = fm.equipCtrl.presetId - 1;
    this.wearInit = true;
    // The snapshot after a lost connection mostly has the same one. Then the chosen gem stays in the panel.
    if (this.#preset !== fm.equipCtrl.presetId) this.gems.presetChanged();
    this.#preset = fm.equipCtrl.presetId;
    this.refreshUI();
  }

  change_ctrl_wear(): void {
    if (this.wearInit) fm.equipCtrl.CS_EquipSwitchPreset(this.ctrl_wear.selectedIndex + 1);
  }

  /** A hasty second tap would close the list of filters again. */
  change_ctrl_show_filter(): void {
    this.ignoreTaps([this.btn_filter_close]);
  }

  change_ctrl_filter(): void {
    const filter = this.ctrl_filter.selectedIndex;
    this.ctrl_show_filter.selectedIndex = 0;
    this.btn_filter.title = FILTERS[filter] ?? '';
    this.btn_filter.ctrl_color.selectedIndex = filter ? 3 : 1;
    // With another filter the chosen gem has another index or is hidden.
    this.gems.gemIdx = -1;
    this.refreshUI();
    for (const list of [this.list_gem.list_gem, this.list_equip.list_equip]) list.scroller?.moveTo(0, 0);
  }

  change_ctrl_list(): void {
    this.gems.close();
  }

  // ---- jumps to other screens ----

  tap_btn_hero(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.ChangeHero, () => show('UI_HeroListView'));
  }

  tap_btn_talent(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Talent, () => show('UI_TalentView2'));
  }

  tap_btn_smith(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Smith, () => show('UI_EquipSmithView'));
  }

  tap_btn_umbrix(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Umbrix, () => show('UI_UmbrixView'));
  }

  tap_btn_gem_attr(): void {
    show('UI_GemTotalAttrDlg');
  }

  tap_btn_decompose(): void {
    show('UI_EquipDecomposeView');
  }

  tap_btn_pet(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Pet, () => show('UI_PetListView'));
  }

  tap_btn_suit_attr(): void {
    show('UI_EquipSuitAttrDlg');
  }

  tap_btn_one_key_enh(): void {
    // The new prices update the red dot.
    fm.equipCtrl.CS_EquipEnhance(E_EquipType.ALL, () => fm.equipCtrl.CS_EquipUpgradeInfo());
  }

  tap_btn_spine(): void {
    log('=== 点击spine ===');
    this.spine.playRandAnim();
  }

  tap_btn_tab_1(): void {
    fm.equipCtrl.clearNewEquips();
    fm.equipCtrl.emit(E_EquipCtrl.SeeEquip);
  }

  tap_equip(slot: number): void {
    const equipInfo = fm.equipCtrl.getWearingEquipInfo(slot);
    if (equipInfo) show('UI_EquipInfoDlg2', { equipInfo });
  }

  // ---- gems ----

  tap_btn_one_key(): void {
    this.gems.merge();
  }

  tap_btn_close2(): void {
    this.gems.close();
  }

  /** A tap in the gap between gems closes the panel. */
  tap_list_gem(): void {
    this.gems.close();
  }

  tap_btn_wear(): void {
    this.gems.wear();
  }

  tap_btn_wear2(): void {
    this.gems.wear();
  }

  tap_btn_unwear(): void {
    this.gems.unwear();
  }

  tap_btn_unwear2(): void {
    this.gems.unwear();
  }

  tap_btn_lock(): void {
    this.gems.lock();
  }

  tap_btn_refine(): void {
    this.gems.refine();
  }

  change_ctrl_statu(): void {
    this.gems.showSockets();
  }

  render_list_gem_attr(index: number, cell: UIGemAttrInfo2): void {
    this.gems.renderSocket(index, cell);
  }

  click_list_gem_attr(cell: KitObject): void {
    this.gems.tapSocket(this.list_gem_attr.getItemIndex(cell));
  }

  render_list_core(index: number, cell: UIActiveCoreItem): void {
    cell.setUIData({ coreId: this.gems.coreList[index] });
  }
}
