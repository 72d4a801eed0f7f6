import { E_BaseAttributeType } from '../../../../content/enums';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import { EventManager, EventName } from '../../../modules/shared/EventManager';
import { E_EffectId } from '../../data/enums';
import type { Hero } from '../Hero';
import type { Touch } from './HeroPickUps';

/** Effect and sound when the hero gets something. */
export function cheer(hero: Hero, effect: number, sound: E_AudioKey = E_AudioKey.EVENT_UP): void {
  hero.playSpineEffect(effect);
  hero.manager.effects.playSound(sound);
}

/** `attrId` is an `E_BaseAttributeType`. */
export function raise(hero: Hero, attrId: number, value: number): void {
  const name = E_BaseAttributeType[attrId];
  if (name) hero.stats.setPlayerStat(name, value);
}

/** False: the card can no longer be learnt. */
export function learn(hero: Hero, card: number): boolean {
  if (!hero.owner.learning.LearnSkillOne(card)) return false;
  EventManager.I.emit(EventName.UPDATE_LEARN_SKILL, [card]);
  hero.label.flyLabSkill(card);
  cheer(hero, E_EffectId.GetAward);
  return true;
}

export function offerWheel({ hero, gift }: Touch): void {
  hero.manager.effects.playSound(E_AudioKey.EVENT_UP);
  hero.game.offers.openWheelDlg(gift.rangeCount ?? [], gift.rangeWeight ?? []);
}

export function offerDevil({ hero, gift }: Touch): void {
  hero.manager.effects.playSound(E_AudioKey.EVENT_UP);
  hero.game.offers.openDevilDlg(gift.costType ?? 0, gift.costValue ?? 0, gift.getType ?? 0, gift.getValue ?? 0, gift.getCount ?? 1);
}

/** Seconds from one card's message to the next. */
const NEXT_CARD = 0.5;

/** Uses the scene's timer, since the dialog that calls this may be about to close. */
export function tellCards(hero: Hero, cards: readonly number[]): void {
  cards.forEach((card, index) => {
    hero.game.scheduleOnce(() => {
      if (!hero.isValid) return;
      hero.label.flyLabSkill(card);
      cheer(hero, E_EffectId.GetAward);
    }, index * NEXT_CARD);
  });
}
