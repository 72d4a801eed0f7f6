import { currentScene } from '../../engine';

/** Whether the player is in a battle, where there is no home page and no menu. */
export function isFighting(): boolean {
  const scene = currentScene();
  return scene !== null && scene.name !== 'MainScene';
}
