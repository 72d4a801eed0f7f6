import { E_MonsterType } from '../../../../content/enums';
import { valuesOf } from '../../../../content/monsterSkills';
import type { MonsterSkillRow } from '../../../auto/tables';
import type { Point } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import type { Slime } from './Slime';

/** Units a second of a ghost without a speed of its own. */
const SLOW = 60;
const REACH = 700;
/** Factor of pulls and pushes in waves, whose monsters come at the hero all the time. */
const WAVES_GIVE_WAY = 2;
/** Vertical distance up to which a ghost counts as level with the hero. */
const LEVEL = 10;
/** Height on the screen above which no pull or push lifts a monster. Nothing could hit it there, and the map would wait for it after the last boss. */
const TOP = 600;

/** Moves ghosts to the hero, and monsters that skills pull or push. */
export class Pursuit {
  isGhost = false;
  /** Vertical distances to the hero: below the first a ghost moves, below the second it comes straight at him. */
  #reach = REACH;
  #near = 0;
  /** Units a second. */
  #speed = 0;
  #nearSpeed = 0;
  /** Offset of the reserved place beside the hero. */
  #slot: Point | null = null;
  /** Id in the crowd simulation; 0: not part of it. */
  #agent = 0;

  constructor(private readonly monster: Slime) {}

  reset(): void {
    const { manager, uuid } = this.monster;
    this.leaveCrowd();
    if (this.#slot) manager.game.HeroObj?.ghosts.resetGhostEndPos(uuid);
    this.isGhost = false;
    this.#near = 0;
    this.#slot = null;
  }

  /** Makes the monster a ghost. */
  learn(row: MonsterSkillRow): void {
    const { sight, speed, near, nearSpeed } = valuesOf('Ghost', row);
    this.isGhost = true;
    this.#reach = sight || REACH;
    this.#speed = speed || SLOW;
    this.#near = near || this.#reach;
    this.#nearSpeed = nearSpeed || this.#speed;
  }

  bePullToPos(pos: Point, speed = 5): void {
    this.#shift(pos, speed, 2);
  }

  beRepel({ x, y }: Point, speed = 20): void {
    const { node, manager } = this.monster;
    this.#shift({ x: manager.game.lines.inside(2 * node.x - x), y: 2 * node.y - y }, speed, 3);
  }

  /** Called every frame. `dt`: seconds of battle time. */
  floatingGhost(dt: number): void {
    const { monster } = this;
    const { manager, node, IsDie, ReadyDie, MonsterType, moves, buffs, uuid } = monster;
    const { HeroObj } = manager.game;
    if (!this.isGhost || !HeroObj || !node.active || IsDie || ReadyDie || moves.isPatrolling) return;
    if (MonsterType === E_MonsterType.Boss && !manager.game.waves.isOn) return;
    if (buffs.IsVertigo()) {
      manager.game.crowd.updateAgentVelocity(this.#agent, { x: 0, y: 0 });
      return;
    }
    if (node.opacity < 255) return;
    moves.monsRun();
    this.#slot ??= HeroObj.ghosts.getSetGhostEndPos(uuid)?.pos ?? null;
    if (!this.#slot) return;
    const { x, y } = manager.HeroNodeMapPos;
    const to = { x: x + this.#slot.x, y: y + this.#slot.y };
    const speed = Math.abs(to.y - node.y) < this.#near ? this.#nearSpeed : this.#speed;
    if (node.y - to.y <= this.#reach) this.#step(to, speed * dt, dt);
  }

  /** Removes the monster from the crowd simulation. */
  leaveCrowd(): void {
    if (this.#agent) this.monster.manager.game.crowd.removeAgent(this.#agent);
    this.#agent = 0;
  }

  /** Moves by one step, which takes `dt` seconds. The crowd simulation may turn the step aside. */
  go(x: number, y: number, dt: number): void {
    const { node, manager } = this.monster;
    const { crowd } = manager.game;
    crowd.updateAgentVelocity(this.#agent, { x: x / dt, y: y / dt });
    const pos = crowd.getAgentPos(this.#agent);
    node.setPosition(pos?.x ?? node.x + x, pos?.y ?? node.y + y);
    this.monster.updateZIndex();
  }

  /** Pull or push by a distance: it does not move bosses, and moves elites less. */
  #shift(to: Point, distance: number, firmness: number): void {
    const { monster } = this;
    const { node, MonsterType, isSnake, manager, ScreenPosY, IsDie, moves } = monster;
    if (!node.isValid || IsDie || moves.readyJump || MonsterType === E_MonsterType.Boss || isSnake) return;
    const way = MonsterType === E_MonsterType.Elite ? distance / firmness : distance;
    const { isOn } = manager.game.waves;
    // Monsters of waves come back by themselves.
    const y = isOn ? to.y : Math.min(to.y, node.y + Math.max(0, TOP - ScreenPosY));
    const step = stepTo(node, { x: to.x, y }, way * GameConfig.instance.TimeScale * (isOn ? WAVES_GIVE_WAY : 1));
    // The crowd simulation would push the monster farther in a longer frame. It joins again at its new place.
    this.leaveCrowd();
    node.setPosition(node.x + step.x, node.y + step.y);
    monster.updateZIndex();
  }

  /** Moves the ghost on by its way in `dt` seconds. */
  #step(to: Point, way: number, dt: number): void {
    const { monster } = this;
    const { node, manager, moves, bodyType } = monster;
    const { HeroObj, crowd, waves } = manager.game;
    if (moves.readyJump) return;
    const gap = Math.abs(to.y - node.y);
    const { x, y } = stepTo(node, to, way);
    if (waves.isOn && !this.#agent) this.#agent = crowd.addAgent(monster, way / dt, bodyType);
    // While the hero stands still, a ghost first comes down to his height, then moves sideways.
    const isStill = !HeroObj?.isMoving;
    this.go(isStill && gap > this.#near ? 0 : x, isStill && gap < LEVEL ? 0 : y, dt);
  }
}

/** The way from one point to another, or its first part of the length `most`. */
function stepTo(from: Point, to: Point, most: number): Point {
  const [x, y] = [to.x - from.x, to.y - from.y];
  const share = Math.min(1, most / (Math.hypot(x, y) || 1));
  return { x: x * share, y: y * share };
}
