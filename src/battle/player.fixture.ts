import { pieceStage } from '../../content/tables/Equipment';
import { type Player, rows } from '../../server/core';
import { newPiece } from '../../server/core/gear';
import { fillTeam } from '../../server/core/unlocks';
import { BoxCollider, type GameNode, RADIANS } from '../engine';
import { E_PropTag } from './data/enums';
import { GameConfig } from './data/GameConfig';
import type { HeadlessBattle } from './headless.fixture';
import { PropDrop } from './prop/PropDrop';
import { MapSkill } from './skill/map/MapSkill';
import { MapSkillWarn } from './skill/map/MapSkillWarn';
import { MonSkill } from './skill/monster/MonSkill';

/** What a player usually owns when he comes to the stage. */
export function grow(me: Player, stage: number): void {
  const hero = me.heroes[me.hero];
  if (hero) hero.level = stage;
  // Once they are open, talents take all gold that lies about.
  me.talent = stage > 5 ? Math.round(23 + 1.2 * stage) : 0;
  me.talent2 = Math.max(0, Math.round(0.55 * (stage - 18)));
  for (const { Id } of rows('Pet')) if (Object.keys(me.pets).length < stage / 8 - 0.5) me.pets[Id] = Math.min(5, Math.floor(stage / 16));
  for (const { Id } of rows('CoreBase').filter(({ Hide }) => !Hide)) if (Object.keys(me.cores).length < 2 + stage / 3) me.cores[Id] ??= 1;
  for (const id of Object.keys(me.cores)) me.cores[Number(id)] = Math.floor(1 + stage / 2);
  const quality = 1 + Math.min(4, Math.floor((stage - 1) / 5));
  for (const [i, slot] of me.slots.entries()) {
    // Each stage brings a piece for the next slot.
    const found = stage - 1 - ((stage + 4 - i) % SLOTS);
    const piece = rows('Equipment').find(
      ({ Type, Stage, Quality }) => Type === i + 1 && Stage === pieceStage(Math.max(0, found)) && Quality === quality,
    );
    slot.level = Math.round(1 + 1.3 * (stage - 1));
    if (piece) slot.equip = newPiece(me, piece.Id);
  }
  fillTeam(me);
}

const SLOTS = 6;

/** Requests that tell how a battle has ended. */
const ENDS = ['battle.level.result', 'pvp.battle.end', 'team.battle.end', 'talent.fight.end', 'wave.end'];
/** Looks around so often. */
const GLANCE = 0.25;
/** Units in a second that his thumb moves the hero by. */
const THUMB = 900;
const LANES = 17;
/** So far ahead he looks for what he might run into. */
const SIGHT = 420;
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
  /** There is time to walk through it. */
  isOpen?: boolean;
}

/** Plays tolerably: goes where the least comes towards him and where he still hits somebody. */
export class TestPlayer {
  /** Blows that cost hp. */
  wounds = 0;
  #goal = 0;
  #sinceGlance = GLANCE;
  #hp = 0;
  #harm = 0;
  /** Seconds in which he has hurt nobody: he dares more and more to go where he can. */
  #idle = 0;
  /** Where everybody stood at the last glance. */
  #before = new Map<string, number>();

  constructor(private readonly battle: HeadlessBattle) {}

  /** Plays to the end, for so many seconds at most; tells whether he has won. Undefined: there was no end. */
  async play(seconds: number): Promise<boolean | undefined> {
    const { battle } = this;
    for (let time = 0; time < seconds; time += 1 / 60) {
      const end = battle.server.asked.find(({ route }) => ENDS.includes(route))?.body as
        | { Result?: number; FightStat?: number; IsWin?: number }
        | undefined;
      if (end) return (end.Result ?? end.FightStat ?? end.IsWin) === 1;
      // Doors open dialogs that nobody can show here: told so, the battle goes on.
      if (GameConfig.instance.IsPause) await Promise.resolve();
      this.#steer(1 / 60);
      battle.step();
      const hp = battle.game.HeroObj?.life.RealHp ?? 0;
      if (hp < this.#hp) this.wounds += 1;
      this.#hp = hp;
    }
    return undefined;
  }

  #steer(dt: number): void {
    const { game } = this.battle;
    const hero = game.HeroObj;
    if (!hero || GameConfig.instance.IsPause) return;
    this.#sinceGlance += dt;
    if (this.#sinceGlance >= GLANCE) {
      const harm = game.outcome.getAllHarm();
      this.#idle = harm > this.#harm ? 0 : this.#idle + GLANCE;
      this.#harm = harm;
      this.#sinceGlance = 0;
      this.#goal = this.#choose();
    }
    const way = this.#goal - hero.node.x;
    hero.walk.move(Math.sign(way) * Math.min(Math.abs(way), THUMB * dt), 0);
  }

