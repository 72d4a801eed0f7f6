import type { Hero } from '../Hero';

/** Which animation he plays. */
export class HeroActions {
  constructor(protected readonly hero: Hero) {}

  /** Figure and skill of the hero whom the player leads. */
  changeSkin(): void {}

  /** Keeps his figure in step with pause and speed; false while the battle stands still. */
  followPause(): boolean {
    return true;
  }

  /** He is red for a moment after a hit. */
  flash(_dt: number): void {}

  playSkillAc(_ms: number): void {}

  showSpBg(_ms?: number): void {}
}
