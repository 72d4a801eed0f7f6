import { MILLIS } from '../../../../content/units';
import type { StageSkillRow } from '../../../auto/tables';
import { Component, type GameNode } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';

/** How a warning shows the remaining time. */
export enum WarnType {
  Blink = 1,
  Grow,
}

const STEP = 0.2;
/** Radius of the ring in the picture. */
const RING = 92;

/** Marks the place where the map is about to attack. */
export class MapSkillWarn extends Component {
  // bound in the prefab
  type = WarnType.Blink;
  /** The node that blinks or grows. */
  warnNode!: GameNode;

  /** Elapsed and total time, in seconds of battle time. */
  #time = 0;
  #length = 0;
  #done: (() => void) | null = null;

  /** `done` runs when the time is over, and has to remove the mark. */
  init({ WarnTime, Radius }: StageSkillRow, done: () => void): void {
    this.#time = 0;
    this.#length = WarnTime / MILLIS;
    this.#done = done;
    this.node.setScale(Radius / RING);
    this.#show();
  }

  override update(dt: number): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    if (IsPause || !this.#done) return;
    this.#time += dt * TimeScale;
    this.#show();
    if (this.#time < this.#length) return;
    const done = this.#done;
    this.#done = null;
    done();
  }

  #show(): void {
    if (this.type === WarnType.Grow) this.warnNode.setScale(Math.min(1, this.#time / this.#length));
    else this.warnNode.opacity = Math.floor(this.#time / STEP) % 2 ? 0 : 255;
  }
}
