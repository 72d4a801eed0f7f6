import { records } from './core/plain';

type Fields = Record<string, unknown>;

/** Wraps a record and notes which fields are used, so that only these are compared, saved or restored. */
export class Watched<T extends object = object> {
  /** The proxy that is handed out. Always the same object, so that `===` works on records. */
  readonly view: T;
  /** Fields used since the last `keep` or `undo`. */
  private readonly used: string[] = [];
  /** JSON of the fields at the last `keep`; undefined for a missing field. */
  private readonly kept = new Map<string, string | undefined>();

  constructor(readonly record: T) {
    const fields = record as Fields;
    this.view = new Proxy(record, {
      get: (_, name) => {
        const value = fields[name as string];
        // A primitive value changes only through `set`, an object also in place.
        if (typeof value === 'object') this.use(name as string);
        return value;
      },
      set: (_, name, value) => {
        this.use(name as string);
        fields[name as string] = value;
        return true;
      },
      deleteProperty: (_, name) => {
        this.use(name as string);
        return delete fields[name as string];
      },
    });
    records.set(this.view, record);
  }

  /** Fields that differ from their last kept value, as JSON; 'null' for a deleted field. */
  changes(): Map<string, string> {
    const changes = new Map<string, string>();
    for (const name of this.used) {
      const text = JSON.stringify(this.fields[name]);
      if (text !== this.kept.get(name)) changes.set(name, text ?? 'null');
    }
    return changes;
  }

  /** All fields as JSON. */
  all(): Map<string, string> {
    return new Map(Object.entries(this.fields).map(([name, value]) => [name, JSON.stringify(value) ?? 'null']));
  }

  keep(changes: Map<string, string>): void {
    for (const [name, text] of changes) this.kept.set(name, text === 'null' ? undefined : text);
    this.used.length = 0;
  }

  undo(): void {
    for (const name of this.changes().keys()) {
      const text = this.kept.get(name);
      if (text === undefined) delete this.fields[name];
      else this.fields[name] = JSON.parse(text);
    }
    this.used.length = 0;
  }

  private get fields(): Fields {
    return this.record as Fields;
  }

  private use(name: string): void {
    if (this.used.includes(name)) return;
    this.used.push(name);
    if (!this.kept.has(name)) this.kept.set(name, JSON.stringify(this.fields[name]));
  }
}
