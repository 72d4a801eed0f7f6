import { tween } from '../../engine';
import { LayerType, textureMgr, uiMgr } from '../../framework';
import { TimeUtil } from '../shared/TimeUtil';

/** Most seconds to wait for the pictures of the home page. */
const PATIENCE = 3;
/** Seconds in which the home page fades in. */
const FADE = 0.2;
/** Invisible, but everything is drawn once. The first time takes longest. */
const UNSEEN = 0.004;

const layers = (...names: LayerType[]) => names.flatMap((name) => uiMgr.getTray(name) ?? []);

/** Draws the home page behind the login page, and fades it in when its pictures are loaded. */
export async function revealHome(): Promise<void> {
  const pages = layers(LayerType.base, LayerType.menu);
  const guides = layers(LayerType.guide);
  for (const page of pages) {
    page.alpha = UNSEEN;
    page.touchable = false;
    page.visible = true;
  }
  for (const guide of guides) guide.visible = false;
  await TimeUtil.waitFrame(2);
  await Promise.race([new Promise<void>((done) => textureMgr.afterLoads(done)), TimeUtil.wait(PATIENCE)]);
  await TimeUtil.waitFrame(2);
  for (const page of pages) {
    page.touchable = true;
    tween(page).to(FADE, { alpha: 1 }).start();
  }
  // The guide appears after the fade, when its target is visible.
  for (const guide of guides) {
    tween(guide)
      .delay(FADE)
      .call(() => {
        guide.visible = true;
      })
      .start();
  }
}
