import type { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import { Cfg } from '../../framework';
import type { KitLoader } from '../../uikit';
import { RemoteUtil } from '../shared/RemoteUtil';
import { showFigure } from './showFigure';

/** Height of a boss at full size, and of the signs above it. */
const HEIGHT = 590;
const SIGNS = 150;
const LARGEST = 1.6;

/** In wide windows, `bg_left` and `bg_right` continue the background. */
interface BossScene {
  spine: UI_SpineComp;
  bg: KitLoader;
  bg_left: KitLoader;
  bg_right: KitLoader;
}

/** Scales the boss to the room that the screen has. */
export function fitBoss({ spine }: BossScene): void {
  spine.setScale(Math.min(LARGEST, (LARGEST * (spine.y - SIGNS)) / HEIGHT));
}

/** Shows a boss in front of its background. */
export function showBoss({ spine, bg, bg_left, bg_right }: BossScene, avatar = 0, map: readonly string[] = []): void {
  showFigure(spine, Cfg.get('Pokedex', avatar)?.Prefab);
  const ground = RemoteUtil.getArena(map[0]?.split('_')[2] ?? '');
  for (const land of [bg, bg_left, bg_right]) land.url = ground;
}
