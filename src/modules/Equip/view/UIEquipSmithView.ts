import { E_EquipType, E_JumpType } from '../../../../content/enums';
import { E_OpenId } from '../../../../content/vocabulary';
import { UI_EquipSmithView } from '../../../auto/Equip/UI_EquipSmithView';
import type { EquipUp, UserEquip } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { E_HeroRedKey } from '../../Hero/E_HeroRedKey';
import { E_ItemCtrl } from '../../Item/E_Item';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_StorageKey } from '../../shared/E_Common';
import { LabelUtil } from '../../shared/LabelUtil';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_UICtrl } from '../../shared/UICtrl';
import { showAttributes } from '../attributeRows';
import { E_EquipCtrl } from '../E_Equip';
import { SLOTS } from '../sockets';
import type { UIEquipSmithItem } from './UIEquipSmithItem';

declare module '../../../framework' {
  interface Screens {
    UI_EquipSmithView: UIEquipSmithView;
  }
}

enum Tab {
  Enhance,
  Promote,
}

/** The smith enhances slots, and promotes and refines the pieces in them. */
@bindUI(E_JumpType.Smith)
export class UIEquipSmithView extends UI_EquipSmithView {
  declare uiData: { selectedType?: number } | undefined;
  override trayName = LayerType.full;
  selectedType = 1;
  EquipPartUp: ReadonlyMap<number, EquipUp> = fm.equipCtrl.EquipPartUp;
  /** Worn pieces. The index is the slot − 1. */
  list: (UserEquip | undefined)[] = [];

  override onCreate(): void {
    const { equipCtrl, itemCtrl, uiCtrl } = fm;
    this.selectedType = this.uiData?.selectedType || 1;
    this.onEmitter(equipCtrl, E_EquipCtrl.EquipEnhance, this.#forged);
    this.onEmitter(equipCtrl, E_EquipCtrl.EquipPromote, this.#forged);
    this.onEmitter(equipCtrl, E_EquipCtrl.EquipUpgradeInfo, this.refreshData);
    this.onEmitter(itemCtrl, E_ItemCtrl.BagRefresh, this.refreshData);
    this.onEmitter(uiCtrl, E_UICtrl.SwitchHomePage, () => this.close());
    this.onRedVisible(E_HeroRedKey.SmithEnhance, this.tab_1.red);
    this.onRedVisible(E_HeroRedKey.SmithRefine, this.tab_2.red);
    this.refreshData();
    equipCtrl.CS_EquipUpgradeInfo();
    // The page was closed before the player had chosen between old and new attributes, which are paid for.
    const refined = equipCtrl.equipMap.get(fm.sdkCtrl.getStorage(E_StorageKey.OpenRefine));
    if (refined?.NewAttr.length) show('UI_EquipRefineDlg', { euipInfo: refined });
  }

  override dataChanged(): void {
    const slot = this.uiData?.selectedType || 1;
    if (slot === this.selectedType) return;
    this.selectedType = slot;
    this.refreshUI();
    fm.equipCtrl.CS_EquipUpgradeInfo();
  }

  #forged(): void {
    this.anim_hit.play();
    fm.equipCtrl.CS_EquipUpgradeInfo();
  }

  refreshData(): void {
    this.EquipPartUp = fm.equipCtrl.EquipPartUp;
    this.list = SLOTS.map((slot) => fm.equipCtrl.getWearingEquipInfo(slot));
    this.refreshUI();
  }

  refreshUI(): void {
    this.list_equip.numItems = this.list.length;
    const worn = this.list[this.selectedType - 1];
    const next = this.EquipPartUp.get(this.selectedType);
    // Hidden until the server has sent the next steps.
    this.qianghua.visible = this.shengpin.visible = Boolean(worn && next);
    this.equip_icon.visible = Boolean(worn);
    if (!worn) return;
    this.equip_icon.url = RemoteUtil.getItemIconFromGUI(worn.ConfId);
    this.ctrl_part.selectedIndex = this.selectedType;
    if (!next) return;
    this.comp_equip.setUIData({ equipInfo: worn, enhanceLv: 0 });
    this.#showEnhancing(worn, next);
    this.#showPromotion(worn, next);
  }

  #showEnhancing(worn: UserEquip, next: EquipUp): void {
    const { Level, Atk } = fm.equipCtrl.getEquipEnhanceLvById(worn.ConfId);
    UI.setVar1(this.lbl_lv, Level - 1);
    UI.setVar1(this.lbl_base, Atk);
    const isHighest = !Cfg.get('EquipEnhance', next.Level, true);
    this.ctrl_enhance_max.selectedIndex = isHighest ? 1 : 0;
    if (isHighest) return;
    UI.setVar1(this.lbl_next_lv, next.Level - 1);
    UI.setVar1(this.lbl_base2, next.Atk);
    this.list_cost.setUIData({ needs: next.StrengthCons });
  }

