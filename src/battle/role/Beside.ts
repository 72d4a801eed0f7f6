import type { Point } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import type { Teammales } from './Teammales';

/** From one hero to the other, so that neither hides the other. */
const APART = 175;
/** He keeps a little back, and farther while they pass each other. */
const BACK = 40;
const PASSING = 250;
/** In so many seconds he would stand where he wants to. */
const LAG = 0.12;

/** Keeps the teammate beside the player's hero. */
export class Beside {
  /** Where he walks in. */
  static readonly ENTRY: Point = { x: -APART, y: -BACK };

  constructor(private readonly mate: Teammales) {}

  /** As near to this column as he comes without leaving his side of the hero; he changes it where there is no room. */
  free(x: number): number {
    const hero = this.#hero;
    if (!hero) return x;
    const own = this.mate.node.x < hero.x ? -1 : 1;
    const side = Math.abs(hero.x + own * APART) <= GameConfig.instance.HeroMaxDisX ? own : -own;
    return side > 0 ? Math.max(x, hero.x + APART) : Math.min(x, hero.x - APART);
  }

  /** He falls back with the hero, and goes round behind him where they cross. */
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
