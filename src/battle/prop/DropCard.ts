import type { Card } from '../contracts';
import { DoorSpName, EffectCfgIds } from '../data/names';
import { isTaken } from '../role/hero/usedMarks';
import type { SkillEngine } from '../skill/engine/SkillEngine';
import { cardColor, cardTitle } from './cardText';
import { PipRow } from './PipRow';
import type { PropDrop } from './PropDrop';

/** The card that a drop offers. It is replaced when it can no longer be learnt. */
export class DropCard {
  /** Id of the card; 0 without one. */
  skillId = 0;
  #card: Card | null = null;
  /** Width of the door that shows the card; 0 for a drop on the ground. */
  #doorWidth = 0;
  #pips: PipRow | null = null;

  constructor(private readonly drop: PropDrop) {}

  reset(): void {
    this.skillId = this.#doorWidth = 0;
    this.#card = null;
    this.#pips ??= new PipRow(this.drop.content, this.drop.propToggle, () => this.#skills.cards);
    this.#pips.clear();
  }

  show(card: Card, doorWidth = 0, title = card.Name): void {
    const { drop } = this;
    this.withdraw();
    this.#card = card;
    this.skillId = card.Id;
    this.#doorWidth = doorWidth;
    this.#skills.draws.addShowSkillId(card.Id);
    drop.face.setIcon(card.Icon);
    drop.face.setLabel(title, cardColor(card));
    if (doorWidth) drop.face.setDoor(DoorSpName.YellowDoor, doorWidth);
    else drop.face.setSpine(EffectCfgIds.EfxSkillDrop);
    this.#pips?.show(card);
  }

  /** Allows other doors and offers to draw the card again. */
  withdraw(): void {
    if (this.skillId) this.#skills.draws.removeShowSkillId(this.skillId);
    this.skillId = 0;
  }

  updateSkillLayoutBlink(): void {
    this.#pips?.updateSkillLayoutBlink();
  }

  /** When all core slots are taken, replaces a card that would add a core. */
  isFreshDoorSkill(): void {
    if (this.#skills.cards.SkillFirstFull && this.#card?.IsCore && !isTaken(this.drop.node)) this.#fresh();
  }

  /** Called after cards were learnt. Replaces the card if doors may no longer offer it. */
  freshSameSkill(cardIds: readonly number[]): void {
    const card = this.#card;
    if (!card || isTaken(this.drop.node)) return;
    if (cardIds.includes(card.Id) || !this.#skills.draws.getSkillOne2(card.Id)) this.#fresh();
    else this.#pips?.refresh();
  }

  get #skills(): SkillEngine {
    return this.drop.manager.skills;
  }

  #fresh(): void {
    const { cards, draws } = this.#skills;
    const core = draws.getSkillIdOne(cards.LearnedSkillBaseIds);
    const card = core === undefined ? undefined : draws.getSkillOne(core);
    if (card) this.show(card, this.#doorWidth, cardTitle(card));
  }
}
