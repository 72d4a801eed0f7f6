import type { GameNode } from '../../../engine';
import type { Hero } from '../Hero';

/** The ring of blades around him. */
export class HeroBlades {
  constructor(protected readonly hero: Hero) {}

  addNewSurBlade(_count: number, _s: number, _nodes: GameNode[], _angle = 0): void {}

  RemoveSurBlade(): void {}

  update(_dt: number): void {}
}
