import { int, table, text } from './columns';
import { fixed } from './rules';

/**
 * Rules text of the boss trial.
 */
export const BossRule = table(
  'BossRule',
  {
    Id: int,
    /** Text. */
    Rule: text,
  },
  [
    {
      Id: 1,
      Rule: [
        '每通过5关主线，开放一位新的首领，每位首领有4种难度。',
        '首次击败获得大量升阶石，难度4还会获得武器精魄。',
        '击败过的难度可以再次挑战或直接扫荡。',
        '每周按成绩排名，奖励通过邮件发放。',
      ].join('\n'),
    },
  ],
);

fixed(BossRule, [1], 'the only one that is read');
