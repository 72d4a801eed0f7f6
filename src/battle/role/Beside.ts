import type { Point } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import type { Teammales } from './Teammales';

/** Horizontal distance between the two heroes, so that neither covers the other. */
const APART = 175;
/** Distance behind the hero. It grows to `PASSING` while the two cross. */
const BACK = 40;
const PASSING = 250;
/** Time constant of the follow movement, in seconds. */
const LAG = 0.12;

/** Keeps the teammate beside the player's hero. */
export class Beside {
  /** Position at the end of the entrance. */
  static readonly ENTRY: Point = { x: -APART, y: -BACK };

  constructor(private readonly mate: Teammales) {}

  /** Nearest column to `x` that keeps `APART` from the hero. The teammate changes sides only where his side has no room. */
  free(x: number): number {
    const hero = this.#hero;
    if (!hero) return x;
    const own = this.mate.node.x < hero.x ? -1 : 1;
    const side = Math.abs(hero.x + own * APART) <= GameConfig.instance.HeroMaxDisX ? own : -own;
    return side > 0 ? Math.max(x, hero.x + APART) : Math.min(x, hero.x - APART);
  }

  /** Moves the teammate to his place behind the hero. */
  update(dt: number): void {
    const hero = this.#hero;
    const { node, place } = this.mate;
    if (!hero || place.isSetting) return;
    const aside = Math.min(1, Math.abs(node.x - hero.x) / APART);
    const y = hero.y - BACK - (PASSING - BACK) * Math.sqrt(1 - aside ** 4);
    node.y += (y - node.y) * Math.min(1, dt / LAG);
  }

  get #hero(): Point | undefined {
    return this.mate.game.HeroObj?.node;
  }
}
