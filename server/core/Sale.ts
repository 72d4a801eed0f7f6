import type { Context } from './Context';
import type { Player } from './Player';

/** Something sold for money. */
export interface Sale {
  /** Can be had once at a time: whoever orders it again gets his open order. */
  single?: boolean;
  /** Whether the player can buy it now. */
  open(p: Player, x: Context): boolean;
  deliver(p: Player, x: Context): void;
}
