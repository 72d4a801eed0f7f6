import { origin } from '../../boot/origin';
import { trouble } from '../../boot/trouble';
import { isFighting } from './isFighting';

/**
 * Resolves to whether the page may go on. If the server has a newer build, whose screens the old code cannot show, the player
 * is asked to load the page again. A battle can be ended first.
 */
export async function checkBuild(): Promise<boolean> {
  const build = globalThis.document?.querySelector<HTMLMetaElement>('meta[name=build]')?.content;
  if (!build) return true;
  const page = await fetch(origin, { cache: 'no-cache' })
    .then((answer) => (answer.ok ? answer.text() : ''))
    .catch(() => '');
  // The login page of a Wi-Fi network may answer instead.
  if (!page.includes('name="build"') || page.includes(build) || isFighting()) return true;
  trouble.stop('游戏已更新，请重新进入', '重新进入');
  return false;
}
