import { type AnyView, BaseRed } from '../../framework';
import type { KitObject, Transition } from '../../uikit';

/** A red dot that also animates its button. */
export class RedSign {
  #key = '';

  constructor(
    view: AnyView,
    private readonly dot: KitObject,
    private readonly motion: Transition,
  ) {
    view.onRed((key, red) => {
      if (key === this.#key) this.#show(red);
    });
  }

  /** Key of the red dot to show; '' for none. */
  set key(key: string) {
    this.#key = key;
    this.#show(BaseRed.getRed(key)?._red ?? false);
  }

  #show(red: boolean): void {
    this.dot.visible = red;
    if (!red) this.motion.stop();
    else if (!this.motion.isPlaying) this.motion.play(null, -1);
  }
}
