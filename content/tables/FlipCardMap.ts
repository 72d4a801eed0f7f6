import { int, pairs, server, table } from './columns';
import { goods } from './goods';

/** Boards with the number of cells and what they contain. */
const boards: [number, number[][]][][] = [
  [
    [3, goods({ Gold: 5000 })],
    [2, goods({ EnhanceStone: 40 })],
    [2, goods({ Diamond: 10 })],
    [1, goods({ TrainingBook: 5 })],
  ],
  [
    [2, goods({ Gold: 5000 })],
    [3, goods({ CoreEssence: 20 })],
    [2, goods({ Diamond: 10 })],
    [1, goods({ GemDust: 20 })],
  ],
  [
    [5, goods({ Gold: 8000 })],
    [4, goods({ EnhanceStone: 60 })],
    [3, goods({ PromotionStone: 20 })],
    [3, goods({ Diamond: 10 })],
  ],
  [
    [5, goods({ Gold: 8000 })],
    [4, goods({ TrainingBook: 8 })],
    [3, goods({ CoreEssence: 30 })],
    [3, goods({ Diamond: 15 })],
  ],
  [
    [8, goods({ Gold: 6000 })],
    [6, goods({ EnhanceStone: 60 })],
    [5, goods({ PromotionStone: 20 })],
    [5, goods({ Diamond: 10 })],
  ],
  [
    [8, goods({ Gold: 6000 })],
    [6, goods({ TrainingBook: 6 })],
    [5, goods({ CoreEssence: 20 })],
    [5, goods({ Diamond: 10 })],
  ],
];

/**
 * One row for each ordinary prize on the flip-card board.
 */
export const FlipCardMap = table(
  'FlipCardMap',
  {
    Id: int,
    /** Board. */
    Stage: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Cells that hold it. */
    Num: server(int),
  },
  boards.flatMap((prizes, board) =>
    prizes.map(([cells, reward], index) => ({ Id: 100 * (board + 1) + index + 1, Stage: board + 1, Reward: reward, Num: cells })),
  ),
);
