import type { Card } from '../contracts';
import type { SkillEngine } from '../skill/engine/SkillEngine';

/** Cards with this `UnlockLevel` are removed from the stock of all levels when the first card is learnt. */
const HIDDEN = 999;

/** Applies learnt cards, and updates which other cards can be drawn. */
export class Learning {
  constructor(private readonly engine: SkillEngine) {}

  /** Counts the card. Must be called before `learnSkill`. */
  recordMyStrengthen(card: number): void {
    const { cards } = this.engine;
    cards.MyStrengthen.set(card, cards.timesLearnt(card) + 1);
  }

  learnSkill(card: Card): void {
    const { cards, entries, manager, isTeammales } = this.engine;
    const { Id, CoreBaseId, SpecialSkillsIcon, IsCore, SkillEntryId, CountMax } = card;
    if (!cards.isReady) {
      if (cards.waitLearnSkill.filter((one) => one.Id === Id).length < CountMax) cards.waitLearnSkill.push(card);
      return;
    }
    cards.addSkillSpecial(CoreBaseId, Id);
    if (SpecialSkillsIcon) entries.addIsQualityChange(Id, CoreBaseId);
    this.#renewStocks(card);
    if (IsCore) this.#learnCore(card);
    else entries.addSkillEntry(SkillEntryId);
    cards.MyStrengthenBig.set(CoreBaseId, (cards.MyStrengthenBig.get(CoreBaseId) ?? 0) + 1);
    cards.limitSkillCount();
    if (!isTeammales) manager.game.skillBar.updateMySkill(CoreBaseId);
  }

  /** Learns a card that can be drawn. False if it cannot. */
  LearnSkillOne(id: number): boolean {
    const card = this.engine.cards.stock.cards.find(({ Id }) => Id === id);
    if (card) this.take([card]);
    return card !== undefined;
  }

  /** Learns cards, even if they cannot be drawn. */
  learnMoreSkill(ids: readonly number[]): void {
    this.take(ids.flatMap((id) => this.engine.cards.cardOf(id) ?? []));
  }

  /** Counts and learns cards. */
  take(cards: readonly Card[]): void {
    for (const card of cards) {
      this.recordMyStrengthen(card.Id);
      this.learnSkill(card);
    }
  }

  #learnCore(card: Card): void {
    const { records, harm, companions, manager } = this.engine;
    records.learnCoreSkill(card);
    harm.recoreSkillLearnTime(card.CoreBaseId);
    manager.game.scheduleOnce(() => companions.addOtherHero(card.CoreBaseId), 0);
  }

  /** Removes cancelled cards before opening waiting ones, so that a cancelled card is not opened. */
  #renewStocks({ Id, CountMax }: Card): void {
    const { cards } = this.engine;
    const isFull = cards.timesLearnt(Id) >= CountMax;
    const isGone = (other: Card): boolean => (isFull && other.Id === Id) || other.DisappearCond.includes(Id);
    cards.stock.removeAll(isGone);
    cards.fullStock.removeAll((other) => isGone(other) || other.UnlockLevel === HIDDEN);
    for (const stock of [cards.stock, cards.fullStock]) stock.open((other) => cards.reachPreconditions(other));
  }
}
