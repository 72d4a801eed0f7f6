import type { Context } from './Context';
import type { Player } from './Player';

/** A product that is sold for money. */
export interface Sale {
  /** Only one open order per player: a second request gets the same order. */
  single?: boolean;
  /** Whether the player can buy the product now. */
  open(p: Player, x: Context): boolean;
  deliver(p: Player, x: Context): void;
}
