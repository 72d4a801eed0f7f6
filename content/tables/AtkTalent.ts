import { int, pairs, server, table } from './columns';
import { goods } from './goods';

/**
 * One row for each level of the attack talents; those of all elements grow alike.
 *
 * - all talents of a stage together add about a tenth to the usual attack, with which a hero wins some five more of a
 *   hundred difficult battles
 */
export const AtkTalent = table(
  'AtkTalent',
  {
    /** The level. */
    Id: server(int),
    /** Sum of the attack that the talent adds to its element. */
    Atk: server(int),
    /** Price of reaching the level, pairs [item id, count]. */
    Consume: server(pairs('Item')),
  },
  Array.from({ length: 50 }, (_, index) => {
    const level = index + 1;
    return { Id: level, Atk: 4 * level + Math.floor(level ** 2 / 5), Consume: goods({ CampContribute: 10 + 2 * level }) };
  }),
);
