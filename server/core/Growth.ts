import type { ItemPush } from '../../src/auto/messages';
import type { Pairs, Player } from './Player';

/** Items that changed for one reason. */
interface Change {
  reason: number;
  items: Map<number, ItemPush>;
  pieces: string[];
  gems: string[];
}

/** What a request has changed in a player's things and the player has still to be told. */
export class Growth {
  readonly changes: Change[] = [];
  readonly heroes: { id: number; reason: number }[] = [];
  readonly cores: number[] = [];
  /** Why stamina changed; undefined when it did not. */
  stamina?: number;
  exp?: { reason: number; rewards: Pairs };

  /** A new total, or for items that are not kept, an amount gained. */
  item(reason: number, id: number, count: number, { gain = false, isNew = false } = {}): void {
    const items = this.change(reason).items;
    const known = items.get(id);
    items.set(id, {
      ItemId: id,
      ItemCount: gain ? count + (known?.ItemCount ?? 0) : count,
      Param: '',
      IsNew: isNew || known?.IsNew ? 1 : 0,
    });
  }

  piece(reason: number, id: string): void {
    this.change(reason).pieces.push(id);
  }

  gem(reason: number, id: string): void {
    this.change(reason).gems.push(id);
  }

  /**
   * Where items that change for this reason are noted; it is told even when it stays empty, since some screens wait for it.
   * A reason that comes back after another one starts anew, so that the last total told is the true one.
   */
  change(reason: number): Change {
    const last = this.changes.at(-1);
    if (last?.reason === reason) return last;
    const change: Change = { reason, items: new Map(), pieces: [], gems: [] };
    this.changes.push(change);
    return change;
  }
}

const notes = new WeakMap<Player, Growth>();

/** Where changes of this player are noted. */
export function growthOf(p: Player): Growth {
  const growth = notes.get(p) ?? new Growth();
  notes.set(p, growth);
  return growth;
}

/** Hands the notes out and begins new ones. */
export function takeGrowth(p: Player): Growth {
  const growth = growthOf(p);
  notes.delete(p);
  return growth;
}
