import { WHOLE } from '../../../../content/units';
import { fm } from '../../../framework';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import { EventManager, EventName } from '../../../modules/shared/EventManager';
import { E_EffectId, E_PropTag } from '../../data/enums';
import { EventConfig } from '../../data/eventConfig';
import { GameConfig } from '../../data/GameConfig';
import { EffectCfgIds } from '../../data/names';
import type { Touch } from './HeroPickUps';
import { cheer, learn, offerDevil, offerWheel, raise, tellCards } from './rewards';
import { accept, closeRow, markUsed } from './usedMarks';

/** `ServerFlag` with which taken doors and drops disappear instead of turning pale. */
const VANISHING = 3;
const DAMAGE = 2;
const BOTTLE = { x: 0, y: -40 };

function learnAtGate(touch: Touch): void {
  const { hero, group, gift } = touch;
  accept(touch);
  if (!group || !gift.skillType) return;
  group.cards.close();
  learn(hero, gift.skillType);
  group.cards.updateSkillLayoutBlink();
}

/** Effects of props by `E_PropTag`. Missing tags have no effect; `General` is handled by `byKind`. */
export const byTag: Readonly<Record<number, (touch: Touch) => void>> = {
  [E_PropTag.ShopDoor](touch) {
    accept(touch);
    touch.hero.game.offers.btn_showChooseUIEvent(touch.gift.chooseDlgType);
  },
  [E_PropTag.Blood]({ hero, drop }) {
    const share = drop?.Data.value1 ?? 0;
    drop?.removeSelf();
    hero.game.drops.addBlood(share * hero.life.RealHpAll);
    cheer(hero, E_EffectId.GetHp, E_AudioKey.ADD_HP);
  },
  [E_PropTag.Coin]({ hero, drop }) {
    drop?.removeSelf();
    hero.game.drops.eatCoinCount += 1;
    cheer(hero, E_EffectId.GetCoin);
  },
  /** Spikes stay, and hurt at each new contact. */
  [E_PropTag.Prick]({ hero, drop }) {
    hero.life.reduceHp(drop ? drop.Data.value1 * hero.life.RealHpAll : EventConfig.PrickHpReduce);
  },
  [E_PropTag.SprintDoor]({ hero }) {
    hero.manager.effects.playSound(E_AudioKey.EVENT_UP);
    hero.sprint.propSprint(0);
  },
  [E_PropTag.HpDoor](touch) {
    const { hero, gift } = touch;
    accept(touch);
    hero.game.drops.addBlood(Math.floor((hero.stats.PlayerHp * (gift.randHp ?? 0)) / 100));
    cheer(hero, E_EffectId.GetHp, E_AudioKey.ADD_HP);
  },
  [E_PropTag.Skill1Door]: learnAtGate,
  [E_PropTag.Skill2Door]: learnAtGate,
  [E_PropTag.Finish]({ hero }) {
    hero.game.outcome.judgeGameWin();
  },
  [E_PropTag.AttrDoor](touch) {
    const { hero, gift } = touch;
    accept(touch);
    cheer(hero, E_EffectId.GetItem);
    hero.label.flyLabSkill(0, gift.doorStr);
    if (gift.attrData) raise(hero, gift.attrData.attrId, gift.attrData.value);
  },
  [E_PropTag.ExpDoor](touch) {
    const { hero, gift } = touch;
    accept(touch);
    hero.manager.effects.playSound(E_AudioKey.EVENT_UP);
    hero.playSpineEffect(EffectCfgIds.EfxExp, () => hero.game.levels.flyExp((gift.ExpRate ?? 0) / WHOLE));
  },
  /** The experience is paid at the end of the bottle's effect. */
  [E_PropTag.ExpDrop]({ hero, drop }) {
    if (!drop) return;
    const rate = drop.Data.value1;
    drop.removeSelf();
    hero.manager.effects.playSound(E_AudioKey.EVENT_UP);
    hero.manager.effects.playMcOrSpine(EffectCfgIds.EfxExp, BOTTLE, hero.node, () => hero.game.levels.flyExp(rate));
  },
  [E_PropTag.AngleDoor](touch) {
    accept(touch);
    offerWheel(touch);
  },
  [E_PropTag.DemoDoor](touch) {
    const { hero, gift } = touch;
    const { DemoId, DemoType, doorStr } = gift;
    // The attributes of the trial hero may not have arrived yet.
    if (!DemoId || !DemoType) return;
    accept(touch);
    hero.game.offers.openTryPlayDlg(DemoId, DemoType, () => {
      hero.game.pause.gameResume();
      hero.trial.wearDemo(DemoType, DemoId);
      hero.playSpineEffect(E_EffectId.GetItem);
      hero.label.flyLabSkill(0, doorStr);
    });
  },
  [E_PropTag.DevilDoor](touch) {
    accept(touch);
    offerDevil(touch);
  },
  [E_PropTag.BulletAttrDoor](touch) {
    const { hero, gift } = touch;
    accept(touch);
    cheer(hero, E_EffectId.GetItem);
    hero.label.flyLabSkill(0, gift.doorStr);
    if (gift.addType === DAMAGE && gift.addBulletId) hero.manager.skillBonuses.propDoorBulletHarmAdd(gift.addBulletId, gift.addValue ?? 0);
  },
  [E_PropTag.SkillDrop](touch) {
    const { hero, drop, gift } = touch;
    const { attrData, doorStr } = gift;
    const card = drop?.card.skillId;
    if (fm.userCtrl.ServerFlag === VANISHING) drop?.removeSelf();
    else {
      markUsed(touch);
      closeRow(touch);
    }
    if (attrData) {
      cheer(hero, E_EffectId.GetItem);
      hero.label.flyLabSkill(0, doorStr);
      raise(hero, attrData.attrId, attrData.value);
    } else if (card && learn(hero, card)) drop?.card.updateSkillLayoutBlink();
  },
  [E_PropTag.SpeedUpDoor](touch) {
    const { hero, gift } = touch;
    accept(touch);
    cheer(hero, E_EffectId.GetItem);
    GameConfig.instance.MapConfig.BgMoveSpeedDoorAdd += gift.speedUp ?? 0;
    hero.game.speed.updateMoveSpeed();
  },
  [E_PropTag.EnergyDrop]({ hero, drop }) {
    const share = drop?.Data.value1 ?? 0;
    drop?.removeSelf();
    hero.game.heroPower.addHeroSkillPower(share);
    cheer(hero, E_EffectId.Energy, E_AudioKey.ADD_HP);
  },
  [E_PropTag.SprintDrop]({ hero, drop }) {
    const seconds = drop?.Data.value1 ?? 0;
    drop?.removeSelf();
    hero.manager.effects.playSound(E_AudioKey.EVENT_UP);
    hero.sprint.propSprint(seconds);
  },
  [E_PropTag.CrazyDrop]({ hero, drop }) {
    if (!drop) return;
    const { value1, value2, value3 } = drop.Data;
    drop.removeSelf();
    hero.game.heroPower.addHeroSkillPower(1);
    hero.frenzy.startCrazy(value1, value2, value3);
    cheer(hero, E_EffectId.GetAward);
  },
  [E_PropTag.ReduceCdDrop]({ hero, drop }) {
    if (!drop) return;
    const { value1, value2 } = drop.Data;
    drop.removeSelf();
    hero.owner.cooldowns.reduceSkillCd(value1, value2);
    cheer(hero, E_EffectId.GetAward);
  },
  [E_PropTag.EnergyDoor](touch) {
    const { hero, gift } = touch;
    accept(touch);
    hero.game.heroPower.addHeroSkillPower((gift.EnergyRate ?? 0) / WHOLE);
    cheer(hero, E_EffectId.Energy, E_AudioKey.ADD_HP);
  },
  [E_PropTag.MoreSkillDoor](touch) {
    const { hero, gift } = touch;
    const ids = gift.moreSkillIds ?? [];
    accept(touch);
    hero.owner.learning.learnMoreSkill(ids);
    EventManager.I.emit(EventName.UPDATE_LEARN_SKILL, ids);
    tellCards(hero, ids);
  },
};
