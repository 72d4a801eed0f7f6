import type { Game } from './Game';

/** Seconds between two looks at the clock. */
const PACE = 0.1;

const twoDigits = (n: number): string => String(n).padStart(2, '0');

/** The clock of the battle; damage, distance and time left, in the modes that count them. */
export class Counters {
  #sinceLook = 0;

  constructor(private readonly game: Game) {}

  updateAccuHarm(): void {}

  updateEndlessDis(): void {}

  updateTime(dt = 0): void {
    this.#sinceLook += dt;
    if (dt > 0 && this.#sinceLook < PACE) return;
    this.#sinceLook = 0;
    const seconds = Math.floor(this.game.GameTime);
    this.game.layers.timeLab.text = `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
  }
}
