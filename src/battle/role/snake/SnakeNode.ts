import type { DamageRecord } from '../../contracts';
import type { SnakeFight } from '../../scene/SnakeFight';
import type { Snake } from './Snake';
import type { SnakeGroup } from './SnakeGroup';
import type { PathPlace } from './SnakePath';

/** Speed at which the front closes a gap, in part distances a second. */
const CLOSING = 6;

const place: PathPlace = { x: 0, y: 0, angle: 0 };

/** Position of one part of the dragon on the path, linked to its neighbours. The last part pushes all others. */
export class SnakeNode {
  /** Next part towards the tail. */
  prev: SnakeNode | null = null;
  /** False while there is a gap between this part and the one behind it. */
  isInChain = true;
  /** Null for the head. */
  group: SnakeGroup | null = null;

  constructor(
    readonly fight: SnakeFight,
    readonly snake: Snake,
    /** Next part towards the head. */
    public next: SnakeNode | null,
    /** Distance from the start of the path. */
    public pos: number,
  ) {
    if (next) next.prev = this;
  }

  /** Moves this part, and all parts ahead of it. */
  moveBy(length: number, dt: number): void {
    this.pos += length;
    this.syncPosition();
    for (let node = this.next; node; node = node.next) node.follow(dt);
  }

  follow(dt: number): void {
    const { SnakeNodeIndent, pace } = this.fight;
    const target = (this.prev?.pos ?? 0) + SnakeNodeIndent;
    if (!this.isInChain) {
      this.pos -= CLOSING * SnakeNodeIndent * dt;
      if (this.pos <= target) {
        this.isInChain = true;
        pace.recoil();
      }
    }
    if (this.isInChain) this.pos = target;
    this.syncPosition();
  }

  syncPosition(): void {
    const { fight, snake, pos, group } = this;
    fight.path.locate(pos, place);
    snake.moveTo(place);
    if (group?.mainNode === this) group.updateLabelPos();
    if (pos > fight.path.length) fight.snakeAtk();
  }

  /** True once the part is far enough on the path to be hurt. */
  get #isOut(): boolean {
    return this.pos >= this.fight.SnakeNodeIndent;
  }

  /** False if the hit has no effect. */
  onHurt(hit: DamageRecord): boolean {
    return this.#isOut && this.group?.onHurt(hit) === true;
  }

  /** Removes the part from the chain. The parts ahead slide back to close the gap, unless none is left behind. */
  onDestroy(): void {
    const { prev, next, fight } = this;
    if (prev) prev.next = next;
    else fight.snakeRoot = next;
    if (!next) return;
    next.prev = prev;
    next.isInChain = !prev;
  }
}
