/** Texts by key that outlive the page. If the browser stores nothing, they last as long as the page. */
class Storage {
  readonly #memory = new Map<string, string>();

  /** An empty text counts as missing. */
  get(key: string, missing = ''): string {
    return (this.#memory.get(key) ?? this.#attempt((store) => store.getItem(key))) || missing;
  }

  set(key: string, value: string): void {
    const kept = this.#attempt((store) => {
      store.setItem(key, value);
      return true;
    });
    if (kept) this.#memory.delete(key);
    else this.#memory.set(key, value);
  }

  /** Private windows and full disks throw errors. */
  #attempt<T>(use: (store: globalThis.Storage) => T): T | undefined {
    try {
      return typeof localStorage === 'undefined' ? undefined : use(localStorage);
    } catch {
      return undefined;
    }
  }
}

export const storage = new Storage();
