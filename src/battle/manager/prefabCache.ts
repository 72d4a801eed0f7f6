import { type GameNode, hasPrefab, instantiate } from '../../engine';

/** Creates a node of the prefab within the call. For an unknown path it only logs a warning. */
export function getPrefabByRoute(path: string, callback: (node: GameNode) => void): void {
  if (hasPrefab(path)) callback(instantiate(path));
  else console.warn(`no prefab is registered as "${path}"`);
}
