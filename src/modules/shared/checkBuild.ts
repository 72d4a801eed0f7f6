import { origin } from '../../boot/origin';
import { trouble } from '../../boot/trouble';
import { isFighting } from './isFighting';

/**
 * Asks the player to load the page again if the server has a newer build, whose screens the old code cannot show. A battle
 * can be ended first.
 */
export async function checkBuild(): Promise<void> {
  const build = globalThis.document?.querySelector<HTMLMetaElement>('meta[name=build]')?.content;
  if (!build) return;
  const page = await fetch(origin, { cache: 'no-cache' }).catch(() => undefined);
  const isOld = page?.ok && !(await page.text()).includes(build);
  if (isOld && !isFighting()) trouble.stop('游戏已更新，请重新进入', '重新进入');
}
