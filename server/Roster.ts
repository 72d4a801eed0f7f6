import { fill } from './core/fields';
import { looksOf } from './core/names';
import type { Player } from './core/Player';
import { blank } from './people';
import type { Id } from './Store';

/**
 * Players by user id. Most accounts are played for a day and never again. So players who have been away for long are read only
 * when they are asked for by id, and whoever goes through all players does not meet them.
 */
export class Roster extends Map<Id, Player> {
  /** Players who are not in memory: what their names look like, by user id. */
  private readonly away = new Map<Id, string>();
  /** Number of players who were read since the last `letGo`. */
  called = 0;

  /** `read` adds the record of a player from the database. */
  constructor(private readonly read: (id: Id) => void) {
    super();
  }

  leaveOut(id: Id, name: string): void {
    this.away.set(id, looksOf(name));
  }

  /** Leaves out who was last seen before this time. */
  letGo(before: number): void {
    this.called = 0;
    for (const [id, { sim, seen, name }] of this) {
      if (sim || seen >= before) continue;
      this.delete(id);
      this.leaveOut(id, name);
    }
  }

  override get(id: Id): Player | undefined {
    if (this.away.has(id)) {
      this.read(id);
      this.called++;
      this.away.delete(id);
      const p = super.get(id) as Player;
      // The record may have been saved by an older version of the game.
      fill(p, blank(p));
    }
    return super.get(id);
  }

  override has(id: Id): boolean {
    return super.has(id) || this.away.has(id);
  }

  /** User ids of all players whose names look like this one. */
  named(name: string): number[] {
    const looks = looksOf(name);
    const found: number[] = [];
    for (const p of this.values()) if (looksOf(p.name) === looks) found.push(p.userId);
    for (const [id, theirs] of this.away) if (theirs === looks) found.push(Number(id));
    return found;
  }
}
