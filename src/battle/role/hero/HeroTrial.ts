import type { Hero } from '../Hero';

/** Heroes, weapons and cores lent for a battle. */
export class HeroTrial {
  constructor(protected readonly hero: Hero) {}

  /** `type` is an `E_DemoType`. */
  wearDemo(_type: number, _id: number): void {}
}
