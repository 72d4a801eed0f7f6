import { attributes, int, pairs, picture, server, text } from './columns';

/** Columns of normal and big talents. */
export const talentColumns = {
  Id: int,
  /** Level of these talents from which it counts. */
  Level: int,
  /** 1 = shown by its text instead of its attributes. */
  Big: int,
  Name: text,
  Desc: text,
  /** Pairs [attribute id, value]. */
  ExtraAttr: attributes,
  /** Picture name under /img/talent/; empty = the id. */
  Icon: picture('talent/', true),
  /** Price of reaching the level, pairs [item id, count]. */
  Consume: server(pairs('Item')),
};
