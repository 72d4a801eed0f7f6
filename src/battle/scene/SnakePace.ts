import { MILLIS } from '../../../content/units';
import { happens } from '../manager/chance';

/** Backward movement of the chain after a gap has closed. */
const RECOIL = { speed: -500, seconds: 0.2 };

/** Values of a dragon: speeds in units per second, times in ms, chances in 1/10000. */
interface Temper {
  MoveSpeed: number;
  BackSpeed: number;
  BackTime: number;
  InitCrazy: number;
  DieAddCrazy: number;
  CrazyTime: number;
  CrazySpeed: number;
}

/** Speed of a dragon. It rages when parts of it die, and backs off after a bite. */
export class SnakePace {
  /** True during a rage. */
  snakeCrazying = false;
  #rage = 0;
  /** Chance of a rage that was added by deaths since the last one. */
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

  /** Called when a group has died. This may start a rage. */
  addSnakeCrazy(): void {
    this.#anger += this.temper.DieAddCrazy;
    if (happens(this.temper.InitCrazy + this.#anger)) this.snakeCrazy();
  }

  /** Starts a rage. A running one is not prolonged. */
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
