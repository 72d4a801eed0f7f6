import type { Cell, EventRecord, PropRecord } from '../contracts';
import type { Game } from './Game';

/** Gates and props of a line. */
export class Gates {
  constructor(protected readonly game: Game) {}

  createEvent(_events: readonly EventRecord[], _line: number): void {}

  createProp(_line: number, _count: number, _prop: PropRecord, _cell?: Cell, _animated = true): void {}
}
