import type { Hero } from '../Hero';

/** Text that rises over the hero. */
export class FlyText {
  constructor(protected readonly hero: Hero) {}

  /** The card's name, unless there is a text. */
  flyLabSkill(_cardId: number, _text?: string): void {}
}
