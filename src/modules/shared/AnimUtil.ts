import { stopTweens, tween } from '../../engine';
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

  /** What takes another's place comes in from the side to which the player has turned: 1 is the right, −1 the left. */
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
