import { type GameNode, type Point, Vec2 } from '../../engine';

const ZERO: Point = { x: 0, y: 0 };

type Place = GameNode | null | undefined;

/** Adds or subtracts the positions of the node and its parents, up to the canvas. Without a node the point stays as it is. */
function shift(out: Vec2, node: Place, sign: 1 | -1): Vec2 {
  let up = node?.isValid ? node : null;
  while (up?.parentNode && up.name !== 'Canvas') {
    out.x += up.x * sign;
    out.y += up.y * sign;
    up = up.parentNode;
  }
  return out;
}

// Positions on the canvas are sums of node positions, without scales and rotations: things on the scaled
// battlefield and beside it are compared in the battlefield's units. Code that runs every frame should pass its own
// vector as `out`.

/** Converts a point of the node to the canvas. */
export const convertToCanvasPos = (node: Place, x = 0, y = 0, out = new Vec2()): Vec2 => shift(out.set(x, y), node, 1);

/** Converts a point of the canvas to the node. */
export const convertFromCanvasPos = (node: Place, x = 0, y = 0, out = new Vec2()): Vec2 => shift(out.set(x, y), node, -1);

/** Converts a point of `from` to a point of `into`. */
export const convertPos = (into: Place, from: Place, pos = ZERO, out = new Vec2()): Vec2 => shift(shift(out.copy(pos), from, 1), into, -1);

export const convertPos2 = (into: Place, { x, y }: Point): Vec2 => convertFromCanvasPos(into, x, y);

/** Like `convertPos`, but with scales and rotations, so that both points are at the same place on the screen. */
export function oldConvertPos(into: GameNode, from: GameNode, { x, y } = ZERO): Vec2 {
  const place = from.toWorld(x, y, new Vec2());
  return into.fromWorld(place.x, place.y, place);
}
