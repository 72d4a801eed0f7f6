import { int, ints, table, text } from './columns';

/**
 * One row for each line of the story dialog in battle.
 *
 * - shown only on stages not cleared before
 */
export const Chat = table(
  'Chat',
  {
    Id: int,
    /** Sequence. */
    Group: int,
    /** Text. */
    Content: text,
    /** [x, y] of the bubble; empty = unchanged. */
    Pos: ints,
    /** Node of the battle HUD to point at; empty = none. */
    Btn: text,
    /** 1 = only a tap on the pointed button goes on; only with a Btn that exists. */
    IsClick: int,
  },
  [],
);
