import type { Hero } from '../Hero';

/** Where he stands on the screen by himself. */
export class HeroPlace {
  constructor(protected readonly hero: Hero) {}

  /** He walks in from below. */
  heroIntoGameAni(): void {
    this.hero.game.heroIn = true;
  }

  addDisY(): void {}

  /** Falls back before a boss. */
  backDisY(callback?: () => void): void {
    callback?.();
  }

  setHeroPos(): void {}
}
