import { rulePage } from './rulePage';

/** Rules text of the seven-day tasks. */
export const RookieRule = rulePage(
  'RookieRule',
  '创建角色后的七天内，每天开放一组新任务。',
  '每项任务都从第一天开始计算进度。',
  '完成任务获得积分和奖励，积分达到目标即可开启宝箱。',
  '七天结束后活动关闭，请及时领取奖励。',
);
