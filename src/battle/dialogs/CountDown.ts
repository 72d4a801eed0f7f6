import type { KitText } from '../../uikit';

/** Chooses for a player who lets the battle run by itself. It counts in real time; each dialog has one of its own. */
export class CountDown {
  /** Shows the seconds left; without automatic battle the text stays empty and nothing comes. */
  start(_label: KitText, _callback: () => void, _seconds = 10): void {}

  stop(): void {}
}
