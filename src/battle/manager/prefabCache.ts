import { type GameNode, hasPrefab, instantiate } from '../../engine';

/** A node of the prefab. For an unknown path, which a table may contain, it logs a warning and returns null. */
export function createNode(path: string): GameNode | null {
  if (hasPrefab(path)) return instantiate(path);
  console.warn(`no prefab is registered as "${path}"`);
  return null;
}

/** Hands a node of the prefab to `callback` within the call, but not for an unknown path. */
export function getPrefabByRoute(path: string, callback: (node: GameNode) => void): void {
  const node = createNode(path);
  if (node) callback(node);
}
