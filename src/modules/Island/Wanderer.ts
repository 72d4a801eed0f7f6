import { clamp, random } from '../../engine';
import { fm } from '../../framework';
import type { KitComponent } from '../../uikit';
import type { UIHeroSpineComp } from '../Common/view/UIHeroSpineComp';
import { WandoerBehaviorTree } from './behavior/WanderBehaviorTree';
import { Crowd, ROOM } from './Crowd';

/** Moves a hero or pet around its ground. Positions are relative to the ground's upper left corner. */
export class Wanderer {
  /** Index among the heroes, or among the pets. */
  index = 0;
  /** Units per second. */
  moveSpeed = 100;
  /** Width and height of the ground. */
  lx = 0;
  ly = 0;
  /** Target position. */
  tx = 0;
  ty = 0;
  readonly tree = new WandoerBehaviorTree(this);
  /** All figures on the island. */
  #crowd = new Crowd();
  /** Seconds until the figure gives up a target that it cannot reach. */
  #patience = 0;

  constructor(readonly figure: KitComponent & { spine: UIHeroSpineComp }) {}

  get x(): number {
    return this.figure.x;
  }

  get y(): number {
    return this.figure.y;
  }

  /** Position of the ground on the island. */
  get groundX(): number {
    return this.figure.parent?.x ?? 0;
  }

  get groundY(): number {
    return this.figure.parent?.y ?? 0;
  }

  get isLoaded(): boolean {
    return this.figure.spine.isLoaded;
  }

  /** Adds the figure to the island, at the last position stored for its index. */
  place(index: number, width: number, height: number, crowd: Crowd): void {
    this.index = index;
    this.#crowd = crowd;
    this.lx = width;
    this.ly = height;
    // The pivot is at the feet, in the horizontal middle.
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
    // Stored positions are shared by heroes and pets. If another figure is too close, a new position is chosen.
    if (crowd.roomAt(this, this.tx, this.ty) < ROOM / 2) this.findNextPos();
    this.#moveTo(this.tx, this.ty);
    crowd.add(this);
  }

  /** `dt` in seconds. */
  update(dt: number): void {
    this.tree.tick(dt);
  }

  /** Chooses a random target. Of up to six positions, takes the one with the most room. */
  findNextPos(): void {
    let most = -1;
    for (let tries = 0; tries < 6 && most < ROOM; tries++) {
      const x = random() * this.lx;
      const y = random() * this.ly;
      const room = this.#crowd.roomAt(this, x, y);
      if (room <= most) continue;
      most = room;
      this.tx = x;
      this.ty = y;
    }
  }

  setOut(): void {
    const [dx, dy] = [this.tx - this.x, this.ty - this.y];
    this.#patience = 1 + (2 * Math.hypot(dx, dy)) / this.moveSpeed;
    // The "run" animation shows the figure from behind, which suits the way up the screen.
    const away = dy < -Math.abs(dx) / 2;
    this.#play(!away && this.#knows('stroll') ? 'stroll' : 'run');
  }

  /** Moves the figure. Returns true if it has arrived or given up. */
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

  /** Stores the position for the next visit, and plays an idle animation. */
  rest(): void {
    fm.canteenCtrl.islandHeroPos.set(this.index, { x: this.x, y: this.y });
    this.#play(this.#knows('idle_2') && random() > 0.5 ? 'idle_2' : 'idle');
  }

  #walk(dx: number, dy: number): void {
    const { x, y, lx, ly } = this;
    const [stepX, stepY] = this.#crowd.around(this, dx, dy);
    const toX = clamp(x + stepX, 0, lx);
    const toY = clamp(y + stepY, 0, ly);
    if (toX !== x) this.figure.spine.scaleX = toX > x ? 1 : -1;
    this.#moveTo(toX, toY);
  }

  /** Figures further down are drawn in front of the others. */
  #moveTo(x: number, y: number): void {
    this.figure.setPosition(x, y);
    this.figure.node.depth = Math.round(y);
  }

  #knows(anim: string): boolean {
    return this.figure.spine.spine.skeleton.findAnimation(anim) !== null;
  }

  #play(anim: string): void {
    this.figure.spine.spine.playAnim(anim, true);
  }
}
