import { UI_AtkTalentView } from '../../../auto/Hero/UI_AtkTalentView';
import type { AtkTalentInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { E_CampCtrl } from '../../Camp/E_Camp';
import { E_HeroCtrl } from '../E_Hero';
import type { UIAtkTalentItem } from './UIAtkTalentItem';

declare module '../../../framework' {
  interface Screens {
    UI_AtkTalentView: UIAtkTalentView;
  }
}

/** The attack talents, one for each element. */
@bindUI()
export class UIAtkTalentView extends UI_AtkTalentView {
  override trayName = LayerType.full;
  _index = 0;
  stage = 0;
  list: AtkTalentInfo[] = [];

  override onCreate(): void {
    const tabs = [this.btn_phy, this.btn_fire, this.btn_ice, this.btn_thunder, this.btn_wind, this.btn_dark];
    for (const [index, tab] of tabs.entries())
      tab.onClick(() => {
        this._index = index;
        this.#showChosen();
      }, this);
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.AtkTalentInfo, this.refreshUI);
    this.onEmitter(fm.campCtrl, E_CampCtrl.QuitCamp, this.close);
    // Nothing is known until the answer comes.
    this.atkItem.visible = false;
    fm.heroCtrl.CS_Talent_AtkPage();
  }

  refreshUI(): void {
    const page = fm.heroCtrl.atkTalentInfo;
    if (!page) return;
    this.stage = page.Stage;
    this.list = page.AtkTalentInfoList;
    UI.setVar1(this.lbl_stage, this.stage);
    this.list_skill.numItems = this.list.length;
    this.#showChosen();
  }

  #showChosen(): void {
    const info = this.list[this._index];
    this.atkItem.visible = info !== undefined;
    if (info) this.atkItem.setUIData({ info, stage: this.stage });
  }

  render_list_skill(index: number, row: UIAtkTalentItem): void {
    const info = this.list[index];
    if (info) row.setUIData({ info, stage: this.stage });
  }
}
