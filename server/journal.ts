import { chmodSync, existsSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Id, Kind } from './Store';

type Fields = Record<string, unknown>;
/** Changed fields of a record, with null for a deleted field. `fields` is null if the whole record was removed. */
type Change = [kind: Kind, id: Id, fields: Fields | null];
/** Changes that were saved together. */
interface Line {
  /** The lines of both files are numbered together. */
  n: number;
  set: Change[];
}

/** All records at one time, then all changes since. */
const names = ['snapshot.jsonl', 'journal.jsonl'];

/** Reads the records of older servers, which kept them as lines of JSON. Undefined if there are none. */
export function readJournal(folder: string): [Kind, Id, Fields][] | undefined {
  const files = names.map((name) => join(folder, name)).filter((file) => existsSync(file));
  if (!files.length) return undefined;
  const records = new Map<string, [Kind, Id, Fields]>();
  let last = 0;
  for (const file of files) {
    for (const { n, set } of linesOf(file)) {
      // The server was killed before it emptied the journal: the snapshot holds this change.
      if (file.endsWith('journal.jsonl') && n <= last) continue;
      last = n;
      for (const [kind, id, fields] of set) {
        const key = `${kind} ${id}`;
        if (!fields) records.delete(key);
        else records.set(key, [kind, id, merge(records.get(key)?.[2], fields)]);
      }
    }
  }
  if (!records.has('world 0')) throw new Error(`${files[0]} is damaged`);
  return [...records.values()];
}

/** Renames the files, so that they are not read again, and deletes the lock of those servers. A damaged end can still be found. */
export function setAside(folder: string): void {
  for (const file of names.map((name) => join(folder, name)).filter((name) => existsSync(name))) {
    chmodSync(file, 0o600);
    renameSync(file, `${file}.old`);
  }
  rmSync(join(folder, 'lock'), { force: true });
  console.log(`Records are now in ${join(folder, 'records.db')}. The files before it were renamed to *.old.`);
}

function linesOf(file: string): Line[] {
  const texts = readFileSync(file, 'utf8').split('\n');
  // Each line ends with a line break. The last one is cut off if the process was killed while writing; no client knows of that change.
  texts.pop();
  const lines: Line[] = [];
  for (const text of texts) {
    try {
      lines.push(JSON.parse(text));
    } catch {
      console.error(
        `${file} is damaged from line ${lines.length + 1} of ${texts.length} on. What follows is left out, and stays in ${file}.old.`,
      );
      break;
    }
  }
  return lines;
}

function merge(record: Fields = {}, changes: Fields): Fields {
  for (const [name, value] of Object.entries(changes)) {
    if (value === null) delete record[name];
    else record[name] = value;
  }
  return record;
}
