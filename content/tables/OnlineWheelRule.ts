import { rulePage } from './rulePage';

/** Rules text of the lucky wheel. */
export const OnlineWheelRule = rulePage(
  'OnlineWheelRule',
  '每天在线达到指定时间，即可领取转盘券。',
  '每次转动消耗1张转盘券。',
  '观看视频也可以获得转盘券。',
);
