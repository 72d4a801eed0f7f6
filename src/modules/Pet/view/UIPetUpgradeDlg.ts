import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_PetUpgradeDlg } from '../../../auto/Pet/UI_PetUpgradeDlg';
import { bindUI, Cfg, fm, LayerType, type Row, show, UI } from '../../../framework';
import { AttrUtil } from '../../Hero/AttrUtil';
import { E_ItemCtrl } from '../../Item/E_Item';
import { payStar } from '../../Item/payStar';
import { E_TipsEffect } from '../../System/E_System';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { setting } from '../../shared/settings';
import { E_PetCtrl } from '../E_Pet';
import { R_PetUpgradeRed } from '../petReds';

declare module '../../../framework' {
  interface Screens {
    UI_PetUpgradeDlg: UIPetUpgradeDlg;
  }
}

const attributesAt = (pet: Row<'Pet'>, star: number): readonly (readonly number[])[] =>
  [pet.ExtraAttr0, pet.ExtraAttr1, pet.ExtraAttr2, pet.ExtraAttr3, pet.ExtraAttr4, pet.ExtraAttr5][star] ?? [];

/** A pet at its present star and at the next one. */
@bindUI()
export class UIPetUpgradeDlg extends UI_PetUpgradeDlg {
  declare uiData: { ConfId: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.petCtrl, E_PetCtrl.PetInfo, this.onUpgrade);
    this.onEmitter(fm.petCtrl, E_PetCtrl.PetList, this.dataChanged);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.dataChanged);
  }

  onUpgrade(): void {
    this.ignoreTaps([this.btn_confirm]);
    show('UI_TipsEffect', { type: E_TipsEffect.Star, global: this.comp_item.localToGlobal(this.comp_item.width / 2) });
    this.dataChanged();
  }

  override dataChanged(): void {
    const { ConfId } = this.uiData;
    const pet = fm.petCtrl.getPetInfo(ConfId);
    const cfg = Cfg.get('Pet', ConfId);
    if (!pet || !cfg) return;
    const { Star, PetSkill, ExtraAttr, Consume, ReplaceItem } = pet;
    const isMax = Star === setting(E_GlobalConfigKey.PetMaxStar);
    this.red.visible = R_PetUpgradeRed.hasRed(pet);
    this.comp_item.setUIData({ itemId: ConfId });
    this.comp_star1.setUIData({ star: Star, of: ConfId });
    this.img_skill1.url = this.img_skill2.url = RemoteUtil.getPetSkillIcon(PetSkill);
    UI.setVar1(this.lbl_cur, AttrUtil.getExtraAttrStr(ExtraAttr));
    UI.setVar1(this.lbl_lv1, Star);
    this.ctrl_max.selectedIndex = isMax ? 1 : 0;
    if (!isMax) {
      const next = attributesAt(cfg, Star + 1).map(([Type = 0, Value = 0]) => ({ Type, Value }));
      this.comp_star2.setUIData({ star: Star + 1 });
      UI.setVar1(this.lbl_next, AttrUtil.getExtraAttrStr(next));
      UI.setVar1(this.lbl_lv2, Star + 1);
    }
    const [price] = Consume;
    if (!price) return;
    const cost = (itemId: number) => ({ itemId, need: price.ItemCount, hasNum: fm.itemCtrl.getItemNum(itemId), dark: 1 });
    this.cost_1.setUIData(cost(price.ItemId));
    this.cost_2.setUIData(cost(ReplaceItem));
  }

  tap_btn_confirm(): void {
    const pet = fm.petCtrl.getPetInfo(this.uiData.ConfId);
    if (pet) payStar(pet, pet.Consume[0], (pay) => fm.petCtrl.CS_PetStarUp(pet.ConfId, pay));
  }
}
