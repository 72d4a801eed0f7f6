import { E_JumpType } from '../../../../content/enums';
import type { SCPetInfo } from '../../../auto/messages';
import { UI_PetListView } from '../../../auto/Pet/UI_PetListView';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { showCost } from '../../Common/cost';
import { showFigure } from '../../Common/showFigure';
import { AttrUtil } from '../../Hero/AttrUtil';
import { E_ItemCtrl } from '../../Item/E_Item';
import { ItemUtil } from '../../Item/ItemUtil';
import { wearState } from '../../Item/wearState';
import { E_TipsEffect } from '../../System/E_System';
import { AnimUtil } from '../../shared/AnimUtil';
import { E_UserCtrl } from '../../shared/E_User';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_PetCtrl } from '../E_Pet';
import { E_PetRedKey } from '../E_PetRedKey';
import { R_PetUpgradeRed } from '../petReds';
import { petSkillText } from '../petSkillText';
import type { UIPetListItem2 } from './UIPetListItem2';
import type { UIPetSkillDetailItem } from './UIPetSkillDetailItem';
import type { UIPetSkillDetailItem2 } from './UIPetSkillDetailItem2';

declare module '../../../framework' {
  interface Screens {
    UI_PetListView: UIPetListView;
  }
}

const NO_HOLE = -1;

const byId = (a: SCPetInfo, b: SCPetInfo): number => a.ConfId - b.ConfId;

/** List of the pets, and choice of the skills that are used in battle. */
@bindUI(E_JumpType.PetList)
export class UIPetListView extends UI_PetListView {
  override trayName = LayerType.full;
  list: SCPetInfo[] = [];
  /** Index of the selected pet in the list. */
  sidx = 0;
  /** Index of the selected skill slot, `NO_HOLE` for none. */
  skillSelect = NO_HOLE;
  wearSkills: readonly number[] = [];
  /** Owned pets that have a skill. */
  skilList: SCPetInfo[] = [];
  /** False while the buttons are set to the active preset, so that this does not switch presets. */
  wearInit = false;

  override onCreate(): void {
    const { petCtrl, itemCtrl, userCtrl } = fm;
    this.onEmitter(petCtrl, E_PetCtrl.PetList, this.refreshUI);
    this.onEmitter(petCtrl, E_PetCtrl.PetInfo, () => {
      // The list still has the pet's record from before.
      if (this.#pet && this.#pet.Star < 0) show('UI_TipsEffect', { type: E_TipsEffect.Active, global: this.spine.localToGlobal() });
      this.ignoreTaps([this.btn_load, this.btn_unload, this.btn_upgrade]);
      this.refreshUI();
    });
    this.onEmitter(petCtrl, E_PetCtrl.PetSkillWear, () => {
      this.ignoreTaps([this.list_skill]);
      this.refreshSkill();
    });
    this.onEmitter(petCtrl, E_PetCtrl.PetPreset, this.resetPreset);
    this.onEmitter(userCtrl, E_UserCtrl.MainSceneInfo, this.resetPreset);
    this.onEmitter(itemCtrl, E_ItemCtrl.BagRefresh, this.refreshPet);
    this.onRedVisible(E_PetRedKey.Pet_Skill_Use, this.tab_2.red);
    petCtrl.CS_PetPage();
    this.prepareData();
    this.resetPreset();
  }

  refreshUI(): void {
    this.prepareData();
    this.refreshSkill();
  }

  prepareData(): void {
    this.list = [...fm.petCtrl.petMap.values()].sort(byId);
    this.refreshPet();
  }

  // ---- pets ----

  refreshPet(): void {
    this.list_pet.numItems = this.list.length;
    const pet = this.#pet;
    const cfg = pet && Cfg.get('Pet', pet.ConfId);
    if (!cfg) return;
    const { Star, PetSkill, ExtraAttr, Consume } = pet;
    UI.setVar1(this.lbl_name, cfg.Name);
    showFigure(this.spine, cfg.Spine);
    UI.setVar1(this.lbl_desc, AttrUtil.getExtraAttrStr(ExtraAttr));
    this.ctrl_left.selectedIndex = this.sidx > 0 ? 1 : 0;
    this.ctrl_right.selectedIndex = this.sidx < this.list.length - 1 ? 1 : 0;
    this.ctrl_state.selectedIndex = wearState(pet);
    const [price] = Consume;
    if (Star < 0 && price) {
      const { cost_item: item_icon, ctrl_enough } = this;
      showCost({ item_icon, ctrl_enough }, { itemId: price.ItemId, need: price.ItemCount }, this.lbl_cost);
    }
    this.list_pet.scrollToItem(this.sidx, true);
    const skill = Cfg.get('PetSkill', PetSkill, true);
    this.ctrl_has_skill.selectedIndex = skill ? 1 : 0;
    if (skill) {
      this.img_skill.url = RemoteUtil.getPetSkillIcon(PetSkill);
      UI.setVars(this.lbl_skill_name, { v: skill.Name, v1: Math.max(0, Star) + 1 });
      UI.setVar1(this.lbl_skill_desc, petSkillText(PetSkill, Star));
    } else this.ctrl_skill_detail.selectedIndex = 0;
    this.list_star.setUIData({ star: Star, of: pet.ConfId });
    this.red_upgrade.visible = R_PetUpgradeRed.hasRed(pet);
  }

  get #pet(): SCPetInfo | undefined {
    return this.list[this.sidx];
  }

