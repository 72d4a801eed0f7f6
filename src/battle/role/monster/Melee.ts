import type { Slime } from './Slime';

/** Strikes at the hero when he is near: in the pet challenge only. */
export class Melee {
  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  updateAtk(_dt: number): void {}
}
