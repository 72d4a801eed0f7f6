import { int, ints, table, text, texts } from './columns';

/**
 * One row for each formation of monsters and props.
 *
 * - an empty GroupMonsterList counts as "1" at every position
 * - both lists have the same length
 */
export const MonsterGroup = table(
  'MonsterGroup',
  {
    Id: int,
    /** Name in the group editor. */
    Name: text,
    /** Positions, counted from the bottom left, MonLineMax per row. */
    GroupList: ints,
    /** One text per position: a Pokedex id, "G-k" k-th minor of the level, "J-b" elite of body type b, "P-prop id". */
    GroupMonsterList: texts,
  },
  [],
);
