import { BoxCollider, type GameNode, RADIANS } from '../../../engine';
import { E_PropTag } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { PropDrop } from '../../prop/PropDrop';
import type { Game } from '../../scene/Game';
import { MapSkill } from '../../skill/map/MapSkill';
import { MapSkillWarn } from '../../skill/map/MapSkillWarn';
import { MonSkill } from '../../skill/monster/MonSkill';

const LANES = 17;
/** Distance ahead within which dangers count. */
const SIGHT = 420;
/** The same for spikes. A row of them leaves one way through, which may be at the other side of the field. */
const SIGHT_OF_SPIKES = 600;
const HALF_WIDTH = 45;
/** Radius of a hazard's mark at its usual size. */
const MARK = 92;

interface Danger {
  x: number;
  y: number;
  /** Half of its size. */
  width: number;
  height: number;
  weight: number;
  /** Default: `SIGHT`. */
  sight?: number;
  /** True if the hero has time to cross it. */
  isOpen?: boolean;
}

/** Finds the column with the least danger for the hero, for his automatic movement. */
export class Lookout {
  /** x of each monster at the last look, from which its movement is estimated. */
  #before = new Map<string, number>();

  constructor(private readonly game: Game) {}

  /** Returns the best column. `price`: additional costs of a column. A monster in the way costs 10. */
  safest(price: (x: number) => number): number {
    const at = this.game.gameMgr.HeroNodeMapPos;
    const dangers = this.#dangers();
    const side = GameConfig.instance.HeroMaxDisX;
    let best = { x: at.x, cost: Number.POSITIVE_INFINITY };
    for (let i = 0; i < LANES; i++) {
      const x = side * ((2 * i) / (LANES - 1) - 1);
      let cost = price(x);
      for (const { x: left, y, width, height, weight, sight = SIGHT, isOpen } of dangers) {
        const ahead = Math.max(0, Math.abs(y - at.y) - height - 55);
        if (y < at.y - height - 60 || ahead > sight) continue;
        const room = Math.abs(left - x) - width - HALF_WIDTH;
        if (room < 15) cost += weight * (1 - ahead / sight) * (room < 0 ? 1 : 0.3);
        // The hero would have to pass through it.
        if (!isOpen && ahead < 40 && (left - x) * (left - at.x) < 0) cost += weight;
      }
      if (cost < best.cost) best = { x, cost };
    }
    return best.x;
  }

  #dangers(): Danger[] {
    const { layers, culling } = this.game;
    const before = this.#before;
    this.#before = new Map(culling.monsters.map(({ uuid, node }) => [uuid, node.x]));
    const found: Danger[] = culling.monsters
      .filter(({ IsDie }) => !IsDie)
      .map(({ uuid, node, boxCollider }) => ({
        // Where a moving monster will be at the next look.
        x: 2 * node.x - (before.get(uuid) ?? node.x),
        y: node.y,
        width: (boxCollider?.size.width ?? 0) / 2,
        height: (boxCollider?.size.height ?? 0) / 2,
        weight: 10,
      }));
    for (const node of [...layers.NodeMap.childNodes, ...layers.NodeHammer.childNodes]) {
      const seen = node.active ? (this.#strike(node) ?? spikes(node)) : undefined;
      if (seen) found.push(seen);
    }
    return [...found, ...this.#hazards()];
  }

  /** Hazards of the region. Their marks do not scroll with the map. */
  #hazards(): Danger[] {
    const { layers, gameMgr, HeroObj } = this.game;
    const kinds = [layers.NodeMapWarn, layers.NodeMapSkill].flatMap(({ childNodes }) => childNodes);
    const marks = kinds.flatMap(({ childNodes }) => childNodes.filter(({ active }) => active));
    return marks.flatMap((node) => {
      const radius = node.getComponent(MapSkill)?.collider.radius ?? (node.getComponent(MapSkillWarn) ? MARK * node.scaleX : 0);
      const y = node.y - layers.HeroPos.y - (HeroObj?.node.y ?? 0) + gameMgr.HeroNodeMapPos.y;
      return radius ? { x: node.x, y, width: radius, height: radius, weight: 9 } : [];
    });
  }

  #strike(node: GameNode): Danger | undefined {
    const skill = node.getComponent(MonSkill);
    if (!skill?.Config) return undefined;
    const { img, updateMove, moveFoward, moveSpeed } = skill;
    if (updateMove) {
      // x at which the shot passes the hero.
      const way = moveFoward * RADIANS;
      const fall = -Math.sin(way) * moveSpeed;
      const time = Math.max(0, node.y - this.game.gameMgr.HeroNodeMapPos.y) / Math.max(1, fall);
      return { x: node.x + Math.cos(way) * moveSpeed * time, y: node.y, width: 25, height: 25, weight: 8 };
    }
    if (!img) return undefined;
    // The strike comes when the mark is full.
    const full = skill.imgWarn?.scaleY ?? 1;
    const { x, y, width, height } = skill.area;
    return {
      x,
      y,
      width: width / 2,
      height: height / 2,
      weight: 3 + 9 * full,
      isOpen: full < 0.6,
    };
  }
}

function spikes(node: GameNode): Danger | undefined {
  const box = node.getComponent(PropDrop) && node.getComponent(BoxCollider);
  return box && box.tag === E_PropTag.Prick
    ? { x: node.x, y: node.y, width: box.size.width / 2, height: box.size.height / 2, weight: 12, sight: SIGHT_OF_SPIKES }
    : undefined;
}
