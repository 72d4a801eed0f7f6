import type { Game } from './Game';

/** The finger leads the hero. */
export class Steering {
  /** Where a joystick points. */
  readonly direction = { x: 0, y: 0 };

  constructor(protected readonly game: Game) {}

  /** Listens to the field. */
  init(): void {}

  showLowHpWarning(): void {}

  hideLowHpWarning(): void {}

  heroAddHp(hp: number): void {
    this.game.HeroObj?.life.reduceHp(-hp);
  }

  /** What the hero does every so many metres. */
  updateHeroMoveY(_metres: number): void {}
}
