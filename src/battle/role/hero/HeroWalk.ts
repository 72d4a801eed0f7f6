import { BoxCollider, type GameNode, Vec2 } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import { convertPos } from '../../manager/positions';
import type { Hero } from '../Hero';
import { AutoWalk } from './AutoWalk';

/** So near above or below him a wall keeps him in his lane. */
const WALL_REACH = 80;
/** Seconds from one look at the walls to the next. */
const LOOK = 0.1;
/** Units a second in which he gets out of a wall's way. */
const ASIDE = 600;
const JOYSTICK_STEP = 6;

/** How he moves on the screen: sideways, within the field and his lane. */
export class HeroWalk {
  readonly auto: AutoWalk;
  #left = 0;
  #right = 0;
  #bottom = 0;
  #top = 0;
  #sinceLook = 0;
  readonly #place = new Vec2();
  readonly #wall = new Vec2();
  readonly #last = new Vec2();

  constructor(private readonly hero: Hero) {
    this.auto = new AutoWalk(hero);
  }

  init(): void {
    const { HeroMinDisY, HeroMaxDisY } = GameConfig.instance;
    this.#bottom = HeroMinDisY;
    this.#top = HeroMaxDisY;
    this.#open();
  }

  /** He does not leave his lane; where he is out of it already, he is not thrown back into it either. */
  move(dx: number, dy: number): void {
    const { node, place, sprint } = this.hero;
    if (GameConfig.instance.IsHeroDie || place.isSetting || !node.isValid) return;
    const width = GameConfig.instance.HeroMaxDisX;
    const low = sprint.isSprintFlying ? -width : Math.min(this.#left, node.x);
    const high = sprint.isSprintFlying ? width : Math.max(this.#right, node.x);
    node.x = Math.min(high, Math.max(low, node.x + dx));
    if (GameData.I.IsBossMoveTestMode) node.y += dy;
  }

  /** Keeps him on the field, wherever the joystick points. */
  moveBossMode({ x, y }: { x: number; y: number }): void {
    const { node, place } = this.hero;
    if (place.isSetting) return;
    const step = JOYSTICK_STEP / (Math.hypot(x, y) || 1);
    const width = GameConfig.instance.HeroMaxDisX;
    node.x = Math.min(width, Math.max(-width, node.x + x * step));
    node.y = Math.min(this.#top, Math.max(this.#bottom, node.y + y * step));
  }

  /** The boss stands there. */
  setMaxDisY(top: number): void {
    this.#bottom = GameConfig.instance.HeroMinDisY + this.hero.node.height;
    this.#top = top + this.hero.node.height;
  }

  /** Keeps him in his lane between the walls of a gate. */
  checkWalls(dt: number): void {
    this.#sinceLook += dt;
    if (this.#sinceLook >= LOOK) this.lookForWalls();
    const { node, sprint } = this.hero;
    const outside = Math.max(0, this.#left - node.x) - Math.max(0, node.x - this.#right);
    if (!outside || sprint.isSprintFlying) return;
    const step = Math.min(Math.abs(outside), ASIDE * dt);
    this.move(Math.sign(outside) * step, 0);
  }

  lookForWalls(): void {
    this.#sinceLook = 0;
    this.#open();
    const { manager, game, node } = this.hero;
    const map = game.layers.NodeMap;
    const hero = convertPos(map, node, undefined, this.#place);
    for (const wall of manager.PropWallArr) {
      if (!wall?.isValid || !wall.activeInTree) continue;
      const { x, y } = convertPos(map, wall, undefined, this.#wall);
      if (Math.abs(y - hero.y) >= WALL_REACH) continue;
      const room = (widthOf(wall) + node.width) / 2;
      // A post in his own column belongs to the side of the field on which it stands.
      if (x < hero.x || (x === hero.x && x < 0)) this.#left = Math.max(this.#left, x + room);
      else this.#right = Math.min(this.#right, x - room);
    }
  }

  autoMove(dt: number): void {
    this.auto.update(dt);
  }

  get auto_moveType(): number {
    return this.auto.type;
  }
  /** Whom he follows by himself: 1 anybody, 2 the nearest, 3 the one with the fewest hp. */
  set auto_moveType(type: number) {
    this.auto.type = type;
  }

  noticeMove(): void {
    const { node } = this.hero;
    this.hero.isMoving = node.x !== this.#last.x || node.y !== this.#last.y;
    this.#last.copy(node);
  }

  /** The whole width is his. */
  #open(): void {
    this.#right = GameConfig.instance.HeroMaxDisX;
    this.#left = -this.#right;
  }
}

const widthOf = (wall: GameNode): number => wall.getComponent(BoxCollider)?.size.width ?? wall.width;
