import type { Cell, EventRecord, PropRecord } from '../contracts';
import type { Game } from './Game';

/** Gates and props of a line. */
export class Gates {
  constructor(protected readonly game: Game) {}

  createEvent(_events: readonly EventRecord[], _line: number): void {}

  /** All that the line has. */
  createProps(line: number): void {
    for (const { Count, Prop } of this.game.records.getPropLine(line)) this.createProp(line, Count, Prop);
  }

  createProp(_line: number, _count: number, _prop: PropRecord, _cell?: Cell, _animated = true): void {}
}
