import type { AnyView } from '../../framework';
import type { KitObject } from '../../uikit';

const SECONDS = 0.35;

/** Where a tap has put another button in the place of its own, a hasty second tap would undo what the first one did. */
export function hush(view: AnyView, ...buttons: KitObject[]): void {
  const hear = (heard: boolean): void => {
    for (const button of buttons) button.touchable = heard;
  };
  hear(false);
  view.scheduleOnce(() => hear(true), SECONDS);
}
