import type { GameNode } from '../core/GameNode';
import { world } from '../core/Stage';

/** The topmost touchable node at a point of the world. The present places count, not those of the last drawn frame. */
export function hitTest(x: number, y: number): GameNode | null {
  return hitChildren(world, x, y);
}

function hitChildren(node: GameNode, x: number, y: number): GameNode | null {
  const children = node.childNodes;
  for (let i = children.length - 1; i >= 0; i--) {
    const hit = hitNode(children[i] as GameNode, x, y);
    if (hit) return hit;
  }
  return null;
}

/** The point is in the coordinates of the node's parent. */
function hitNode(node: GameNode, parentX: number, parentY: number): GameNode | null {
  if (!node.active) return null;
  node.updateLocalTransform();
  const { a, b, c, d, tx, ty } = node.localTransform;
  const size = a * d - b * c;
  if (size === 0) return null;
  // The drawing library's y points down, ours up.
  const dx = parentX - tx;
  const dy = -parentY - ty;
  const x = (d * dx - c * dy) / size;
  const y = (b * dx - a * dy) / size;
  const rule = node.touchRule;
  if (rule?.reaches && !rule.reaches(x, y)) return null;
  const below = hitChildren(node, x, y);
  if (below) return below;
  const hit = rule?.hits ? rule.hits(x, y) : node.isTouchable && node.covers(x, y);
  return hit ? node : null;
}
