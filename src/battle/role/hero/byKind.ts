import { MILLIS, WHOLE } from '../../../../content/units';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import { E_EffectId, E_PropType } from '../../data/enums';
import { EffectCfgIds } from '../../data/names';
import type { Touch } from './HeroPickUps';
import { cheer, offerDevil, offerWheel, raise } from './rewards';
import { accept, openLanes, USED } from './usedMarks';

/** Marks the prop as used; a gate with both of its doors. */
function use(touch: Touch): void {
  if (touch.group) {
    accept(touch);
    return;
  }
  touch.node.opacity = USED;
  openLanes(touch);
}

const nothing = (): void => {};

/** By the battle's `E_PropType`: things with the tag `General`. */
export const byKind: Readonly<Record<number, (touch: Touch) => void>> = {
  [E_PropType.Prick]({ hero, gift }) {
    hero.life.reduceHp(((gift.propCF1 ?? 0) / WHOLE) * hero.life.RealHpAll);
  },
  [E_PropType.Blood](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.game.drops.addBlood(((gift.propCF1 ?? 0) / WHOLE) * hero.life.RealHpAll);
    cheer(hero, E_EffectId.GetHp, E_AudioKey.ADD_HP);
  },
  [E_PropType.Exp](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.playSpineEffect(EffectCfgIds.EfxExp, () => hero.game.levels.flyExp((gift.propCF1 ?? 0) / WHOLE));
  },
  [E_PropType.Coin]: nothing,
  [E_PropType.Skill]: nothing,
  [E_PropType.SkillDoor]: nothing,
  [E_PropType.Energy](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.game.heroPower.addHeroSkillPower((gift.propCF1 ?? 0) / WHOLE);
    cheer(hero, E_EffectId.GetAward);
  },
  [E_PropType.Sprint](touch) {
    const { hero, gift } = touch;
    if (touch.group) accept(touch);
    hero.sprint.propSprint((gift.propCF1 ?? 0) / MILLIS);
  },
  [E_PropType.Crazy](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.game.heroPower.addHeroSkillPower(1);
    hero.frenzy.startCrazy((gift.propCF1 ?? 0) / MILLIS, gift.propCF2 ?? 0, gift.propCF3 ?? 0);
    cheer(hero, E_EffectId.GetAward);
  },
  [E_PropType.BuffDoor]({ hero, drop, gift }) {
    if (!drop) return;
    drop.removeSelf();
    cheer(hero, E_EffectId.GetCoin);
    hero.label.flyLabSkill(0, gift.doorStr);
    if (gift.attrData) raise(hero, gift.attrData.attrId, gift.attrData.value);
  },
  [E_PropType.TTOSkillDoor](touch) {
    use(touch);
    touch.hero.manager.effects.playSound(E_AudioKey.EVENT_UP);
    touch.hero.game.offers.btn_showChooseUIEvent();
  },
  [E_PropType.AngleDoor](touch) {
    use(touch);
    offerWheel(touch);
  },
  [E_PropType.DevilDoor](touch) {
    use(touch);
    offerDevil(touch);
  },
  [E_PropType.EquipDoor](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.stats.addEquipAtkAdd(gift.propCF1 ?? 0);
    cheer(hero, E_EffectId.GetAward);
    hero.label.flyLabSkill(0, gift.doorStr);
  },
  [E_PropType.PropDoor]: use,
};
