import { tween } from '../../engine';
import type { KitObject } from '../../uikit';

const SECONDS = 0.5;

/** Simple entrances and exits of single objects, each after a delay in seconds. */
export const AnimUtil = {
  fadeIn(obj: KitObject, delay = 0): void {
    obj.alpha = 0;
    tween(obj).delay(delay).to(SECONDS, { alpha: 1 }).start();
  },

  fadeOut(obj: KitObject, delay = 0): void {
    obj.alpha = 1;
    tween(obj).delay(delay).to(SECONDS, { alpha: 0 }).start();
  },

  /** From the left, a little too far and back. */
  slideIn(obj: KitObject, delay = 0): void {
    obj.x = -obj.width;
    tween(obj).delay(delay).to(SECONDS, { x: 0 }, 'backOut').start();
  },
};
