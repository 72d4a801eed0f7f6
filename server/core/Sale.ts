import type { Context } from './Context';
import type { Player } from './Player';

/** A product that is sold for money. */
export interface Sale {
  /** The player may have several open orders. For other products a second request gets the same order. */
  isRepeatable?: true;
  /** Whether the player can buy the product now. */
  open(p: Player, x: Context): boolean;
  deliver(p: Player, x: Context): void;
}
