import type { ItemPush } from '../../src/auto/messages';
import type { Pairs, Player } from './Player';

/** Items that changed for one reason. */
interface Change {
  reason: number;
  items: Map<number, ItemPush>;
  pieces: string[];
  gems: string[];
}

/** A player's changes in the running request that still have to be pushed. */
export class Growth {
  readonly changes: Change[] = [];
  readonly heroes: { id: number; reason: number }[] = [];
  readonly cores: number[] = [];
  /** Reason code of the change of stamina; undefined without a change. */
  stamina?: number;
  exp?: { reason: number; rewards: Pairs };

  /** Notes the new total of an item. With `gain`, for items that are not kept, `count` is the amount gained. */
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
   * The entry for changes with this reason. It is pushed even if empty, since some screens wait for it. After another
   * reason a new entry begins, so that the last total pushed is the current one.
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

/** The player's notes, created if missing. */
export function growthOf(p: Player): Growth {
  const growth = notes.get(p) ?? new Growth();
  notes.set(p, growth);
  return growth;
}

/** Returns the player's notes and starts new ones. */
export function takeGrowth(p: Player): Growth {
  const growth = notes.get(p) ?? new Growth();
  notes.delete(p);
  return growth;
}
