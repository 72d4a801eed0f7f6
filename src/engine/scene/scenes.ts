import { GameNode } from '../core/GameNode';
import { guard } from '../core/guard';
import { loop, phases } from '../core/Loop';
import { forgetAbsent } from '../core/Roll';
import { world } from '../core/Stage';

type Done = () => void;

interface Waiting {
  done?: Done;
  failed?: Done;
}

interface Scene {
  build: () => GameNode;
  load?: () => Promise<unknown>;
  state: 'unloaded' | 'loading' | 'loaded';
  waiting: Waiting[];
}

const scenes = new Map<string, Scene>();
let current: GameNode | null = null;
let next: { name: string; ready: boolean; done: Done[] } | null = null;

/** `load` fetches what the scene needs before it can be built: code, pictures. */
export function registerScene(name: string, build: () => GameNode, load?: () => Promise<unknown>): void {
  scenes.set(name, { build, load, state: 'unloaded', waiting: [] });
}

/** Root node of the running scene, named like the scene. Nodes beside it in `world` survive a change. */
export const currentScene = (): GameNode | null => current;

/** Loads what the scene needs, without showing it. After a failure the next call tries again. */
export function preloadScene(name: string, done?: Done, failed?: Done): void {
  const scene = scenes.get(name);
  if (!scene) throw new Error(`no scene is registered as "${name}"`);
  if (scene.state === 'loaded') {
    done?.();
    return;
  }
  scene.waiting.push({ done, failed });
  if (scene.state === 'loading') return;
  const finish = (): void => {
    scene.state = 'loaded';
    for (const { done } of scene.waiting.splice(0)) if (done) guard(done);
  };
  if (!scene.load) {
    finish();
    return;
  }
  scene.state = 'loading';
  scene.load().then(finish, (error) => {
    scene.state = 'unloaded';
    console.error(`scene "${name}" could not be loaded:`, error);
    for (const { failed } of scene.waiting.splice(0)) if (failed) guard(failed);
  });
}

/**
 * Changes to the scene at the end of the frame in which it is ready. A later call replaces an earlier one. If the
 * scene cannot be loaded, the running one stays, and `failed` is called.
 */
export function loadScene(name: string, done?: Done, failed?: Done): void {
  if (next?.name !== name) next = { name, ready: false, done: [] };
  const wanted = next;
  if (done) wanted.done.push(done);
  preloadScene(
    name,
    () => {
      wanted.ready = true;
    },
    () => {
      if (next === wanted) next = null;
      failed?.();
    },
  );
}

function change(): void {
  if (!next?.ready) return;
  const { name, done } = next;
  next = null;
  const scene = (scenes.get(name) as Scene).build();
  scene.name = name;
  // The old scene is destroyed before the new one becomes active.
  current?.destroy();
  GameNode.freeDestroyed();
  forgetAbsent();
  current = scene;
  world.addFirst(scene);
  loop.skipGap();
  for (const callback of done) guard(callback);
}

phases.scene.push(change);
