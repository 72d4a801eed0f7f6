import { type GameNode, hasPrefab, instantiate } from '../../engine';

/** A new node of the prefab, within the call. A path that nobody has registered is told of, and nothing comes. */
export function getPrefabByRoute(path: string, callback: (node: GameNode) => void): void {
  if (hasPrefab(path)) callback(instantiate(path));
  else console.warn(`no prefab is registered as "${path}"`);
}
