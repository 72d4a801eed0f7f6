import { int, table } from './columns';

/**
 * One row for each stage of the attack talents; no screen opens them.
 */
export const AtkTalentStage = table(
  'AtkTalentStage',
  {
    Id: int,
    /** Number shown beside the bonus. */
    Value: int,
  },
  [{ Id: 1 }],
);
