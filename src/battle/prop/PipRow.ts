import { type GameNode, instantiate } from '../../engine';
import type { CardPools } from '../cards/CardPools';
import type { Card } from '../contracts';
import { PropToggle, PropToggleState } from './PropToggle';

/** The lights below a card: one for each card that the core's big skill needs. The next one blinks. */
export class PipRow {
  #card: Card | null = null;

  constructor(
    private readonly row: GameNode | null,
    /** Prefab of a light. */
    private readonly pip: string,
    private readonly cards: () => CardPools,
  ) {}

  clear(): void {
    this.#card = null;
    this.#show(0, 0, PropToggleState.Off);
  }

  /** Shows the lights for a card. Cards of big skills have none. */
  show(card: Card): void {
    this.#card = card.SpecialSkillsIcon ? null : card;
    this.refresh();
  }

  /** Updates the lights after other cards were learnt. */
  refresh(): void {
    this.#refresh(PropToggleState.Blink);
  }

  /** Stops the blinking after the card was taken. */
  updateSkillLayoutBlink(): void {
    this.#refresh(PropToggleState.Off);
  }

  #refresh(next: PropToggleState): void {
    const [count = 0, max = 0] = this.#card ? this.cards().IsSkillSpecial(this.#card.CoreBaseId, this.#card.Id) : [];
    this.#show(count, max, next);
  }

  #show(count: number, max: number, next: PropToggleState): void {
    const { row } = this;
    if (!row) return;
    for (const node of [...row.childNodes]) node.destroy();
    for (let i = 0; i < max; i++) {
      const node = instantiate(this.pip);
      row.addChild(node);
      node.getComponent(PropToggle)?.setState(i < count ? PropToggleState.On : i === count ? next : PropToggleState.Off);
    }
  }
}
