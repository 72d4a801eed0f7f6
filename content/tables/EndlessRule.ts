import { rulePage } from './rulePage';

/** Rules text of endless runs. */
export const EndlessRule = rulePage(
  'EndlessRule',
  '每次挑战消耗1张无尽门票。',
  '一直向前跑，怪物会越来越强，倒下时挑战结束。',
  '按到达的距离获得训练手册和金币。',
  '每周一开始新的赛季，每天按排名通过邮件发放奖励，赛季奖励在赛季结束后打开排行榜时发放。',
);
