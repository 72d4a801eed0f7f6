import { tween } from '../../engine';
import { LayerType, textureMgr, uiMgr } from '../../framework';
import { TimeUtil } from '../shared/TimeUtil';

/** Seconds that the pictures may take before the home page is shown without them. */
const PATIENCE = 3;
/** Seconds in which it appears. */
const FADE = 0.2;
/** Too little for an eye, but enough to have everything drawn once: the first time takes longest. */
const UNSEEN = 0.004;

const layers = (...names: LayerType[]) => names.flatMap((name) => uiMgr.getTray(name) ?? []);

/** Lets the home page get ready behind the login page, which hides it otherwise, and fades it in when it is complete. */
export const HomeCurtain = {
  async close(): Promise<void> {
    for (const layer of layers(LayerType.base, LayerType.menu)) {
      layer.alpha = UNSEEN;
      layer.touchable = false;
      layer.visible = true;
    }
    for (const guide of layers(LayerType.guide)) guide.visible = false;
    await TimeUtil.waitFrame(2);
    await Promise.race([new Promise<void>((done) => textureMgr.afterLoads(done)), TimeUtil.wait(PATIENCE)]);
    await TimeUtil.waitFrame(2);
  },

  open(): void {
    for (const layer of layers(LayerType.base, LayerType.menu)) {
      layer.touchable = true;
      tween(layer).to(FADE, { alpha: 1 }).start();
    }
    // It points at what can be seen.
    for (const guide of layers(LayerType.guide)) {
      tween(guide)
        .delay(FADE)
        .call(() => {
          guide.visible = true;
        })
        .start();
    }
  },
};
