import { BoxCollider, clamp, type GameNode, Vec2 } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import { convertPos } from '../../manager/positions';
import type { Hero } from '../Hero';
import { AutoWalk } from './AutoWalk';

/** Vertical distance within which a wall limits the hero's lane. */
const WALL_REACH = 80;
/** Seconds between two checks for walls. */
const LOOK = 0.1;
/** Speed at which the hero is moved back into his lane, in units a second. */
const ASIDE = 600;
const JOYSTICK_STEP = 6;

/** The hero's movement on the screen, limited to the field and his lane. */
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

  /** A hero inside his lane does not leave it; one outside does not move further out. */
  move(dx: number, dy: number): void {
    const { node, place, sprint } = this.hero;
    if (GameConfig.instance.IsHeroDie || place.isSetting || !node.isValid) return;
    const width = GameConfig.instance.HeroMaxDisX;
    const low = sprint.isSprintFlying ? -width : Math.min(this.#left, node.x);
    const high = sprint.isSprintFlying ? width : Math.max(this.#right, node.x);
    node.x = clamp(node.x + dx, low, high);
    if (GameData.I.IsBossMoveTestMode) node.y += dy;
  }

  /** Called every frame: keeps the hero inside the field. With a direction he takes a step first. */
  moveBossMode({ x, y } = { x: 0, y: 0 }): void {
    const { node, place } = this.hero;
    if (place.isSetting) return;
    const step = JOYSTICK_STEP / (Math.hypot(x, y) || 1);
    const width = GameConfig.instance.HeroMaxDisX;
    node.x = clamp(node.x + x * step, -width, width);
    node.y = clamp(node.y + y * step, this.#bottom, this.#top);
  }

  /** `top`: height of the boss, which limits the hero's movement upwards. */
  setMaxDisY(top: number): void {
    this.#bottom = GameConfig.instance.HeroMinDisY + this.hero.node.height;
    this.#top = top + this.hero.node.height;
  }

  /**
   * Moves the hero back into his lane between the walls of a gate. In a sprint he may change it at any time, but does not pass
   * between two doors.
   */
  checkWalls(dt: number): void {
    const { node, sprint } = this.hero;
    this.#sinceLook += dt;
    if (this.#sinceLook >= LOOK || sprint.isSprintFlying) this.lookForWalls();
    const outside = Math.max(0, this.#left - node.x) - Math.max(0, node.x - this.#right);
    if (!outside) return;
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
      // A post exactly above the hero limits him on the side of the field where the post stands.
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
  /** `T_AutoHeroMoveType`: 1 a random column, 2 the nearest monster, 3 the monster with the fewest hp. */
  set auto_moveType(type: number) {
    this.auto.type = type;
  }

  noticeMove(): void {
    const { node } = this.hero;
    this.hero.isMoving = node.x !== this.#last.x || node.y !== this.#last.y;
    this.#last.copy(node);
  }

  /** Sets the lane to the full width of the field. */
  #open(): void {
    this.#right = GameConfig.instance.HeroMaxDisX;
    this.#left = -this.#right;
  }
}

const widthOf = (wall: GameNode): number => wall.getComponent(BoxCollider)?.size.width ?? wall.width;
