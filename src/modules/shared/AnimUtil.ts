import { stopTweens, tween } from '../../engine';
import type { KitObject } from '../../uikit';

const SECONDS = 0.5;

/** Simple animations for showing and hiding an object. `delay` is in seconds. */
export const AnimUtil = {
  fadeIn(obj: KitObject, delay = 0): void {
    obj.alpha = 0;
    tween(obj).delay(delay).to(SECONDS, { alpha: 1 }).start();
  },

  fadeOut(obj: KitObject, delay = 0): void {
    obj.alpha = 1;
    tween(obj).delay(delay).to(SECONDS, { alpha: 0 }).start();
  },

  /** Slides in from the left with a small overshoot. */
  slideIn(obj: KitObject, delay = 0): void {
    obj.x = -obj.width;
    tween(obj).delay(delay).to(SECONDS, { x: 0 }, 'backOut').start();
  },

  /** Shows a new object in place of another. It enters from the right (`side` 1) or the left (−1). */
  turnIn(obj: KitObject, side: number): void {
    stopTweens(obj);
    const place = (): void => obj.displace(240 * side * (1 - obj.alpha), 0);
    obj.alpha = 0;
    place();
    const entrance = tween(obj).to(0.25, { alpha: 1 }, 'quadOut');
    entrance.onStep = place;
    entrance.start();
  },
};
