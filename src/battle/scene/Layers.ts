import { type GameNode, Label, Material, ProgressBar, Sprite } from '../../engine';
import { findNode } from '../manager/findNode';
import { NodeUI } from '../ui/NodeUI';
import type { Game } from './Game';

const scrolling = [
  'node-map',
  'node-bullet-area',
  'node-bullet-follow',
  'node-bullet-follow-high',
  'node-bullet-follow-high2',
  'node-boss-skill-follow',
  'node-effect',
  'node-hit',
  'node-hammer',
  'node-harm',
];

/** The nodes of a battle by name: layers of the field, and displays around it. */
export class Layers {
  readonly #nodes = new Map<string, GameNode>();
  #scrolling?: GameNode[];

  constructor(private readonly game: Game) {}

  /** Layers that move with the map. */
  get scrolling(): readonly GameNode[] {
    this.#scrolling ??= scrolling.map((name) => this.#get(name));
    return this.#scrolling;
  }

  // ---- on the field ----

  /** Monsters, gates, what lies on the ground. */
  get NodeMap(): GameNode {
    return this.#get('node-map');
  }
  get NodeBulletArea(): GameNode {
    return this.#get('node-bullet-area');
  }
  get NodeFollow(): GameNode {
    return this.#get('node-bullet-follow');
  }
  get NodeFollowHigh(): GameNode {
    return this.#get('node-bullet-follow-high');
  }
  get NodeFollowHigh2(): GameNode {
    return this.#get('node-bullet-follow-high2');
  }
  get NodeBossSkillFollow(): GameNode {
    return this.#get('node-boss-skill-follow');
  }
  get NodeEffect(): GameNode {
    return this.#get('node-effect');
  }
  get NodeHit(): GameNode {
    return this.#get('node-hit');
  }
  /** Enemy shots and thrown stones, above all effects. */
  get NodeHammer(): GameNode {
    return this.#get('node-hammer');
  }
  get NodeHarm(): GameNode {
    return this.#get('node-harm');
  }
  /** The hero's own numbers. Does not scroll, since they would sink onto his hat. */
  get NodeHeroHarm(): GameNode {
    return this.#get('node-hero-harm');
  }
  /** Shots that do not scroll. */
  get NodeBullet(): GameNode {
    return this.#get('node-bullet');
  }
  get HeroPos(): GameNode {
    return this.#get('hero-pos');
  }
  get PetPos(): GameNode {
    return this.#get('node-pet');
  }
  /** Warnings on the ground, below all figures. */
  get NodeMapWarn(): GameNode {
    return this.#get('node-map-warn');
  }
  get NodeMapSkill(): GameNode {
    return this.#get('node-map-skill');
  }
  get NodeSnake(): GameNode {
    return this.#get('node-snake');
  }
  get BgNode(): GameNode {
    return this.#get('node-bg');
  }
  get TouchNode(): GameNode {
    return this.#get('node-touch');
  }
  /** There is no camera: what it would show moves instead. */
  get MainCamera(): GameNode {
    return this.game.battlefield;
  }

  // ---- around the field ----

  /** Title of the stage. */
  get NodeLevel(): GameNode {
    return this.#get('node-level');
  }
  /** Marks of the bosses along the way. */
  get NodeProgress(): GameNode {
    return this.#get('node-progress');
  }
  get NodeMySkill(): GameNode {
    return this.#get('node-my-skill');
  }
  get NodeMySkillLv(): GameNode {
    return this.#get('node-my-skill-lv');
  }
  get AccuHarmPos(): GameNode {
    return this.#get('accu-harm-pos');
  }
  get AccuTimePos(): GameNode {
    return this.#get('accu-time-pos');
  }
  get LabBossHp(): Label {
    return this.#get('lab-boss-hp').requireComponent(Label);
  }
  get BarBossHp(): ProgressBar {
    return this.#get('bar-boss').requireComponent(ProgressBar);
  }
  get LabProgress(): Label {
    return this.#get('lab-dis').requireComponent(Label);
  }
  get MapProgress(): ProgressBar {
    return this.#get('dis-progress').requireComponent(ProgressBar);
  }
  get timeLab(): Label {
    return this.#get('lab-time').requireComponent(Label);
  }
  /** The component of all displays around the field. */
  get nodeUIObj(): NodeUI {
    return this.#get('nodeUI').requireComponent(NodeUI);
  }
  /** Bar of the hero's level. */
  get lvProgress(): GameNode {
    return this.nodeUIObj.lvProgress;
  }

  /** Searches the whole scene or below `parent`, and caches the result. */
  getChildByName(name: string, parent = this.game.node): GameNode | null {
    const node = this.#nodes.get(name) ?? findNode(parent, name);
    if (node) this.#nodes.set(name, node);
    return node;
  }

  setImgGray(node: GameNode, on: boolean): void {
    node.getComponent(Sprite)?.setMaterial(on ? new Material('gray') : null);
  }

  #get(name: string): GameNode {
    const node = this.getChildByName(name);
    if (!node) throw new Error(`the battle has no node "${name}"`);
    return node;
  }
}
