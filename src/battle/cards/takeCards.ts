import { EventManager, EventName } from '../../modules/shared/EventManager';
import type { Card } from '../contracts';

/** The hero learns the chosen cards. Doors ahead that show them get others. */
export function takeCards(cards: readonly Card[]): void {
  EventManager.I.emit(EventName.RECORD_SHOP_CARD, cards);
  EventManager.I.emit(
    EventName.UPDATE_LEARN_SKILL,
    cards.map(({ Id }) => Id),
  );
}
