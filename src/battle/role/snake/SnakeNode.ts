import type { DamageRecord } from '../../contracts';
import type { SnakeFight } from '../../scene/SnakeFight';
import type { Snake } from './Snake';
import type { SnakeGroup } from './SnakeGroup';
import type { PathPlace } from './SnakePath';

/** Spaces between two parts that the front slides back in a second, to close a gap. */
const CLOSING = 6;

const place: PathPlace = { x: 0, y: 0, angle: 0 };

/** The place of one part of the dragon on its path, between its neighbours. The last one pushes all the others. */
export class SnakeNode {
  /** Towards the tail. */
  prev: SnakeNode | null = null;
  /** Keeps its distance from the one behind it; false while there is a gap. */
  isInChain = true;
  /** The head has none. */
  group: SnakeGroup | null = null;

  constructor(
    readonly fight: SnakeFight,
    readonly snake: Snake,
    /** Towards the head. */
    public next: SnakeNode | null,
    /** Way from the beginning of the path. */
    public pos: number,
  ) {
    if (next) next.prev = this;
  }

  /** Moves on, and everybody ahead with it. */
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

  /** It has come out far enough to be hurt. */
  get isOut(): boolean {
    return this.pos >= this.fight.SnakeNodeIndent;
  }

  /** False: it does not count. */
  onHurt(hit: DamageRecord): boolean {
    return this.isOut && this.group?.onHurt(hit) === true;
  }

  /** Leaves the chain. What was ahead of it slides back, unless nobody is left behind. */
  onDestroy(): void {
    const { prev, next, fight } = this;
    if (prev) prev.next = next;
    else fight.snakeRoot = next;
    if (!next) return;
    next.prev = prev;
    next.isInChain = !prev;
  }
}
