import { E_OpenId } from '../vocabulary';
import { int, pairs, server, table } from './columns';
import { openingStage } from './FunctionEnabled';
import { goods } from './goods';
import { challengeAttack } from './growth';

/** Main stage with the same strength. The last three levels are for players who have won all main stages. */
const stageOf = (level: number): number => (level <= 9 ? 8 + 5.2 * level : 8 * level - 17);

/** Main stage that opens the first level, main stages from one level to the next, and difficulties of each. */
export const trial = { first: openingStage(E_OpenId.BossTrial), step: 5, difficulties: [1, 2, 3, 4] };

/**
 * One row for each stage and difficulty of the boss trial.
 */
export const BossTrialConfig = table(
  'BossTrialConfig',
  {
    Id: int,
    /** Stage. */
    Level: int,
    /** 1 to 4. */
    Difficulty: int,
    /** Attack factor, 1/10000. */
    AtkCF: int,
    /** Life factor, 1/10000. */
    HPCF: int,
    /** First clear, pairs [item id, count]. */
    Reward1: pairs('Item'),
    /** Later clears, pairs [item id, count]. */
    Reward2: pairs('Item'),
    /** Main stage that opens the trial stage. */
    UnlockStage: server(int),
  },
  // The last three open together with the last main stage.
  [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12].flatMap((level) =>
    trial.difficulties.map((difficulty) => ({
      Id: 100 * level + difficulty,
      Level: level,
      Difficulty: difficulty,
      AtkCF: Math.round(challengeAttack(stageOf(level)) * (1.3 + 0.25 * difficulty)),
      // Heroes who have several cores from the start become stronger more quickly than in the other challenges.
      HPCF: Math.round(200 * stageOf(level) ** 2.5 * (1.45 + 0.3 * difficulty)),
      Reward1: goods({
        PromotionStone: 15 * (level + difficulty),
        Diamond: 20 + 5 * (level + difficulty),
        ...(difficulty === 4 ? { WeaponSoul: 1 } : {}),
      }),
      // Sweeps pay for the last trial won, so the first difficulty of a stage gives more than the last one of the stage before.
      Reward2: goods({ PromotionStone: 2 * level + 7 + Math.floor(difficulty / 3), Gold: 300 * (level + 3) + 75 * difficulty }),
      UnlockStage: Math.min(60, trial.first + trial.step * (level - 1)),
    })),
  ),
);
