import { closeSync, existsSync, ftruncateSync, mkdirSync, openSync, readFileSync, renameSync, rmSync, writeSync } from 'node:fs';
import { join } from 'node:path';
import type { Player } from './core/Player';
import type { Account, World } from './core/World';

export interface Records {
  account: Account;
  player: Player;
  world: World;
}
type Kind = keyof Records;
type Id = string | number;
type Fields = Record<string, unknown>;
/** The fields of a record that changed, each as JSON; null for a record that is gone. */
type Change = [kind: Kind, id: Id, fields: Fields | null];
/** One line of both files: what became true together. */
interface Line {
  n: number;
  version?: number;
  set: Change[];
}
/** Carries the records of one version on to the next. */
export type Upgrade = (records: { [K in Kind]: Map<Id, Records[K]> }) => void;

/** The fields of a record as JSON. */
type Texts = Map<string, string>;
/** A record in use. `saved` is what it was when it was last saved; a new one has none. */
interface Held {
  kind: Kind;
  id: Id;
  record: object;
  saved?: Texts;
  removed?: true;
}
/** What `save` is to write, and what the changed records will then be. */
export interface Changes {
  lines: string[];
  texts: Map<object, Texts>;
}

const longestJournal = 64 * 1024 * 1024;

/**
 * All records, in memory. Whoever wants to change one takes it with `change`; then `save` appends what changed as one
 * line to the journal, or `undo` takes everything back. At the start the journal is folded into a snapshot.
 */
export class Store {
  private readonly records = { account: new Map<Id, Account>(), player: new Map<Id, Player>(), world: new Map<Id, World>() };
  private readonly texts = new WeakMap<object, Texts>();
  private readonly held = new Map<object, Held>();
  private readonly snapshot: string;
  private readonly journal: string;
  private readonly file: number;
  private size = 0;
  private foldAt = longestJournal;
  private n = 0;

  constructor(
    folder: string,
    private readonly upgrades: Upgrade[] = [],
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
    if (record && !this.held.has(record)) this.held.set(record, { kind, id, record, saved: this.savedTexts(record) });
    return record;
  }

  add<K extends Kind>(kind: K, id: Id, record: Records[K]): Records[K] {
    this.map(kind).set(id, record);
    this.held.set(record, { kind, id, record });
    return record;
  }

  remove(kind: Kind, id: Id): void {
    const record = this.change(kind, id);
    if (!record) return;
    (this.held.get(record) as Held).removed = true;
    this.map(kind).delete(id);
  }

  /** What the records handed out differ in from what was last saved. */
  changes(): Changes {
    const changes: Changes = { lines: [], texts: new Map() };
    for (const { kind, id, record, saved, removed } of this.held.values()) {
      if (removed) {
        if (saved) changes.lines.push(`["${kind}",${JSON.stringify(id)},null]`);
        continue;
      }
      const texts = textsOf(record);
      const fields = difference(texts, saved);
      if (!fields.length) continue;
      changes.lines.push(`["${kind}",${JSON.stringify(id)},{${fields}}]`);
      changes.texts.set(record, texts);
    }
    return changes;
  }

  /** Writes the changes. When that fails, everything is taken back. */
  save({ lines, texts } = this.changes()): void {
    if (lines.length) {
      try {
        this.append(`{"n":${this.n + 1},"set":[${lines}]}\n`);
      } catch (error) {
        this.undo();
        throw error;
      }
      this.n++;
      for (const [record, text] of texts) this.texts.set(record, text);
    }
    this.held.clear();
    if (this.size > this.foldAt) this.tryFold();
  }

  /** Puts every record handed out back as it was last saved. */
  undo(): void {
    for (const { kind, id, record, saved } of [...this.held.values()].reverse()) {
      const map = this.map(kind) as Map<Id, object>;
      if (!saved) {
        map.delete(id);
        continue;
      }
      map.set(id, record);
      const fields = record as Fields;
      for (const name of Object.keys(fields)) if (!saved.has(name)) delete fields[name];
      for (const [name, text] of saved) if (JSON.stringify(fields[name]) !== text) fields[name] = JSON.parse(text);
    }
    this.held.clear();
  }

  close(): void {
    closeSync(this.file);
  }

  private map<K extends Kind>(kind: K): Map<Id, Records[K]> {
    return this.records[kind] as unknown as Map<Id, Records[K]>;
  }

  private savedTexts(record: object): Texts {
    const texts = this.texts.get(record) ?? textsOf(record);
    this.texts.set(record, texts);
    return texts;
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
      // The last line ends with a line break, unless the process was killed while it wrote; nobody has seen that change.
      lines.pop();
      for (const [i, text] of lines.entries()) {
        const line = parse(text, `${path}:${i + 1}`);
        version = line.version ?? version;
        // Left over when the process was killed between a new snapshot and the emptying of the journal.
        if (path === this.journal && line.n <= this.n) continue;
        for (const change of line.set) this.apply(change);
        this.n = line.n;
      }
    }
    for (const upgrade of this.records.world.size ? this.upgrades.slice(version) : []) upgrade(this.records);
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

  /** The journal is as good as a snapshot: without one it only grows on. */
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

function textsOf(record: object): Texts {
  const texts: Texts = new Map();
  for (const [name, value] of Object.entries(record)) if (value !== undefined) texts.set(name, JSON.stringify(value));
  return texts;
}

/** The fields that changed, and null for those that are gone. */
function difference(texts: Texts, saved?: Texts): string[] {
  const fields: string[] = [];
  for (const [name, text] of texts) if (saved?.get(name) !== text) fields.push(`"${name}":${text}`);
  for (const name of saved?.keys() ?? []) if (!texts.has(name)) fields.push(`"${name}":null`);
  return fields;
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
