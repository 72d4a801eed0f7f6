import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { challengeAttack } from './growth';

/** Dragons grow half as fast after the last main stage. */
const beyond = (stage: number): number => (stage <= 60 ? stage : 60 + (stage - 60) / 2);

/**
 * One row for each stage of the dragon fight.
 */
export const LoongStage = table(
  'LoongStage',
  {
    Id: int,
    /** Pairs [item id, count], for the whole dragon. */
    Reward: pairs('Item'),
    /** Attack factor, 1/10000. */
    ATK_CF: server(int),
    /** Life factor, 1/10000. */
    HP_CF: server(int),
  },
  Array.from({ length: 20 }, (_, index) => {
    // The main stage with the same strength: the first dragon waits for players who have just unlocked the fight.
    const stage = beyond(22 + 4.3 * index);
    return {
      Id: index + 1,
      Reward: goods({ DragonCoin: 55 + 5 * index, Gold: 2400 + 400 * index }),
      ATK_CF: challengeAttack(stage),
      // Later heroes find stronger cards on the way.
      HP_CF: Math.round(12.5 * stage ** 3.4),
    };
  }),
);
