import { MILLIS, WHOLE } from '../../../../content/units';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import { E_EffectType, E_ItemType } from '../../data/enums';
import { EffectCfgIds } from '../../data/names';
import type { Touch } from './HeroPickUps';
import { cheer, offerDevil, offerWheel, raise } from './rewards';
import { accept, openLanes, USED } from './usedMarks';

/** It gives once, and of a gate only one door is to be had. */
function use(touch: Touch): void {
  if (touch.group) {
    accept(touch);
    return;
  }
  touch.node.opacity = USED;
  openLanes(touch);
}

const nothing = (): void => {};

/** By the battle's `E_ItemType`: things with the tag `General`. */
export const byKind: Readonly<Record<number, (touch: Touch) => void>> = {
  [E_ItemType.Prick]({ hero, gift }) {
    hero.life.reduceHp(((gift.propCF1 ?? 0) / WHOLE) * hero.life.RealHpAll);
  },
  [E_ItemType.Blood](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.game.drops.addBlood(((gift.propCF1 ?? 0) / WHOLE) * hero.life.RealHpAll);
    cheer(hero, E_EffectType.GetHp, E_AudioKey.ADD_HP);
  },
  [E_ItemType.Exp](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.playSpineEffect(1, EffectCfgIds.EfxExp, () => hero.game.levels.addExpRate((gift.propCF1 ?? 0) / WHOLE));
  },
  [E_ItemType.Coin]: nothing,
  [E_ItemType.Skill]: nothing,
  [E_ItemType.SkillDoor]: nothing,
  [E_ItemType.Energy](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.game.heroPower.addHeroSkillPower((gift.propCF1 ?? 0) / WHOLE);
    cheer(hero, E_EffectType.GetAward);
  },
  [E_ItemType.Sprint](touch) {
    const { hero, gift } = touch;
    if (touch.group) accept(touch);
    hero.sprint.propSprint((gift.propCF1 ?? 0) / MILLIS);
  },
  [E_ItemType.Crazy](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.game.heroPower.addHeroSkillPower(1);
    hero.frenzy.startCrazy((gift.propCF1 ?? 0) / MILLIS, gift.propCF2 ?? 0, gift.propCF3 ?? 0);
    cheer(hero, E_EffectType.GetAward);
  },
  [E_ItemType.BuffDoor]({ hero, drop, gift }) {
    if (!drop) return;
    drop.removeSelf();
    cheer(hero, E_EffectType.GetCoin);
    hero.label.flyLabSkill(0, gift.doorStr);
    if (gift.attrData) raise(hero, gift.attrData.attrId, gift.attrData.value);
  },
  [E_ItemType.TTOSkillDoor](touch) {
    use(touch);
    touch.hero.manager.effects.playSound(E_AudioKey.EVENT_UP);
    touch.hero.game.offers.btn_showChooseUIEvent();
  },
  [E_ItemType.AngleDoor](touch) {
    use(touch);
    offerWheel(touch);
  },
  [E_ItemType.DevilDoor](touch) {
    use(touch);
    offerDevil(touch);
  },
  [E_ItemType.EquipDoor](touch) {
    const { hero, gift } = touch;
    use(touch);
    hero.stats.addEquipAtkAdd(gift.propCF1 ?? 0);
    cheer(hero, E_EffectType.GetAward);
    hero.label.flyLabSkill(0, gift.doorStr);
  },
  [E_ItemType.PropDoor]: use,
};
