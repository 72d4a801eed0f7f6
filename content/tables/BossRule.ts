import { SWEEPS } from '../limits';
import { trial } from './BossTrialConfig';
import { rulePage } from './rulePage';

/** Rules text of the boss trial. */
export const BossRule = rulePage(
  'BossRule',
  `每周换一位首领。主线每通过${trial.step}关，开放新的一阶，每阶有${trial.difficulties.length}种难度。`,
  '首次通过获得大量升品石，最高难度还会获得武器精魄。',
  `每天可以扫荡${SWEEPS}次通过的最高难度。`,
  '每周按成绩排名，奖励通过邮件发放。',
);
