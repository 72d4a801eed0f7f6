import { MILLIS, WHOLE } from '../../../content/units';
import { random } from '../../engine';

/** When a gap has closed, the whole chain jerks back. */
const RECOIL = { speed: -500, seconds: 0.2 };

/** A dragon's own numbers: speeds in units a second, times in ms, chances in 1/10000. */
interface Temper {
  MoveSpeed: number;
  BackSpeed: number;
  BackTime: number;
  InitCrazy: number;
  DieAddCrazy: number;
  CrazyTime: number;
  CrazySpeed: number;
}

/** How fast a dragon crawls: it rages when parts of it die, and backs off when it has bitten. */
export class SnakePace {
  /** It rages. */
  snakeCrazying = false;
  #rage = 0;
  /** Chance that deaths have added since the last rage. */
  #anger = 0;
  #back = 0;
  #recoil = 0;

  constructor(private readonly temper: Temper) {}

  get SnakeMoveSpeed(): number {
    const { MoveSpeed, BackSpeed, CrazySpeed } = this.temper;
    if (this.#recoil > 0) return RECOIL.speed;
    if (this.#back > 0) return BackSpeed;
    return MoveSpeed + (this.snakeCrazying ? CrazySpeed : 0);
  }

  get isBacking(): boolean {
    return this.#back > 0;
  }

  update(dt: number): void {
    this.#back = Math.max(0, this.#back - dt);
    this.#recoil = Math.max(0, this.#recoil - dt);
    if (!this.snakeCrazying) return;
    this.#rage -= dt;
    if (this.#rage <= 0) this.snakeCrazyOver();
  }

  recoil(): void {
    this.#recoil = RECOIL.seconds;
  }

  snakeBack(): void {
    this.#back = this.temper.BackTime / MILLIS;
  }

  /** Part of it has died: that may be too much. */
  addSnakeCrazy(): void {
    this.#anger += this.temper.DieAddCrazy;
    if (WHOLE * random() < this.temper.InitCrazy + this.#anger) this.snakeCrazy();
  }

  /** A rage that runs gets no longer. */
  snakeCrazy(): void {
    if (this.snakeCrazying) return;
    this.snakeCrazying = true;
    this.#rage = this.temper.CrazyTime / MILLIS;
  }

  snakeCrazyOver(): void {
    this.snakeCrazying = false;
    this.#anger = 0;
  }
}
