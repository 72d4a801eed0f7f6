import type { Entry } from './Server';

type Fields = Readonly<Record<string, unknown>>;

/** The last request for a page. */
export interface Page {
  readonly entry: Entry;
  readonly body: Fields;
  readonly done: (answer: never) => void;
}

/** The pages that were requested since the login, and which of them may be out of date. */
export class Pages {
  readonly #asked = new Map<string, Page>();
  readonly #stale = new Set<string>();
  /** Pages that were taken by `takeStale` and have not come yet. */
  readonly #coming = new Set<string>();

  clear(): void {
    this.#asked.clear();
    this.#stale.clear();
    this.#coming.clear();
  }

  /** Remembers a request, if it is for a page. */
  note(entry: Entry, asked: object | null | undefined, done: Page['done']): Page | undefined {
    if (!entry.changedBy) return undefined;
    const body = (entry.whole ?? asked ?? {}) as Fields;
    const page = { entry, body, done };
    this.#asked.set(keyOf(entry, body), page);
    return page;
  }

  /**
   * Marks pages as out of date after a request with an unknown outcome, or after a refusal. A page stays if a field of its
   * body has another value than in that request; empty fields do not count. A refusal does not concern the page that every
   * request changes.
   */
  doubt(route: string, change: object | null | undefined, isRefused = false): void {
    const changes = Object.entries(change ?? {}).filter(([, value]) => value !== '');
    for (const [key, { entry, body }] of this.#asked) {
      const isChanged = entry.changedBy?.some((start) => route.startsWith(start) && (start || !isRefused));
      if (isChanged && changes.every(([name, value]) => !(name in body) || body[name] === value)) this.#stale.add(key);
    }
  }

  doubtAll(): void {
    for (const key of this.#asked.keys()) this.#stale.add(key);
  }

  /**
   * Takes the pages that have to be requested again, without those that are still coming: on a bad line, requests for them would
   * pile up. After a failure `keep` marks a page once more.
   */
  takeStale(): Page[] {
    const keys = [...this.#stale].filter((key) => this.#asked.has(key) && !this.#coming.has(key));
    for (const key of keys) this.#coming.add(key);
    return keys.flatMap((key) => this.#asked.get(key) ?? []);
  }

  /** Called whenever a request for a taken page is sent: its answer will be up to date. */
  sent({ entry, body }: Page): void {
    this.#stale.delete(keyOf(entry, body));
  }

  /** Called when a taken page has come or failed. */
  ended({ entry, body }: Page): void {
    this.#coming.delete(keyOf(entry, body));
  }

  keep({ entry, body }: Page): void {
    this.#stale.add(keyOf(entry, body));
  }
}

const keyOf = ({ Req }: Entry, body: Fields): string => `${Req} ${JSON.stringify(body)}`;
