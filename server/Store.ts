import { closeSync, existsSync, ftruncateSync, mkdirSync, openSync, readFileSync, renameSync, rmSync, writeSync } from 'node:fs';
import { join } from 'node:path';
import type { Guild } from './core/Guild';
import type { Player } from './core/Player';
import type { Account, World } from './core/World';
import { Watched } from './Watched';

export interface Records {
  account: Account;
  player: Player;
  guild: Guild;
  world: World;
}
type Kind = keyof Records;
type Id = string | number;
type Fields = Record<string, unknown>;
/** Changed fields of a record, with null for a deleted field. `fields` is null if the whole record was removed. */
type Change = [kind: Kind, id: Id, fields: Fields | null];
/** A line of snapshot or journal: changes that were saved together. */
interface Line {
  n: number;
  version?: number;
  set: Change[];
}
/** Migrates the records from one version to the next. */
export type Upgrade = (records: { [K in Kind]: Map<Id, Records[K]> }) => void;

/** A record that was handed out for change. */
interface InUse {
  kind: Kind;
  id: Id;
  watched: Watched;
  fresh?: true;
  removed?: true;
}
/** What `save` is to write. */
export interface Changes {
  lines: string[];
  /** The handed out views of changed records, with their changed fields as JSON. */
  records: Map<object, Map<string, string>>;
}

const longestJournal = 64 * 1024 * 1024;

/**
 * All records, in memory. `change` hands a record out for change; then `save` appends all changes as one line to the
 * journal, or `undo` reverts them. At the start the journal is folded into a snapshot.
 */
export class Store {
  private readonly records = {
    account: new Map<Id, Account>(),
    player: new Map<Id, Player>(),
    guild: new Map<Id, Guild>(),
    world: new Map<Id, World>(),
  };
  private readonly watched = new WeakMap<object, Watched>();
  private readonly inUse = new Map<object, InUse>();
  private readonly snapshot: string;
  private readonly journal: string;
  private readonly file: number;
  private size = 0;
  private foldAt = longestJournal;
  private n = 0;

  constructor(
    folder: string,
    private readonly upgrades: Upgrade[] = [],
    /** Runs at every start, after the upgrades and before the new snapshot. */
    private readonly complete: Upgrade = () => {},
  ) {
    mkdirSync(folder, { recursive: true });
    this.snapshot = join(folder, 'snapshot.jsonl');
    this.journal = join(folder, 'journal.jsonl');
    this.load();
    this.file = openSync(this.journal, 'a');
    this.fold();
  }

  /** For reading only. */
  get<K extends Kind>(kind: K, id: Id): Readonly<Records[K]> | undefined {
    return this.map(kind).get(id);
  }

  /** For reading only. */
  all<K extends Kind>(kind: K): ReadonlyMap<Id, Readonly<Records[K]>> {
    return this.map(kind);
  }

  /** Hands a record out for change. */
  change<K extends Kind>(kind: K, id: Id): Records[K] | undefined {
    const record = this.map(kind).get(id);
    return record && this.use(kind, id, record);
  }

  add<K extends Kind>(kind: K, id: Id, record: Records[K]): Records[K] {
    this.map(kind).set(id, record);
    return this.use(kind, id, record, true);
  }

  remove(kind: Kind, id: Id): void {
    const view = this.change(kind, id);
    const use = view && this.inUse.get(view);
    if (!use) return;
    use.removed = true;
    this.map(kind).delete(id);
  }

  /** Differences between the records handed out and their last saved state. */
  changes(): Changes {
    const changes: Changes = { lines: [], records: new Map() };
    for (const [view, { kind, id, watched, fresh, removed }] of this.inUse) {
      const fields = watched.changes();
      let text: string | undefined;
      if (removed) text = fresh ? undefined : 'null';
      else if (fresh) text = JSON.stringify(watched.record);
      else if (fields.size) text = `{${[...fields].map(([name, value]) => `"${name}":${value}`)}}`;
      if (!text) continue;
      changes.lines.push(`["${kind}",${JSON.stringify(id)},${text}]`);
      changes.records.set(view, fields);
    }
    return changes;
  }

