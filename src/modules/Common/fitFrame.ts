import type { KitList, KitObject } from '../../uikit';

/** Shrinks a dialog to the height of its list and keeps it in the middle of the screen. `body` holds all that lies on the frame. */
export function fitFrame(frame: KitObject, list: KitList, body: KitObject = list): void {
  const spare = Math.max(0, list.height - (list.scroller?.contentHeight ?? 0));
  list.height -= spare;
  frame.height -= spare;
  frame.y += spare / 2;
  body.y += spare / 2;
}
