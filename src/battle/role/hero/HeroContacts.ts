import type { Collider } from '../../../engine';
import type { Hero } from '../Hero';

/** Whom and what he touches. */
export class HeroContacts {
  constructor(protected readonly hero: Hero) {}

  enter(_other: Collider, _self: Collider): void {}

  exit(_other: Collider, _self: Collider): void {}
}
