import type { GameNode } from '../core/GameNode';

const builders = new Map<string, () => GameNode>();

/** `build` makes a whole new instance in one call. Hooks run when the instance is placed in the tree. */
export function registerPrefab(path: string, build: () => GameNode): void {
  builders.set(path, build);
}

export const hasPrefab = (path: string): boolean => builders.has(path);

export function instantiate(path: string): GameNode {
  const build = builders.get(path);
  if (!build) throw new Error(`no prefab is registered as "${path}"`);
  return build();
}
