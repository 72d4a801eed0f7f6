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
  const answer = await fetch(origin, { cache: 'no-cache' }).catch(() => undefined);
  const page = answer?.ok ? await answer.text() : '';
  // The login page of a Wi-Fi network may answer instead.
  if (page.includes('name="build"') && !page.includes(build) && !isFighting()) trouble.stop('游戏已更新，请重新进入', '重新进入');
}
