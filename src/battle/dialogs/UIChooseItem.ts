import { HERO_CORE } from '../../../content/vocabulary';
import { UI_ChooseItem } from '../../auto/GameDlgs/UI_ChooseItem';
import { tween } from '../../engine';
import { bindUI, fm } from '../../framework';
import { formatEntry } from '../../modules/shared/entryText';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { Card } from '../contracts';
import type { UIChooseItemIndex } from './UIChooseItemIndex';

const BETWEEN_CARDS = 0.06;

/** A skill card. */
@bindUI()
export class UIChooseItem extends UI_ChooseItem {
  declare uiData: { data: Card; select: 0 | 1 };
  /** Number of learnt cards that count for the core's big skill. */
  specialIndex = 0;
  #growth = 1;

  /** A big card is a little larger than others. */
  get usualGrowth(): number {
    return this.uiData.data.SpecialSkillsIcon ? 1.04 : 1;
  }

  /** Scale of the picture. The card keeps its place in the row. */
  get growth(): number {
    return this.#growth;
  }

  set growth(factor: number) {
    this.#growth = factor;
    this.squeeze(factor);
  }

  override dataChanged(): void {
    const { data, select } = this.uiData;
    const { Id, Name, Desc, Icon, IsCore, SpecialSkillsIcon, CoreBaseId } = data;
    this.txt_title.text = Name;
    this.txt_desc.text = formatEntry(Desc);
    this.icon_skill.url = RemoteUtil.getSkillIcon(Icon);
    this.ctrl_new.selectedIndex = IsCore;
    this.ctrl_space.selectedIndex = SpecialSkillsIcon;
    this.ctrl_select.selectedIndex = select;
    // Cards of the hero's own core do not show the core's icon.
    this.icon_pet.visible = this.img_core.visible = IsCore !== 1 && CoreBaseId !== HERO_CORE;
    if (this.icon_pet.visible) this.icon_pet.url = RemoteUtil.getCoreBaseIcon(CoreBaseId);
    const [count = 0, max = 0] = fm.GameCtrl.GameMgr.skills.cards.IsSkillSpecial(CoreBaseId, Id);
    this.specialIndex = count;
    this.ctrl_special.selectedIndex = max ? 1 : 0;
    this.list_index.numItems = max;
  }

  render_list_index(index: number, pip: UIChooseItemIndex): void {
    pip.setUIData({ select: index < this.specialIndex ? 1 : 0, isAni: index === this.specialIndex });
  }

  /** Shows the cards one after the other. */
  playAnim(index = 0): void {
    const delay = BETWEEN_CARDS * index;
    this.alpha = 0;
    this.ani_show.play(null, 1, delay);
    this.growth = 0.85;
    tween(this as UIChooseItem)
      .delay(delay)
      .to(0.26, { growth: this.usualGrowth }, 'backOut')
      .start();
  }
}
