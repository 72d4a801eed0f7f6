import type { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import { Cfg } from '../../framework';
import type { KitLoader } from '../../uikit';
import { RemoteUtil } from '../shared/RemoteUtil';
import { showFigure } from './showFigure';

/** Room that a boss of full size takes, and that the signs above him need. */
const HEIGHT = 590;
const SIGNS = 150;
const LARGEST = 1.6;

/** Wide windows see the land go on at both sides. */
interface BossScene {
  spine: UI_SpineComp;
  bg: KitLoader;
  bg_left: KitLoader;
  bg_right: KitLoader;
}

/** Makes room for a boss as large as the screen allows. */
export function fitBoss({ spine }: BossScene): void {
  spine.setScale(Math.min(LARGEST, (LARGEST * (spine.y - SIGNS)) / HEIGHT));
}

/** A boss in his land. */
export function showBoss({ spine, bg, bg_left, bg_right }: BossScene, avatar = 0, map: readonly string[] = []): void {
  showFigure(spine, Cfg.get('Pokedex', avatar)?.Prefab);
  const ground = RemoteUtil.getArena(map[0]?.split('_')[2] ?? '');
  for (const land of [bg, bg_left, bg_right]) land.url = ground;
}