  #choose(): number {
    const { game, manager } = this.battle;
    const at = manager.HeroNodeMapPos;
    const dangers = this.#dangers();
    const side = GameConfig.instance.HeroMaxDisX;
    let best = { x: at.x, cost: Number.POSITIVE_INFINITY };
    for (let i = 0; i < LANES; i++) {
      const x = side * ((2 * i) / (LANES - 1) - 1);
      let cost = Math.abs(x - at.x) / 800;
      for (const { x: left, y, width, height, weight, isOpen } of dangers) {
        const ahead = Math.max(0, Math.abs(y - at.y) - height - 55);
        if (y < at.y - height - 60 || ahead > SIGHT) continue;
        const room = Math.abs(left - x) - width - HALF_WIDTH;
        if (room < 15) cost += weight * (1 - ahead / SIGHT) * (room < 0 ? 1 : 0.3);
        // He would have to pass through it.
        if (!isOpen && ahead < 40 && (left - x) * (left - at.x) < 0) cost += weight;
      }
      const aims = game.culling.monsters.filter(({ node }) => node.y > at.y + 100 && Math.abs(node.x - x) < 70);
      if (aims.length) cost -= 1 + this.#idle;
      if (cost < best.cost) best = { x, cost };
    }
    return best.x;
  }

  #dangers(): Danger[] {
    const { game } = this.battle;
    const { NodeMap, NodeHammer } = game.layers;
    const before = this.#before;
    this.#before = new Map(game.culling.monsters.map(({ uuid, node }) => [uuid, node.x]));
    const found: Danger[] = game.culling.monsters
      .filter(({ IsDie }) => !IsDie)
      .map(({ uuid, node, boxCollider }) => ({
        // Whoever walks about will be a little further.
        x: 2 * node.x - (before.get(uuid) ?? node.x),
        y: node.y,
        width: (boxCollider?.size.width ?? 0) / 2,
        height: (boxCollider?.size.height ?? 0) / 2,
        weight: 10,
      }));
    for (const node of [...NodeMap.childNodes, ...NodeHammer.childNodes]) {
      const seen = node.active ? (this.#strike(node) ?? this.#spikes(node)) : undefined;
      if (seen) found.push(seen);
    }
    return [...found, ...this.#hazards()];
  }

  /** What the land does. Its marks stand still on the screen. */
  #hazards(): Danger[] {
    const { game, manager } = this.battle;
    const { NodeMapWarn, NodeMapSkill, HeroPos } = game.layers;
    const kinds = [NodeMapWarn, NodeMapSkill].flatMap(({ childNodes }) => childNodes);
    const marks = kinds.flatMap(({ childNodes }) => childNodes.filter(({ active }) => active));
    return marks.flatMap((node) => {
      const radius = node.getComponent(MapSkill)?.collider.radius ?? (node.getComponent(MapSkillWarn) ? MARK * node.scaleX : 0);
      const y = node.y - HeroPos.y - (game.HeroObj?.node.y ?? 0) + manager.HeroNodeMapPos.y;
      return radius ? { x: node.x, y, width: radius, height: radius, weight: 9 } : [];
    });
  }

  #strike(node: GameNode): Danger | undefined {
    const skill = node.getComponent(MonSkill);
    if (!skill?.Config) return undefined;
    const { img, scale, updateMove, moveFoward, moveSpeed } = skill;
    if (updateMove) {
      // Where it comes past him.
      const way = moveFoward * RADIANS;
      const fall = -Math.sin(way) * moveSpeed;
      const time = Math.max(0, node.y - this.battle.manager.HeroNodeMapPos.y) / Math.max(1, fall);
      return { x: node.x + Math.cos(way) * moveSpeed * time, y: node.y, width: 25, height: 25, weight: 8 };
    }
    if (!img) return undefined;
    // What fills the mark says when it strikes.
    const full = skill.imgWarn?.scaleY ?? 1;
    const { x, y, width, height, anchorX, anchorY } = img.node;
    return {
      x: node.x + scale.x + scale.scaleX * (x + (0.5 - anchorX) * width),
      y: node.y + scale.y + scale.scaleY * (y + (0.5 - anchorY) * height),
      width: (width * scale.scaleX) / 2,
      height: (height * scale.scaleY) / 2,
      weight: 3 + 9 * full,
      isOpen: full < 0.6,
    };
  }

  #spikes(node: GameNode): Danger | undefined {
    const box = node.getComponent(PropDrop) && node.getComponent(BoxCollider);
    return box && box.tag === E_PropTag.Prick
      ? { x: node.x, y: node.y, width: box.size.width / 2, height: box.size.height / 2, weight: 8 }
      : undefined;
  }
}
