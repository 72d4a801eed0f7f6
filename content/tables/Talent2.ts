import { int, intRows, pairs, picture, server, table, text } from './columns';

/**
 * One row for each big talent.
 */
export const Talent2 = table(
  'Talent2',
  {
    Id: int,
    /** Big-talent level from which it counts. */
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
