import { accessSync, closeSync, constants, existsSync, fdatasync, mkdirSync, openSync, statfsSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import Database from 'libsql';
import { Accounts } from './Accounts';
import type { Guild } from './core/Guild';
import { longAway } from './core/online';
import type { Player } from './core/Player';
import type { Account, World } from './core/World';
import { readJournal, setAside } from './journal';
import { Roster } from './Roster';
import { Watched } from './Watched';

export interface Records {
  account: Account;
  player: Player;
  guild: Guild;
  world: World;
}
export type Kind = keyof Records;
export type Id = string | number;

/** A record that was handed out for change. */
interface InUse {
  kind: Kind;
  id: Id;
  watched: Watched;
  /** What happened to the whole record since the last save. */
  state?: 'added' | 'removed';
}
/** What `save` is to write. */
export interface Changes {
  /** Fields to write as JSON, 'null' for a deleted field. Without `fields` the whole record was removed. */
  rows: { kind: Kind; id: Id; fields?: Map<string, string> }[];
  /** The handed out views of changed records, with their changed fields as JSON. */
  records: Map<object, Map<string, string>>;
}

/** Pages of 4 KB in the log after which SQLite moves them into the database. All players wait meanwhile: with 16,000 for a tenth of a second. */
const longestLog = 4000;
/** Fields that tell at the start which players are to be read. */
const listed = "(field = 'name' OR field = 'seen' OR field = 'sim')";
/** Most players who left long ago and are in memory because somebody has looked at them. Each takes 9 KB. */
const mostCalled = 5000;
/** Bytes that SQLite needs beside the log, for its index. */
const leastSpace = 65_536;
/** Milliseconds to wait for the records. Servers of earlier versions gave up their port first, and the next one may have taken it. */
const longestWait = 3000;

/**
 * All records, in memory and in an SQLite database with a row for each field. Only accounts, and players who have been away for
 * long, are not in memory until somebody asks for them. `change` hands a record out for change; then `save` writes all changes
 * in one transaction, or `undo` reverts them. A save outlives the process at once, and a power cut when `written` has settled.
 */
export class Store {
  /** Settles when everything saved so far is on the disk. */
  written = Promise.resolve();
  private readonly records = {
    account: new Accounts((openId) => this.read("kind = 'account' AND id = ?", String(openId))),
    player: new Roster((id) => this.read("kind = 'player' AND id = ?", String(id))),
    guild: new Map<Id, Guild>(),
    world: new Map<Id, World>(),
  };
  private readonly watched = new WeakMap<object, Watched>();
  private readonly inUse = new Map<object, InUse>();
  private readonly lock: Database.Database;
  private readonly db: Database.Database;
  private readonly putField: Database.Statement;
  private readonly deleteRecord: Database.Statement;
  /** The log, into which SQLite writes every save. */
  private readonly log: number;
  /** Whether a write to the disk is planned that has not begun. It will contain all saves until then. */
  private isPlanned = false;

  constructor(folder: string) {
    mkdirSync(folder, { recursive: true });
    checkRights(folder);
    const { bavail, bsize } = statfsSync(folder);
    // With such small blocks SQLite would end the process without a message.
    if (bsize < 4096 && bavail * bsize < leastSpace) throw new Error(`the disk is full: ${folder}`);
    this.lock = lock(folder);
    const file = join(folder, 'records.db');
    try {
      this.db = open(file);
      this.load();
      this.putField = this.db.prepare('INSERT OR REPLACE INTO records VALUES (?, ?, ?, ?)');
      this.deleteRecord = this.db.prepare('DELETE FROM records WHERE kind = ? AND id = ?');
      if (!this.records.world.size) this.takeOver(folder);
    } catch (error) {
      this.lock.close();
      const why = (error as Error).message;
      throw new Error(`the records in ${folder} cannot be read: ${why}. Move the folder away, then restore a copy or begin anew.`);
    }
    // From now on `planSync` writes the log to the disk, so that no request waits for SQLite.
    this.db.exec('PRAGMA synchronous = NORMAL');
    this.log = openSync(`${file}-wal`, 'r+');
  }

  /** For reading only. */
  get<K extends Kind>(kind: K, id: Id): Readonly<Records[K]> | undefined {
    return this.map(kind).get(id);
  }

  /** For reading only. */
  all<K extends Kind>(kind: K): ReadonlyMap<Id, Readonly<Records[K]>> {
    return this.map(kind);
  }

  /** User ids of all players whose names look like this one. */
  named(name: string): number[] {
    return this.records.player.named(name);
  }

  /** Hands a record out for change. */
  change<K extends Kind>(kind: K, id: Id): Records[K] | undefined {
    const record = this.map(kind).get(id);
    return record && this.use(kind, id, record);
  }

  add<K extends Kind>(kind: K, id: Id, record: Records[K]): Records[K] {
    this.map(kind).set(id, record);
    return this.use(kind, id, record, 'added');
  }

  remove(kind: Kind, id: Id): void {
    const view = this.change(kind, id);
    const use = view && this.inUse.get(view);
    if (!use) return;
    // A record that was never saved leaves no trace.
    if (use.state === 'added') this.inUse.delete(view);
    else use.state = 'removed';
    this.map(kind).delete(id);
  }

  /** Frees the memory of players who have been away for long by now. Not for use during a request. */
  letGo(): void {
    this.records.player.letGo(this.longAgo);
  }

  /** Does the same at once when somebody has looked at thousands of them. */
  makeRoom(): void {
    if (this.records.player.called > mostCalled) this.letGo();
  }

  /** Differences between the records handed out and their last saved state. */
  changes(): Changes {
    const changes: Changes = { rows: [], records: new Map() };
    for (const [view, { kind, id, watched, state }] of this.inUse) {
      const fields = watched.changes();
      if (state === 'removed') changes.rows.push({ kind, id });
      else if (state === 'added') changes.rows.push({ kind, id, fields: watched.all() });
      else if (fields.size) changes.rows.push({ kind, id, fields });
      else continue;
      changes.records.set(view, fields);
    }
    return changes;
  }

  /** Writes the changes. If that fails, they are undone. */
  save({ rows, records } = this.changes()): void {
    if (rows.length) {
      try {
        this.write(rows);
      } catch (error) {
        this.undo();
        throw error;
      }
      this.planSync();
    }
    for (const [view, { watched }] of this.inUse) watched.keep(records.get(view) ?? new Map());
    this.inUse.clear();
  }

  /** Restores every record handed out to its last saved state. */
  undo(): void {
    for (const { kind, id, watched, state } of [...this.inUse.values()].reverse()) {
      watched.undo();
      if (state === 'added') this.map(kind).delete(id);
      else (this.map(kind) as Map<Id, object>).set(id, watched.record);
    }
    this.inUse.clear();
  }

  /** Afterwards the database file alone has all records, unless the disk is full. */
  async close(): Promise<void> {
    await this.written;
    closeSync(this.log);
    try {
      this.db.exec('PRAGMA wal_checkpoint(TRUNCATE)');
    } catch (error) {
      console.error(`The latest records are still in records.db-wal. Keep it beside records.db: ${(error as Error).message}`);
    }
    this.db.close();
    this.lock.close();
  }

  private get longAgo(): number {
    return Math.floor(Date.now() / 1000) + (this.records.world.get(0)?.offset ?? 0) - longAway;
  }

  private map<K extends Kind>(kind: K): Map<Id, Records[K]> {
    return this.records[kind] as unknown as Map<Id, Records[K]>;
  }

  private use<K extends Kind>(kind: K, id: Id, record: Records[K], state?: InUse['state']): Records[K] {
    const watched = this.watched.get(record) ?? new Watched(record);
    this.watched.set(record, watched);
    if (!this.inUse.has(watched.view)) this.inUse.set(watched.view, { kind, id, watched, state });
    return watched.view as Records[K];
  }

  private load(): void {
    try {
      this.db.exec(`CREATE INDEX IF NOT EXISTS people ON records (field, value) WHERE kind = 'player' AND ${listed}`);
    } catch {
      // On a full disk. Without the index the start takes longer.
    }
    for (const kind of ['world', 'guild'] as const) this.read('kind = ?', kind);
    const ids = "SELECT id FROM records WHERE kind = 'player' AND field =";
    this.read(`kind = 'player' AND id IN (${ids} 'sim' UNION ${ids} 'seen' AND value > ?)`, String(this.longAgo));
    const names = this.db.prepare("SELECT id, value FROM records WHERE kind = 'player' AND field = 'name'").iterate();
    for (const { id, value } of names as Iterable<{ id: string; value: string }>)
      if (!this.records.player.has(Number(id))) this.records.player.leaveOut(Number(id), JSON.parse(value));
  }

  private read(condition: string, value: string): void {
    const select = `SELECT kind, id, json_group_object(field, json(value)) AS record FROM records WHERE ${condition} AND value <> 'null' GROUP BY kind, id`;
    // One at a time: all together would need as much memory again.
    for (const { kind, id, record } of this.db.prepare(select).iterate(value) as Iterable<{ kind: Kind; id: string; record: string }>) {
      const fields = JSON.parse(record);
      this.map(kind).set(kind === 'account' ? fields.openId : Number(id), fields);
    }
  }

  /** Takes over the records of a server that did not have the database yet. */
  private takeOver(folder: string): void {
    const records = readJournal(folder);
    if (!records) return;
    for (const [kind, id, record] of records) this.add(kind, id, record as never);
    this.save();
    setAside(folder);
  }

  private write(rows: Changes['rows']): void {
    this.db.exec('BEGIN');
    try {
      for (const { kind, id, fields } of rows) {
        if (!fields) this.deleteRecord.run(kind, String(id));
        else for (const [name, value] of fields) this.putField.run(kind, String(id), name, value);
      }
      this.db.exec('COMMIT');
    } catch (error) {
      if (this.db.inTransaction) this.db.exec('ROLLBACK');
      throw error;
    }
  }

  /** Plans the next write to the disk. It begins when the last one has ended, and is shared by all saves until then. */
  private planSync(): void {
    if (this.isPlanned) return;
    this.isPlanned = true;
    this.written = this.written.then(async () => {
      // First come the requests that have already arrived, so that their saves are included.
      await afterEvents();
      this.isPlanned = false;
      await sync(this.log).catch(stop);
    });
  }
}

/** Tells which file the system user may not write, such as a copy that root has put back. To SQLite it would look like damaged records. */
function checkRights(folder: string): void {
  const files = ['', 'lock.db', 'records.db', 'records.db-wal', 'records.db-shm'].map((name) => join(folder, name));
  for (const file of files) if (existsSync(file)) accessSync(file, constants.R_OK | constants.W_OK);
}

/** Two servers on the same records would overwrite each other's changes. The lock ends with the process. */
function lock(folder: string): Database.Database {
  const db = new Database(join(folder, 'lock.db'));
  try {
    db.exec(`PRAGMA busy_timeout = ${longestWait}; PRAGMA journal_mode = MEMORY; BEGIN EXCLUSIVE`);
  } catch (error) {
    db.close();
    throw (error as { code?: string }).code === 'SQLITE_BUSY' ? new Error(`another game server uses the records in ${folder}.`) : error;
  }
  return db;
}

function open(file: string): Database.Database {
  // SQLite takes an empty file for a new database, and deletes the log that belongs to it.
  if (sizeOf(`${file}-wal`) && !sizeOf(file)) throw new Error(`${file} is empty`);
  try {
    return connect(file, 'NORMAL');
  } catch {
    // On a full disk there is no room for the index of the log. In this mode it is in memory.
    return connect(file, 'EXCLUSIVE');
  }
}

function connect(file: string, lockingMode: string): Database.Database {
  const db = new Database(file);
  try {
    db.exec(`PRAGMA locking_mode = ${lockingMode}; PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = ${longestLog}`);
    db.exec('CREATE TABLE IF NOT EXISTS records (kind TEXT, id TEXT, field TEXT, value TEXT, PRIMARY KEY (kind, id, field)) WITHOUT ROWID');
    return db;
  } catch (error) {
    db.close();
    throw error;
  }
}

const sync = promisify(fdatasync);
const afterEvents = promisify(setImmediate);

const sizeOf = (file: string): number => statSync(file, { throwIfNoEntry: false })?.size ?? 0;

/** After a failed write the content of the disk is unknown, and later writes may only seem to succeed. A restart reads what is really there. */
function stop(error: Error): void {
  console.error(`The disk fails: ${error.message}`);
  process.exit(1);
}
