import type { GameNode } from '../../engine';

/** The child of that name, else the first one found in the branch of each child, deep before wide. */
export function findNode(parent: GameNode, name: string): GameNode | null {
  const child = parent.getChild(name);
  if (child) return child;
  for (const next of parent.childNodes) {
    const found = findNode(next, name);
    if (found) return found;
  }
  return null;
}
