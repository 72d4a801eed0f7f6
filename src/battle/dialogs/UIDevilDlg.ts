import { WHOLE } from '../../../content/units';
import { UI_DevilDlg } from '../../auto/GameDlgs/UI_DevilDlg';
import { bindUI, fm, LayerType } from '../../framework';
import { EventManager, EventName } from '../../modules/shared/EventManager';
import type { Card } from '../contracts';
import type { Hero } from '../role/Hero';
import { tellCards } from '../role/hero/rewards';
import { CountDown } from './CountDown';
import type { UIChooseItem } from './UIChooseItem';

declare module '../../framework' {
  interface Screens {
    UI_DevilDlg: UIDevilDlg;
  }
}

/** What the devil's cards cost. */
export enum DevilCostType {
  MaxHp = 1,
  Hp,
  /** Costs nothing. */
  Skill,
}

/** What the devil gives. Only cards are implemented. */
export enum DevilGetType {
  Skill = 1,
  Hp,
  Harm,
  Crit,
}

/** Offers cards for a part of the hero's hp. */
@bindUI()
export class UIDevilDlg extends UI_DevilDlg {
  declare uiData: {
    /** A `DevilCostType`. */
    costType: number;
    /** Share of these hp, per ten thousand. */
    costValue: number;
    /** A `DevilGetType`. */
    getType: number;
    getValue?: number;
    /** Number of cards. */
    getCount?: number;
    closeFunc?: () => void;
  };
  override trayName = LayerType.dlg;
  override isSudden = true;
  /** Price in hp. */
  costValue = 0;
  skillArrs: Card[] = [];
  readonly #countDown = new CountDown(this);

  get #hero(): Hero | null {
    return fm.GameCtrl.GameMgr.game.HeroObj;
  }

  override onCreate(): void {
    this.PopUp();
    this.ani_show.play(() => this.ani_blink.play(null, -1));
  }

  override dataChanged(): void {
    const { getType, getCount } = this.uiData;
    this.#showPrice();
    if (getType === DevilGetType.Skill) this.skillArrs = fm.GameCtrl.GameMgr.skills.draws.randWheelSkill(getCount || 1);
    this.ctrl_cards.selectedIndex = this.skillArrs.length > 1 ? 1 : 0;
    this.list_skill.numItems = this.skillArrs.length;
    this.btn_sign.grayed = !this.skillArrs.length;
    this.timeDown();
  }

  #showPrice(): void {
    const { costType, costValue } = this.uiData;
    const life = this.#hero?.life;
    if (!life) return;
    const isMost = costType === DevilCostType.MaxHp;
    if (!isMost && costType !== DevilCostType.Hp) return;
    const base = Math.floor(isMost ? life.RealHpAll : life.RealHp);
    this.costValue = Math.floor((base * costValue) / WHOLE);
    this.lbl_hp.setVar('v', base);
    this.lbl_info.setVar('v1', isMost ? '最大生命值' : '当前生命值');
    this.lbl_info.setVar('v', this.costValue);
  }

  render_list_skill(index: number, cell: UIChooseItem): void {
    cell.setUIData({ data: this.skillArrs[index] as Card, select: 0 });
    cell.playAnim(index);
  }

  timeDown(): void {
    this.#countDown.start(() => this.tap_btn_refuse());
  }

  tap_btn_refuse(): void {
    this.close();
    this.uiData.closeFunc?.();
  }

  tap_btn_sign(): void {
    const hero = this.#hero;
    if (!hero || !this.skillArrs.length) return;
    const ids = this.skillArrs.map(({ Id }) => Id).filter((id) => hero.owner.learning.LearnSkillOne(id));
    tellCards(hero, ids);
    if (this.uiData.costType === DevilCostType.MaxHp) hero.life.reduceHpMax(this.costValue);
    else hero.life.devilReduceHp(this.costValue);
    EventManager.I.emit(EventName.UPDATE_LEARN_SKILL, ids);
    this.tap_btn_refuse();
  }

  /** Only the buttons close the dialog. */
  tap_btn_mask(): void {}
}