  render_list_pet(index: number, cell: UIPetListItem2): void {
    cell.setUIData({ petInfo: this.list[index] as SCPetInfo, selected: index === this.sidx });
  }

  click_list_pet(cell: UIPetListItem2): void {
    this.#choose(this.list.indexOf(cell.uiData.petInfo));
  }

  tap_btn_left(): void {
    if (this.ctrl_left.selectedIndex) this.#choose(this.sidx - 1);
  }

  tap_btn_right(): void {
    if (this.ctrl_right.selectedIndex) this.#choose(this.sidx + 1);
  }

  #choose(index: number): void {
    if (index !== this.sidx) AnimUtil.turnIn(this.spine, Math.sign(index - this.sidx));
    this.sidx = index;
    this.refreshPet();
  }

  tap_btn_skill_detail(): void {
    this.ignoreTaps([this.btn_skill_detail]);
    this.ctrl_skill_detail.selectedIndex = this.ctrl_skill_detail.selectedIndex ? 0 : 1;
  }

  tap_btn_active(): void {
    const pet = this.#pet;
    if (pet) ItemUtil.checkItemListEnough(pet.Consume, () => fm.petCtrl.CS_PetStarUp(pet.ConfId));
  }

  tap_btn_load(): void {
    if (this.#pet && !this.btn_load.grayed) fm.petCtrl.CS_PetWearPet(this.#pet.ConfId, 1);
  }

  tap_btn_unload(): void {
    if (this.#pet) fm.petCtrl.CS_PetWearPet(this.#pet.ConfId, 0);
  }

  tap_btn_upgrade(): void {
    if (this.#pet) show('UI_PetUpgradeDlg', { ConfId: this.#pet.ConfId });
  }

  // ---- pet skills ----

  /** The tab with the skills shows the pet that follows the hero. */
  change_ctrl_type(): void {
    const cfg = Cfg.get('Pet', fm.petCtrl.getWearPetId());
    UI.setVar1(this.lbl_name, (this.ctrl_type.selectedIndex ? cfg : Cfg.get('Pet', this.#pet?.ConfId ?? 0, true))?.Name ?? '');
    showFigure(this.spine2, cfg?.Spine);
  }

  change_ctrl_wear(): void {
    this.refreshSkill();
    if (this.wearInit) fm.petCtrl.CS_PetChange(this.ctrl_wear.selectedIndex + 1);
  }

  resetPreset(): void {
    this.wearInit = false;
    this.ctrl_wear.selectedIndex = fm.petCtrl.presetId - 1;
    this.wearInit = true;
    this.refreshSkill();
  }

  refreshSkill(): void {
    const { petMap, wearSkills } = fm.petCtrl;
    this.ctrl_show_effect.selectedIndex = this.skillSelect === NO_HOLE ? 1 : 0;
    if (this.skillSelect === NO_HOLE) {
      this.wearSkills = [...wearSkills];
      this.list_attr.numItems = this.wearSkills.length;
    }
    this.skilList = [...petMap.values()].filter(({ Star, PetSkill }) => Star > -1 && PetSkill).sort(byId);
    this.list_skill.numItems = this.skilList.length;
    this.ctrl_skill_empty.selectedIndex = this.skilList.length ? 0 : 1;
    UI.setVar1(this.lbl_hole, this.skillSelect + 1);
    for (const [i, hole] of [this.skill_hole_1, this.skill_hole_2, this.skill_hole_3].entries())
      hole.setUIData({ skillId: wearSkills[i], selectedIndex: this.skillSelect });
  }

  render_list_skill(index: number, row: UIPetSkillDetailItem): void {
    row.setUIData({ petInfo: this.skilList[index] as SCPetInfo, slot: this.skillSelect + 1 });
  }

  render_list_attr(index: number, row: UIPetSkillDetailItem2): void {
    row.setUIData({ skillId: this.wearSkills[index] });
  }

  tap_skill_hole(hole: number): void {
    this.skillSelect = hole - 1;
    this.refreshSkill();
  }

  tap_skill_hole_1(): void {
    this.tap_skill_hole(1);
  }

  tap_skill_hole_2(): void {
    this.tap_skill_hole(2);
  }

  tap_skill_hole_3(): void {
    this.tap_skill_hole(3);
  }

  tap_btn_cancel(): void {
    this.tap_skill_hole(0);
  }
}
