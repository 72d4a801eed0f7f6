import { int, intRows, pairs, picture, server, table, text } from './columns';

/**
 * One row for each normal talent.
 *
 * - Id = Level, without gaps
 * - Big 0 unless Talent2 has a row of the same id
 */
export const Talent = table(
  'Talent',
  {
    Id: int,
    /** Talent level from which it counts. */
    Level: int,
    /** 1 = shown by its text instead of its attributes. */
    Big: int,
    /** Name. */
    Name: text,
    /** Text. */
    Desc: text,
    /** Pairs [attribute id, value]. */
    ExtraAttr: intRows,
    /** Picture name under /img/talent/; empty = the id. */
    Icon: picture('talent/', true),
    /** Price of reaching the level, pairs [item id, count]. */
    Consume: server(pairs('Item')),
  },
  [],
);
