import { E_TimingType } from '../../../../content/enums';
import { GameNode } from '../../../engine';
import { log } from '../../../framework';
import { GameConfig } from '../../data/GameConfig';
import { convertToCanvasPos } from '../../manager/positions';
import { fieldOf, setField } from '../../skill/engine/skillFields';
import { Skill } from '../../skill/Skill';
import type { Hero } from '../Hero';

/** Degrees a second. */
const TURN = -180;
/** Seconds in which blades appear and disappear. */
const FADE = 0.2;
/** Distance from the hero. Nearer blades would be hidden by his figure. */
const RADIUS = 130;

/** Two blades that lie opposite each other. */
interface Pair {
  node: GameNode;
  /** Remaining seconds. */
  left: number;
  /** Speed factor. The ring turns at the highest one of all pairs. */
  pace: number;
}

const skillsOf = ({ node }: Pair): Skill[] => node.getComponentsInChildren(Skill);

/** The ring of blades around the hero. */
export class HeroBlades {
  #pairs: Pair[] = [];
  #turns = 0;

  constructor(private readonly hero: Hero) {}

  /** Adds blades for `s` seconds. `angle`: how far each leans back, in degrees. `pace`: factor of the ring's speed. */
  addNewSurBlade(nodes: readonly GameNode[], s: number, angle = 0, pace = 1): void {
    for (let i = 0; i < nodes.length; i += 2) {
      const pair = new GameNode();
      for (const [k, blade] of nodes.slice(i, i + 2).entries()) {
        const side = k ? -1 : 1;
        pair.addChild(blade);
        blade.setPosition(0, side * RADIUS);
        // Both point outwards.
        blade.angle = (k ? 180 : 0) - angle;
      }
      pair.opacity = 0;
      this.#ring?.addChild(pair);
      this.#pairs.push({ node: pair, left: s, pace });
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
    // The fastest pair sets the speed of the ring.
    ring.angle += TURN * Math.max(...this.#pairs.map(({ pace }) => pace)) * dt;
    const turns = Math.trunc(ring.angle / 360);
    if (turns !== this.#turns) {
      log('又一圈');
      this.hero.owner.triggers.CircleAddSkill();
    }
    this.#turns = turns;
    const { SurBladeBomb, SurBladeBombWarnTime, SurBladeBombWarnBlink } = GameConfig.instance;
    for (const pair of this.#pairs) {
      pair.left -= dt;
      pair.node.opacity = 255 * Math.min(pair.node.opacity / 255 + dt / FADE, Math.max(0, pair.left / FADE), 1);
      if (!SurBladeBomb || pair.left > SurBladeBombWarnTime) continue;
      const isBright = Math.floor((pair.left / SurBladeBombWarnTime) * SurBladeBombWarnBlink) % 2 > 0;
      for (const { look } of skillsOf(pair)) look.warn(isBright);
      if (pair.left <= 0) this.#burst(pair);
    }
    this.#removeOld();
  }

  /** After a kill by the skill: blades with `KillToChangeAttr` gain attributes, up to a maximum. */
  killToChangeAttr(skillId: number): void {
    for (const pair of this.#pairs)
      for (const { Config } of skillsOf(pair)) {
        if (Config.Id !== skillId) continue;
        for (const { AttrId, Value, MaxValue } of Config.KillToChangeAttr ?? [])
          setField(Config, AttrId, Math.min(MaxValue, Number(fieldOf(Config, AttrId)) + Value));
      }
  }

  /** Fires the skills that are triggered by the end of a blade. */
  #burst(pair: Pair): void {
    for (const { Config, node, owner } of skillsOf(pair)) owner.timing.fire(Config, E_TimingType.AttackEnded, convertToCanvasPos(node));
  }

  #removeOld(): void {
    const old = this.#pairs.filter(({ left }) => left <= 0);
    if (!old.length) return;
    this.#pairs = this.#pairs.filter(({ left }) => left > 0);
    for (const pair of old) {
      // Blades that have a pool return to it; others are destroyed with the pair.
      for (const skill of skillsOf(pair)) skill.RemoveSelf();
      pair.node.destroy();
    }
    this.#spread();
  }

  /** Spreads the pairs evenly round the circle. */
  #spread(): void {
    for (const [i, { node }] of this.#pairs.entries()) node.angle = (180 / this.#pairs.length) * i;
  }

  get #ring(): GameNode | null {
    return this.hero.node.getChild('sur-blade2');
  }
}
