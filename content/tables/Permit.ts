import { int, pairs, server, table } from './columns';
import { type Goods, goods } from './goods';
import { product } from './PayList';

interface Pass {
  payId: number;
  levels: number;
  free: (level: number) => Goods;
  paid: (level: number) => Goods;
  /** Free and paid reward of every fifth level. */
  fifth: [Goods, Goods];
}

/** The passes for gems, pets, levels and heroes. */
const passes: Pass[] = [
  {
    payId: 41,
    levels: 40,
    free: (level) => ({ GemDust: 10 + level }),
    paid: (level) => ({ GemDust: 20 + 2 * level }),
    fifth: [{ NormalBoxKey: 1 }, { AdvancedBoxKey: 1 }],
  },
  {
    payId: 42,
    levels: 30,
    free: (level) => ({ CoreEssence: 20 + 2 * level }),
    paid: (level) => ({ CoreEssence: 40 + 4 * level }),
    fifth: [{ Gacha2: 1 }, { PetCookie: 1 }],
  },
  { payId: 43, levels: 40, free: () => ({ Diamond: 10 }), paid: () => ({ Diamond: 60 }), fifth: [{ Diamond: 30 }, { Diamond: 120 }] },
  {
    payId: 44,
    levels: 30,
    free: (level) => ({ TrainingBook: 10 + level }),
    paid: (level) => ({ TrainingBook: 20 + 2 * level }),
    fifth: [{ AdvancedCard: 1 }, { HeroBox: 5 }],
  },
];

/**
 * One row for each pass level.
 *
 * - the level fund follows the level of the account; the others take points: 50 a level, the heroes 100
 */
export const Permit = table(
  'Permit',
  {
    Id: int,
    /** Pass: 1 gem, 2 pet, 3 level fund, 4 hero. */
    Type: server(int),
    /** Pass level. */
    Level: server(int),
    /** Pay id of the paid track. */
    PayId: server(product),
    /** Pairs [item id, count]. */
    FreeReward: server(pairs('Item')),
    /** Pairs [item id, count]. */
    PayReward: server(pairs('Item')),
  },
  passes.flatMap(({ payId, levels, free, paid, fifth }, index) =>
    Array.from({ length: levels }, (_, step) => {
      const type = index + 1;
      const level = step + 1;
      const [fifthFree, fifthPaid] = fifth;
      return {
        Id: 100 * type + level,
        Type: type,
        Level: level,
        PayId: payId,
        FreeReward: goods(level % 5 ? free(level) : fifthFree),
        PayReward: goods(level % 5 ? paid(level) : fifthPaid),
      };
    }),
  ),
);
