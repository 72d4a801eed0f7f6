import { int, pairs, server, signed, table } from './columns';

/**
 * One row for each group of dragon segments. Its id is its position, from head to tail.
 */
export const LoongBody = table(
  'LoongBody',
  {
    Id: int,
    /** Lowest life. */
    Hp1: server(int),
    /** Highest life. */
    Hp2: server(int),
    /** Chest dropped; 0 = none. */
    BoxType: server(int),
    /** Pairs [ElementResistance row, value in 1/10000]. */
    ElementResistance: server(signed(pairs('ElementResistance'))),
  },
  Array.from({ length: 12 }, (_, index) => {
    const group = index + 1;
    return {
      Id: group,
      Hp1: 4000 + 385 * group,
      Hp2: 4800 + 460 * group,
      // A choice of cards from every second group and a wheel from the middle one, because the hero gains no experience here.
      BoxType: group === 7 ? 2 : group % 2,
      ElementResistance: [[1 + (index % 6), 3000]],
    };
  }),
);
