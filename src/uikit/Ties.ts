import type { Relation } from './format';
import type { KitObject } from './KitObject';

/** Place and size. */
export interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}

type Axis = { start: Relation['side'][]; middle: Relation['side'][]; end: Relation['side'][]; size: Relation['side'] };

const across: Axis = {
  start: ['left-left', 'left-center', 'left-right'],
  middle: ['center-center'],
  end: ['right-left', 'right-center', 'right-right'],
  size: 'width',
};
const down: Axis = {
  start: ['top-top', 'top-middle', 'top-bottom'],
  middle: ['middle-middle'],
  end: ['bottom-top', 'bottom-middle', 'bottom-bottom'],
  size: 'height',
};

/** Distance that the named edge of the target has moved. */
function moved(side: Relation['side'], start: number, size: number): number {
  if (side.endsWith('-left') || side.endsWith('-top')) return start;
  if (side.endsWith('-center') || side.endsWith('-middle')) return start + size / 2;
  return start + size;
}

/** Gives an object the height of another one, now and whenever that height changes. */
export function matchHeight(object: KitObject, model: KitObject): void {
  object.height = model.height;
  object.ties ??= new Ties(object);
  object.ties.add(model, 'height');
}

/** Keeps an object at a constant distance from edges of its parent and its siblings. */
export class Ties {
  readonly #object: KitObject;
  readonly #relations: { target: KitObject; side: Relation['side'] }[] = [];

  constructor(object: KitObject) {
    this.#object = object;
  }

  add(target: KitObject, side: Relation['side']): void {
    if (!this.#relations.some((r) => r.target === target)) target.followers.push(this);
    this.#relations.push({ target, side });
  }

  /** Called when the target has moved or grown by `by`. */
  follow(target: KitObject, by: Box): void {
    const object = this.#object;
    if (object.isDisposed || (object.group?.carries && object.group === target.group)) return;
    // An object's place is relative to its parent, so only the parent's growth counts.
    const inside = target === object.parent;
    const [left, width] = this.#pull(across, target, inside ? 0 : by.left, by.width);
    const [top, height] = this.#pull(down, target, inside ? 0 : by.top, by.height);
    if (left || top || width || height) object.adjust({ left, top, width, height });
  }

  /** Shares of the object's own growth to the left and to the top that keep its distances. Null: no tie decides. */
  get yielding(): { left: number | null; top: number | null } {
    return { left: this.#yield(across), top: this.#yield(down) };
  }

  release(): void {
    for (const { target } of this.#relations) target.followers = target.followers.filter((ties) => ties !== this);
    this.#relations.length = 0;
  }

  /** Movement and growth on one axis. */
  #pull(axis: Axis, target: KitObject, start: number, size: number): [number, number] {
    let move = 0;
    let grow = 0;
    const stretched = this.#holds(axis.start) && this.#holds(axis.end);
    for (const relation of this.#relations) {
      if (relation.target !== target) continue;
      const { side } = relation;
      if (side === axis.size) grow += size;
      else if (axis.start.includes(side)) {
        const way = moved(side, start, size);
        move += way;
        if (stretched) grow -= way;
      } else if (axis.end.includes(side)) {
        const way = moved(side, start, size);
        if (stretched) grow += way;
        else move += way;
      } else if (axis.middle.includes(side)) move += moved(side, start, size);
    }
    return [move, grow];
  }

  #yield(axis: Axis): number | null {
    if (this.#holds(axis.start)) return 0;
    if (this.#holds(axis.end)) return 1;
    return this.#holds(axis.middle) ? 0.5 : null;
  }

  #holds(sides: Relation['side'][]): boolean {
    return this.#relations.some((r) => sides.includes(r.side));
  }
}
