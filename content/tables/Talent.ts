import { int, intRows, pairs, picture, server, table, text } from './columns';
import { find, must } from './rules';

/**
 * One row for each normal talent.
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

must(Talent, 'Level', 'the id, without gaps', ({ Id, Level }) => Id === Level && (Id === 1 || find('Talent', Id - 1)));
must(Talent, 'Big', '0 without a row of the same id in Talent2', ({ Id, Big }) => !Big || find('Talent2', Id));
