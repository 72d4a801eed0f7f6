import { GameNode } from '../../../engine';
import { Skill } from '../../skill/Skill';
import type { Hero } from '../Hero';

/** Degrees a second. */
const TURN = -180;
/** Wide of his figure, which hides what is nearer. */
const RADIUS = 130;

/** Two blades that lie opposite each other. */
interface Pair {
  node: GameNode;
  /** Seconds. */
  left: number;
}

/** The ring of blades around him. */
export class HeroBlades {
  #pairs: Pair[] = [];
  #turns = 0;

  constructor(private readonly hero: Hero) {}

  /** They turn with him for so long. `angle` is how far each one leans back. */
  addNewSurBlade(_count: number, s: number, nodes: readonly GameNode[], angle = 0): void {
    for (let i = 0; i < nodes.length; i += 2) {
      const pair = new GameNode();
      for (const [k, blade] of nodes.slice(i, i + 2).entries()) {
        const side = k ? -1 : 1;
        pair.addChild(blade);
        blade.setPosition(0, side * RADIUS);
        // Both point outwards.
        blade.angle = (k ? 180 : 0) - angle;
      }
      this.#ring?.addChild(pair);
      this.#pairs.push({ node: pair, left: s });
    }
    this.#spread();
  }

  RemoveSurBlade(): void {
    for (const pair of this.#pairs) pair.left = 0;
    this.#removeOld();
  }

  update(dt: number): void {
    const ring = this.#ring;
    if (!ring || !this.#pairs.length) return;
    ring.angle += TURN * dt;
    const turns = Math.trunc(ring.angle / 360);
    if (turns !== this.#turns) this.hero.owner.triggers.CircleAddSkill();
    this.#turns = turns;
    for (const pair of this.#pairs) pair.left -= dt;
    this.#removeOld();
  }

  #removeOld(): void {
    const old = this.#pairs.filter(({ left }) => left <= 0);
    if (!old.length) return;
    this.#pairs = this.#pairs.filter(({ left }) => left > 0);
    for (const { node } of old) {
      // Those that have a pool go there; the others end with the pair.
      for (const blade of [...node.childNodes]) blade.getComponent(Skill)?.RemoveSelf();
      node.destroy();
    }
    this.#spread();
  }

  /** Evenly round the circle. */
  #spread(): void {
    for (const [i, { node }] of this.#pairs.entries()) node.angle = (180 / this.#pairs.length) * i;
  }

  get #ring(): GameNode | null {
    return this.hero.node.getChild('sur-blade2');
  }
}
