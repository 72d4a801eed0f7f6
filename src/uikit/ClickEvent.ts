import type { Point } from '../engine';
import type { KitObject } from './KitObject';

/** A tap on its way from the object that was hit up to the root. */
export class ClickEvent {
  isStopped = false;
  /** The object whose handlers are being called. */
  currentTarget: KitObject;
  /** Whether the game has played a sound for it. */
  sounded = false;

  constructor(
    /** The innermost object that was tapped. */
    readonly target: KitObject,
    /** Where the finger was, in points of the screen. */
    readonly place: Readonly<Point>,
  ) {
    this.currentTarget = target;
  }

  /** Keeps the tap from everything further up, a list's own handler included. */
  stopPropagation(): void {
    this.isStopped = true;
  }
}

/** What the game does at every tap on a button or a list's cell: it plays a sound. */
export const clicks = {
  feedback: null as (() => void) | null,
};

/** Gives the feedback, once for each tap. */
export function acknowledge(event: ClickEvent): void {
  if (event.sounded) return;
  event.sounded = true;
  clicks.feedback?.();
}
