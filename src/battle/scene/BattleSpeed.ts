import { FASTEST_SPEED } from '../../../content/limits';
import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

type Stage = 1 | 2 | 3;
const speeds: Readonly<Record<Stage, number>> = { 1: 1, 2: 1.5, 3: FASTEST_SPEED };
const FASTEST = 3;
const STEP = 0.5;

/**
 * Speed of the battle's time. Each cause sets and removes its own value: slow motion has priority over the boss area,
 * and the boss area over the player's choice. Only this class changes `TimeScale`.
 */
export class BattleSpeed {
  #chosen = 1;
  #bossArea: number | null = null;
  #slowMotion: number | null = null;
  /** What the player has chosen during a sprint. */
  #later: (() => void) | undefined;

  constructor(private readonly game: Game) {}

  /** Speed chosen by the player, even while another one applies. */
  get _timeScale(): number {
    return this.#chosen;
  }

  /** Sets speed 1, 1.5 or 2, then calls `callback`. During a sprint both wait for its end. */
  setSpeed2(stage: Stage, callback?: () => void): void {
    if (this.game.sprint.isRunning) {
      this.#later = () => this.setSpeed2(stage, callback);
      return;
    }
    this.#choose(speeds[stage] ?? this.#chosen);
    callback?.();
  }

  /** Called at the end of a sprint. */
  catchUp(): void {
    this.#later?.();
    this.#later = undefined;
  }

  /** For testers: raises the speed by 0.5. After the highest speed the lowest follows. */
  onSpeed(): void {
    if (this.game.sprint.isRunning) return;
    this.#choose(this.#chosen + STEP > FASTEST ? STEP : this.#chosen + STEP);
  }

  /** Sets normal speed near a boss, unless the player has switched this off. */
  setBossAreaTimeScale(): void {
    if (!GameConfig.instance.OpenChangeBossTimeScale || !this.game.mode.isStage || this.#chosen === 1) return;
    this.#bossArea = 1;
    this.#apply();
    this.game.layers.nodeUIObj.setSpeedStage(1);
  }

  resetBossAreaTimeScale(): void {
    if (this.#bossArea === null) return;
    this.#bossArea = null;
    this.#apply();
    this.game.layers.nodeUIObj.setSpeedStage(this.#chosen === speeds[2] ? 2 : 3);
  }

  /** Slow motion at the death of the last boss. */
  lowTimer(): void {
    const { BossDieTimeScale, BossDieResumeTimeScale } = GameConfig.instance;
    this.#slowMotion = BossDieTimeScale;
    this.#apply();
    this.game.scheduleOnce(this.#endSlowMotion, BossDieResumeTimeScale);
  }

  /** Returns to normal speed at the end of the battle. */
  resumeSpeed(): void {
    this.#slowMotion = null;
    this.#choose(1);
  }

  /** A choice near a boss replaces the speed of the boss area. */
  #choose(speed: number): void {
    this.#chosen = speed;
    this.#bossArea = null;
    this.#apply();
  }

  readonly #endSlowMotion = (): void => {
    this.#slowMotion = null;
    this.#apply();
  };

  #apply(): void {
    GameConfig.instance.TimeScale = this.#slowMotion ?? this.#bossArea ?? this.#chosen;
  }
}
