import type { Collider } from '../../../engine';
import type { Hero } from '../Hero';

/** What the things that he touches give him. */
export class HeroPickUps {
  constructor(protected readonly hero: Hero) {}

  /** `tag` is an `E_PropTag`. */
  onTouchProp(_tag: number, _prop: Collider): void {}
}