  /** Writes the changes. If that fails, they are undone. */
  save({ lines, records } = this.changes()): void {
    if (lines.length) {
      try {
        this.append(`{"n":${this.n + 1},"set":[${lines}]}\n`);
      } catch (error) {
        this.undo();
        throw error;
      }
      this.n++;
    }
    for (const [view, { watched }] of this.inUse) watched.keep(records.get(view) ?? new Map());
    this.inUse.clear();
    if (this.size > this.foldAt) this.tryFold();
  }

  /** Restores every record handed out to its last saved state. */
  undo(): void {
    for (const { kind, id, watched, fresh } of [...this.inUse.values()].reverse()) {
      watched.undo();
      if (fresh) this.map(kind).delete(id);
      else (this.map(kind) as Map<Id, object>).set(id, watched.record);
    }
    this.inUse.clear();
  }

  close(): void {
    closeSync(this.file);
  }

  private map<K extends Kind>(kind: K): Map<Id, Records[K]> {
    return this.records[kind] as unknown as Map<Id, Records[K]>;
  }

  private use<K extends Kind>(kind: K, id: Id, record: Records[K], fresh?: true): Records[K] {
    const watched = this.watched.get(record) ?? new Watched(record);
    this.watched.set(record, watched);
    if (!this.inUse.has(watched.view)) this.inUse.set(watched.view, { kind, id, watched, fresh });
    return watched.view as Records[K];
  }

  /** Appends the line whole or not at all. */
  private append(line: string): void {
    const bytes = Buffer.from(line);
    try {
      writeAll(this.file, bytes);
    } catch (error) {
      ftruncateSync(this.file, this.size);
      throw error;
    }
    this.size += bytes.length;
  }

  private load(): void {
    let version = 0;
    for (const path of [this.snapshot, this.journal]) {
      if (!existsSync(path)) continue;
      const lines = readFileSync(path, 'utf8').split('\n');
      // Each line ends with a line break. The last one is cut off if the process was killed while writing; no client knows of that change.
      lines.pop();
      for (const [i, text] of lines.entries()) {
        const line = parse(text, `${path}:${i + 1}`);
        version = line.version ?? version;
        // Already in the snapshot: the process was killed before it emptied the journal.
        if (path === this.journal && line.n <= this.n) continue;
        for (const change of line.set) this.apply(change);
        this.n = line.n;
      }
    }
    for (const upgrade of this.records.world.size ? this.upgrades.slice(version) : []) upgrade(this.records);
    this.complete(this.records);
  }

  private apply([kind, id, fields]: Change): void {
    const map = this.map(kind) as Map<Id, object>;
    if (!fields) {
      map.delete(id);
      return;
    }
    const record = (map.get(id) ?? {}) as Fields;
    for (const [name, value] of Object.entries(fields)) {
      if (value === null) delete record[name];
      else record[name] = value;
    }
    map.set(id, record);
  }

  /** Folds when the journal is long. A failure loses nothing: the journal goes on, and the next try is `longestJournal` bytes later. */
  private tryFold(): void {
    try {
      this.fold();
      this.foldAt = longestJournal;
    } catch (error) {
      this.foldAt = this.size + longestJournal;
      console.error(`No new snapshot: ${(error as Error).message}`);
    }
  }

  /** Writes all records into a new snapshot and empties the journal. */
  private fold(): void {
    const fresh = `${this.snapshot}.new`;
    const file = openSync(fresh, 'w');
    try {
      writeAll(file, Buffer.from(`{"n":${this.n},"version":${this.upgrades.length},"set":[]}\n`));
      for (const kind of Object.keys(this.records) as Kind[]) {
        for (const [id, record] of this.map(kind)) {
          writeAll(file, Buffer.from(`{"n":${this.n},"set":[["${kind}",${JSON.stringify(id)},${JSON.stringify(record)}]]}\n`));
        }
      }
    } catch (error) {
      rmSync(fresh, { force: true });
      throw error;
    } finally {
      closeSync(file);
    }
    renameSync(fresh, this.snapshot);
    ftruncateSync(this.file, 0);
    this.size = 0;
  }
}

function writeAll(file: number, bytes: Buffer): void {
  for (let done = 0; done < bytes.length; ) done += writeSync(file, bytes, done);
}

function parse(text: string, place: string): Line {
  try {
    return JSON.parse(text);
  } catch {
    throw new Error(`${place} cannot be read. Restore the file, or move the folder away to begin anew.`);
  }
}
