type Fields = Record<string, unknown>;

/** A record that notes which of its fields are used, so that only these have to be compared, saved or put back. */
export class Watched<T extends object = object> {
  /** The record as it is handed out. Always the same object, so that two of them can be compared. */
  readonly view: T;
  /** Fields used since the last `keep` or `undo`. */
  private readonly used = new Set<string>();
  /** The JSON of fields as they were last kept; nothing for one that was not there. */
  private readonly kept = new Map<string, string | undefined>();

  constructor(readonly record: T) {
    this.view = new Proxy(record, {
      get: (_, name) => {
        const value = this.fields[name as string];
        // A plain value can only change by being set.
        if (typeof value === 'object') this.use(name as string);
        return value;
      },
      set: (_, name, value) => {
        this.use(name as string);
        this.fields[name as string] = value;
        return true;
      },
      deleteProperty: (_, name) => {
        this.use(name as string);
        return delete this.fields[name as string];
      },
    });
  }

  /** The fields that differ from what was last kept, as JSON; null for one that is gone. */
  changes(): Map<string, string> {
    const changes = new Map<string, string>();
    for (const name of this.used) {
      const text = JSON.stringify(this.fields[name]);
      if (text !== this.kept.get(name)) changes.set(name, text ?? 'null');
    }
    return changes;
  }

  keep(changes: Map<string, string>): void {
    for (const [name, text] of changes) this.kept.set(name, text === 'null' ? undefined : text);
    this.used.clear();
  }

  undo(): void {
    for (const name of this.changes().keys()) {
      const text = this.kept.get(name);
      if (text === undefined) delete this.fields[name];
      else this.fields[name] = JSON.parse(text);
    }
    this.used.clear();
  }

  private get fields(): Fields {
    return this.record as Fields;
  }

  private use(name: string): void {
    if (this.used.has(name)) return;
    this.used.add(name);
    if (!this.kept.has(name)) this.kept.set(name, JSON.stringify(this.fields[name]));
  }
}
