import { int, table, text } from './columns';
import { fixed } from './rules';

/**
 * Rules text of the lucky wheel.
 */
export const OnlineWheelRule = table(
  'OnlineWheelRule',
  {
    Id: int,
    Rule: text,
  },
  [{ Id: 1, Rule: ['每天在线达到指定时间，即可领取转盘券。', '每次转动消耗1张转盘券。', '观看视频也可以获得转盘券。'].join('\n') }],
);

fixed(OnlineWheelRule, [1], 'the only one that is read');
