import type { Box } from './Collider';
import type { QuadTreeShape } from './QuadTreeCircle';

/** Finds objects that may be near a shape. Objects that have moved must be inserted again. */
export class Quadtree<T extends QuadTreeShape> {
  /** The covered area. A new one takes effect with the next `clear`. */
  bounds: Readonly<Box>;
  readonly #objects: T[] = [];
  /** Kept after `clear`, to be filled again. */
  #quarters: Quadtree<T>[] = [];
  #isSplit = false;

  /** A node splits when it holds more than `capacity` objects, `depth` times at most. */
  constructor(
    bounds: Partial<Box> = {},
    readonly capacity = 10,
    readonly depth = 5,
  ) {
    this.bounds = { x: 0, y: 0, width: 0, height: 0, ...bounds };
  }

  insert(object: T): void {
    if (this.#isSplit) {
      for (const index of object.qtIndex(this.bounds)) (this.#quarters[index] as Quadtree<T>).insert(object);
      return;
    }
    this.#objects.push(object);
    if (this.#objects.length > this.capacity && this.depth > 0) this.#split();
  }

  /** Objects in the quarters that the shape touches, each once. Callers check the distance themselves. */
  retrieve(shape: QuadTreeShape): T[] {
    const found = new Set<T>();
    this.#collect(shape, found);
    return [...found];
  }

  clear(): void {
    this.#objects.length = 0;
    if (!this.#isSplit) return;
    this.#isSplit = false;
    for (const quarter of this.#quarters) quarter.clear();
  }

  #collect(shape: QuadTreeShape, found: Set<T>): void {
    for (const object of this.#objects) found.add(object);
    if (!this.#isSplit) return;
    for (const index of shape.qtIndex(this.bounds)) (this.#quarters[index] as Quadtree<T>).#collect(shape, found);
  }

  #split(): void {
    const { x, y } = this.bounds;
    const width = this.bounds.width / 2;
    const height = this.bounds.height / 2;
    const areas = [
      { x: x + width, y, width, height },
      { x, y, width, height },
      { x, y: y + height, width, height },
      { x: x + width, y: y + height, width, height },
    ];
    this.#quarters = areas.map((area, i) => {
      const quarter = this.#quarters[i] ?? new Quadtree<T>(area, this.capacity, this.depth - 1);
      quarter.bounds = area;
      return quarter;
    });
    this.#isSplit = true;
    for (const object of this.#objects.splice(0)) this.insert(object);
  }
}
