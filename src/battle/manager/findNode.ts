import type { GameNode } from '../../engine';

/** The child of that name, or else the first match in the branches of the children, depth first. */
export function findNode(parent: GameNode, name: string): GameNode | null {
  const child = parent.getChild(name);
  if (child) return child;
  for (const next of parent.childNodes) {
    const found = findNode(next, name);
    if (found) return found;
  }
  return null;
}