  #showPromotion(worn: UserEquip, next: EquipUp): void {
    const quality = Cfg.get('Equipment', worn.ConfId)?.Quality ?? 0;
    const nextStage = Cfg.get('EquipStage', (fm.equipCtrl.getStageId(worn.ConfId) ?? 0) + 1, true);
    const promoted = next.EquipNew?.ExtraAttr ?? [];
    this.ctrl_upgrad_max.selectedIndex = !nextStage && this.ctrl_type.selectedIndex === Tab.Promote ? 1 : 0;
    this.side_now.url = RemoteUtil.getPackUrl('Equip', `side-${quality}`);
    LabelUtil.setQuality(this.lbl_cur_qual, quality);
    UI.setVar1(this.lbl_cur_val, worn.Atk);
    this.cost_up.setUIData({ needs: next.UpgradeCons });
    this.cost_refine.setUIData({ needs: next.RefineCons });
    this.ctrl_attr_cnt.selectedIndex = Math.max(promoted.length, worn.ExtraAttr.length);
    showAttributes(this, worn.ExtraAttr, nextStage ? promoted : []);
    this.ctrl_can_refine.selectedIndex = worn.ExtraAttr.length ? 1 : 0;
    if (!nextStage) return;
    this.side_next.url = RemoteUtil.getPackUrl('Equip', `side-${nextStage.Quality}`);
    LabelUtil.setQuality(this.lbl_next_qual, nextStage.Quality);
    UI.setVar1(this.lbl_next_val, next.EquipNew?.Atk ?? 0);
  }

  // ---- tabs and slots ----

  tap_tab_2(): void {
    if (fm.SystemCtrl.isFunctionUnlock(E_OpenId.EquipQualityUp)) return;
    fm.uiCtrl.showMsgTxt(`通过关卡${Cfg.get('FunctionEnabled', E_OpenId.EquipQualityUp)?.UnlockStage}解锁`);
  }

  change_ctrl_type(): void {
    if (this.ctrl_type.selectedIndex === Tab.Promote && !fm.SystemCtrl.isFunctionUnlock(E_OpenId.EquipQualityUp))
      this.ctrl_type.selectedIndex = Tab.Enhance;
    else this.refreshUI();
  }

  render_list_equip(index: number, row: UIEquipSmithItem): void {
    row.setUIData({ equipInfo: this.list[index], selected: index === this.selectedType - 1, type: this.ctrl_type.selectedIndex });
  }

  click_list_equip(row: KitObject): void {
    this.selectedType = this.list_equip.getItemIndex(row) + 1;
    this.refreshUI();
  }

  // ---- enhancing, promoting, refining ----

  tap_btn_qianghua(): void {
    const next = this.EquipPartUp.get(this.selectedType);
    if (next && !this.ctrl_enhance_max.selectedIndex)
      ItemUtil.checkItemListEnough(next.StrengthCons, () => fm.equipCtrl.CS_EquipEnhance(this.ctrl_part.selectedIndex));
  }

  tap_btn_one_key(): void {
    fm.equipCtrl.CS_EquipEnhance(E_EquipType.ALL);
  }

  tap_btn_up(): void {
    const next = this.EquipPartUp.get(this.selectedType);
    const worn = this.list[this.selectedType - 1];
    if (next && worn) ItemUtil.checkItemListEnough(next.UpgradeCons, () => fm.equipCtrl.CS_EquipPromote(worn.Ulid));
  }

  tap_btn_refine(): void {
    const next = this.EquipPartUp.get(this.selectedType);
    const worn = this.list[this.selectedType - 1];
    if (next && worn && this.ctrl_can_refine.selectedIndex)
      ItemUtil.checkItemListEnough(next.RefineCons, () => fm.equipCtrl.CS_EquipRefine(worn.Ulid));
  }
}
