import type { Point } from '../engine';
import type { KitObject } from './KitObject';

/** A tap. Its handlers run from the object that was hit up to the root. */
export class ClickEvent {
  isStopped = false;
  /** True once the sound of this tap has been played. */
  sounded = false;

  constructor(
    /** The innermost object that was tapped. */
    readonly target: KitObject,
    /** Place of the finger on the screen. */
    readonly place: Readonly<Point>,
  ) {}

  /** Objects further up do not get the tap, not even a list's own handler. */
  stopPropagation(): void {
    this.isStopped = true;
  }
}

/** Set by the game: runs at every tap on a button, a list's cell or anything with a handler, to play a sound. */
export const clicks = {
  feedback: null as (() => void) | null,
};

/** Gives the feedback, once for each tap. */
export function acknowledge(event: ClickEvent): void {
  if (event.sounded) return;
  event.sounded = true;
  clicks.feedback?.();
}
