import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

type Stage = 1 | 2 | 3;
const speeds: Readonly<Record<Stage, number>> = { 1: 1, 2: 1.5, 3: 2 };
const FASTEST = 3;
const STEP = 0.5;

/**
 * How fast the battle's time runs. Everybody who wants it otherwise has a wish of his own and takes only that back:
 * slow motion comes before the boss area, the boss area before the player's choice. Nobody else writes `TimeScale`.
 */
export class BattleSpeed {
  #chosen = 1;
  #bossArea: number | null = null;
  #slowMotion: number | null = null;

  constructor(private readonly game: Game) {}

  /** The player's choice, whatever goes on. */
  get _timeScale(): number {
    return this.#chosen;
  }

  /** Speed 1, 1.5 or 2. Refused during a sprint: then it does not call back. */
  setSpeed2(stage: Stage, callback?: () => void): void {
    if (this.game.sprint.isRunning) return;
    this.#choose(speeds[stage] ?? this.#chosen);
    callback?.();
  }

  /** For testers: faster by a half, and from the fastest on to the slowest. */
  onSpeed(): void {
    if (this.game.sprint.isRunning) return;
    this.#choose(this.#chosen + STEP > FASTEST ? STEP : this.#chosen + STEP);
  }

  /** A boss comes near: it is fought at the usual speed, unless the player wants it otherwise. */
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

  /** The last boss falls. */
  lowTimer(): void {
    const { BossDieTimeScale, BossDieResumeTimeScale } = GameConfig.instance;
    this.#slowMotion = BossDieTimeScale;
    this.#apply();
    this.game.scheduleOnce(this.#endSlowMotion, BossDieResumeTimeScale);
  }

  /** The battle is over: everything runs at the usual speed. */
  resumeSpeed(): void {
    this.#slowMotion = null;
    this.#choose(1);
  }

  /** Whoever chooses in front of a boss means this fight, too. */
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
