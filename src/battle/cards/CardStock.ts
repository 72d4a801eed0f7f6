import type { Card } from '../contracts';

type ByCore = Map<number, Card[]>;
type Test = (card: Card) => boolean;

function put(pool: ByCore, card: Card): void {
  const list = pool.get(card.CoreBaseId);
  if (!list) pool.set(card.CoreBaseId, [card]);
  else if (!list.some(({ Id }) => Id === card.Id)) list.push(card);
}

function drop(pool: ByCore, core: number, isGone: Test): void {
  const list = pool.get(core);
  if (list?.some(isGone))
    pool.set(
      core,
      list.filter((card) => !isGone(card)),
    );
}

/** Cards that may be drawn, and cards that wait until others are learnt. */
export class CardStock {
  readonly #open: ByCore = new Map();
  readonly #waiting: ByCore = new Map();

  /** Ascending ids, including cores without a card left. */
  get cores(): number[] {
    return [...this.#open.keys()].sort((a, b) => a - b);
  }

  /** Cards that can be drawn, ordered by core. */
  get cards(): Card[] {
    return this.cores.flatMap((core) => this.of(core));
  }

  of(core: number): readonly Card[] {
    return this.#open.get(core) ?? [];
  }

  add(card: Card, isReady: boolean): void {
    put(isReady ? this.#open : this.#waiting, card);
  }

  has({ Id, CoreBaseId }: Card): boolean {
    return [this.#open, this.#waiting].some((pool) => pool.get(CoreBaseId)?.some((card) => card.Id === Id));
  }

  remove({ Id, CoreBaseId }: Card): void {
    for (const pool of [this.#open, this.#waiting]) drop(pool, CoreBaseId, (card) => card.Id === Id);
  }

  /** Removes open and waiting cards. Cores that never had an open card keep their waiting cards. */
  removeAll(isGone: Test): void {
    for (const core of this.#open.keys()) {
      drop(this.#open, core, isGone);
      drop(this.#waiting, core, isGone);
    }
  }

  removeCores(isGone: (core: number) => boolean): void {
    for (const pool of [this.#open, this.#waiting]) for (const core of pool.keys()) if (isGone(core)) pool.delete(core);
  }

  /** Moves waiting cards that are ready to the open ones. */
  open(isReady: Test): void {
    for (const [core, list] of this.#waiting) {
      for (const card of list) if (isReady(card)) put(this.#open, card);
      drop(this.#waiting, core, isReady);
    }
  }
}
