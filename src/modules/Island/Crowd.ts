import type { Wanderer } from './Wanderer';

/** Distance that figures keep, so that none hides another. */
export const ROOM = 84;
/** How strongly a figure turns aside for one directly in front of it. */
const TURN = 1.6;

/** The figures on the island, which avoid each other. Positions are relative to the ground of the figure in question. */
export class Crowd {
  readonly #figures: Wanderer[] = [];

  add(figure: Wanderer): void {
    this.#figures.push(figure);
  }

  /** Distance from a position to the nearest other figure or to its target. */
  roomAt(figure: Wanderer, x: number, y: number): number {
    let room = Number.POSITIVE_INFINITY;
    for (const other of this.#figures) {
      if (other === figure) continue;
      const left = x + figure.groundX - other.groundX;
      const top = y + figure.groundY - other.groundY;
      room = Math.min(room, Math.hypot(other.x - left, other.y - top), Math.hypot(other.tx - left, other.ty - top));
    }
    return room;
  }

  /** Turns a step aside if others are in the way. Its length stays the same. */
  around(figure: Wanderer, dx: number, dy: number): [dx: number, dy: number] {
    let sideX = 0;
    let sideY = 0;
    for (const other of this.#figures) {
      if (other === figure) continue;
      const ox = other.x + other.groundX - figure.x - figure.groundX;
      const oy = other.y + other.groundY - figure.y - figure.groundY;
      const near = 1 - Math.hypot(ox, oy) / ROOM;
      if (near <= 0 || ox * dx + oy * dy <= 0) continue;
      const side = ox * dy - oy * dx < 0 ? -1 : 1;
      sideX -= dy * side * near * TURN;
      sideY += dx * side * near * TURN;
    }
    const length = Math.hypot(dx, dy) / Math.hypot(dx + sideX, dy + sideY);
    return [(dx + sideX) * length, (dy + sideY) * length];
  }
}
