import { int, pairs, server, table } from './columns';

/**
 * One row for each hero level: price and growth.
 */
export const HeroLevelUp = table(
  'HeroLevelUp',
  {
    Id: int,
    /** Price of reaching the level, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Attack at the level, 1/10000 of HeroBase.Atk. */
    AtkCF: server(int),
    /** Life at the level, 1/10000 of HeroBase.Hp. */
    HPCF: server(int),
  },
  Array.from({ length: 60 }, (_, index) => {
    const level = index + 1;
    const growth = 10000 + 600 * index;
    return {
      Id: level,
      Consume: index
        ? [
            [1, 100 + Math.floor(level ** 3 / 3)],
            [14, 3 * level + Math.floor(level ** 2 / 10)],
          ]
        : [],
      AtkCF: growth,
      HPCF: growth,
    };
  }),
);
