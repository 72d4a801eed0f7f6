import { currentScene } from '../../engine';

/** The player is in a battle: there are no home page and no menu. */
export function isFighting(): boolean {
  const scene = currentScene();
  return scene !== null && scene.name !== 'MainScene';
}
