import { random } from '../../engine';
import { fm } from '../../framework';
import type { KitComponent } from '../../uikit';
import type { UIHeroSpineComp } from '../Common/view/UIHeroSpineComp';
import { WandoerBehaviorTree } from './behavior/WanderBehaviorTree';

/** Figures keep so far from each other that none hides another. */
const ROOM = 84;

/** Walks a figure about its ground. Places are those of the ground, from its upper left corner. */
export class Wanderer {
  /** Its place among the heroes or among the pets. */
  index = 0;
  /** Units a second. */
  moveSpeed = 100;
  /** Size of the ground. */
  lx = 0;
  ly = 0;
  /** Where it is going. */
  tx = 0;
  ty = 0;
  readonly tree = new WandoerBehaviorTree(this);
  /** All who are on the island. */
  #company: Wanderer[] = [];
  /** Seconds until it gives up a place that it does not get to. */
  #patience = 0;
  /** Seconds for which it is busy with the player. */
  #busy = 0;
  #anim = 'idle';

  constructor(readonly figure: KitComponent & { spine: UIHeroSpineComp }) {}

  get x(): number {
    return this.figure.x;
  }

  get y(): number {
    return this.figure.y;
  }

  /** Where its ground lies. */
  get groundX(): number {
    return this.figure.parent?.x ?? 0;
  }

  get groundY(): number {
    return this.figure.parent?.y ?? 0;
  }

  get isLoaded(): boolean {
    return this.figure.spine.isLoaded;
  }

  /** Joins the others, where the one with this index has stood last. */
  place(index: number, width: number, height: number, company: Wanderer[]): void {
    this.index = index;
    this.#company = company;
    this.lx = width;
    this.ly = height;
    // It stands on its feet, and turns about its middle.
    this.figure.setPivot(0.5, 1, true);
    const { islandHeroPos } = fm.canteenCtrl;
    const last = islandHeroPos.get(index);
    if (last) {
      this.tx = last.x;
      this.ty = last.y;
    } else {
      this.findNextPos();
      islandHeroPos.set(index, { x: this.tx, y: this.ty });
    }
    // Heroes and pets share their places, but do not stand on each other's feet.
    if (this.#roomAt(this.tx, this.ty) < ROOM / 2) this.findNextPos();
    this.#moveTo(this.tx, this.ty);
    company.push(this);
  }

  /** `dt` in seconds. */
  update(dt: number): void {
    if (this.#busy > 0) {
      this.#busy -= dt;
      if (this.#busy <= 0) this.#play(this.#anim);
    } else this.tree.tick(dt);
  }

  /** Does something for the player, then goes on. */
  interrupt(anim: string, seconds: number): void {
    if (!this.isLoaded) return;
    this.#busy = seconds;
    this.#play(anim);
  }

  /** Any place of the ground; of a few the one with the most room. */
  findNextPos(): void {
    let most = -1;
    for (let tries = 0; tries < 6 && most < ROOM; tries++) {
      const x = random() * this.lx;
      const y = random() * this.ly;
      const room = this.#roomAt(x, y);
      if (room <= most) continue;
      most = room;
      this.tx = x;
      this.ty = y;
    }
  }

  setOut(): void {
    const [dx, dy] = [this.tx - this.x, this.ty - this.y];
    this.#patience = 1 + (2 * Math.hypot(dx, dy)) / this.moveSpeed;
    // Runners are seen from behind: that suits who goes away from the player.
    const away = dy < -Math.abs(dx) / 2;
    this.#anim = !away && this.#knows('stroll') ? 'stroll' : 'run';
    this.#play(this.#anim);
  }

  /** A part of the way. True when it is there. */
  step(dt: number): boolean {
    const { x, y, tx, ty } = this;
    const way = this.moveSpeed * dt;
    const left = Math.hypot(tx - x, ty - y);
    if (left === 0) return true;
    if (left < way) {
      this.figure.setPosition(tx, ty);
      return true;
    }
    this.#patience -= dt;
    if (this.#patience < 0) return true;
    this.#walk(((tx - x) * way) / left, ((ty - y) * way) / left);
    return false;
  }

  /** Stands and looks about; the next visit finds it here. */
  rest(): void {
    fm.canteenCtrl.islandHeroPos.set(this.index, { x: this.x, y: this.y });
    this.#anim = this.#knows('idle_2') && random() > 0.5 ? 'idle_2' : 'idle';
    this.#play(this.#anim);
  }

  /** Goes round who stands in the way. */
  #walk(dx: number, dy: number): void {
    const { x, y, lx, ly, groundX, groundY } = this;
    let sideX = 0;
    let sideY = 0;
    for (const other of this.#company) {
      if (other === this) continue;
      const ox = other.x + other.groundX - x - groundX;
      const oy = other.y + other.groundY - y - groundY;
      const near = 1 - Math.hypot(ox, oy) / ROOM;
      if (near <= 0 || ox * dx + oy * dy <= 0) continue;
      const side = ox * dy - oy * dx < 0 ? -1 : 1;
      sideX -= dy * side * near * 1.6;
      sideY += dx * side * near * 1.6;
    }
    const length = Math.hypot(dx, dy) / Math.hypot(dx + sideX, dy + sideY);
    const toX = Math.min(Math.max(x + (dx + sideX) * length, 0), lx);
    const toY = Math.min(Math.max(y + (dy + sideY) * length, 0), ly);
    if (toX !== x) this.figure.spine.scaleX = toX > x ? 1 : -1;
    this.#moveTo(toX, toY);
  }

  /** Who stands further down is seen before the others. */
  #moveTo(x: number, y: number): void {
    this.figure.setPosition(x, y);
    this.figure.node.depth = Math.round(y);
  }

  /** How far the nearest other is from there, or from where it is going. */
  #roomAt(x: number, y: number): number {
    let room = Number.POSITIVE_INFINITY;
    for (const other of this.#company) {
      if (other === this) continue;
      const left = x + this.groundX - other.groundX;
      const top = y + this.groundY - other.groundY;
      room = Math.min(room, Math.hypot(other.x - left, other.y - top), Math.hypot(other.tx - left, other.ty - top));
    }
    return room;
  }

  #knows(anim: string): boolean {
    return this.figure.spine.spine.skeleton.findAnimation(anim) !== null;
  }

  #play(anim: string): void {
    this.figure.spine.spine.playAnim(anim, true);
  }
}
