import { E_RewardVideoReason } from '../enums';
import { int, table, text } from './columns';
import { fixed, valuesOf } from './rules';

/**
 * One row for each rewarded-video reason.
 *
 * - the server counts the day's views against MaxCount
 */
export const VideoAd = table(
  'VideoAd',
  {
    Id: int,
    /** Tracking name. */
    Name: text,
    /** Views per day. */
    MaxCount: int,
  },
  [
    { Id: 101, Name: '商店金币', MaxCount: 3 },
    { Id: 102, Name: '普通宝箱', MaxCount: 2 },
    { Id: 103, Name: '高级宝箱', MaxCount: 1 },
    { Id: 104, Name: '免费体力', MaxCount: 3 },
    { Id: 105, Name: '快速巡逻', MaxCount: 2 },
    { Id: 106, Name: '普通召唤', MaxCount: 1 },
    { Id: 107, Name: '英雄召唤', MaxCount: 1 },
    { Id: 108, Name: '双倍奖励', MaxCount: 5 },
    { Id: 109, Name: '战斗技能', MaxCount: 20 },
    { Id: 110, Name: '福利', MaxCount: 3 },
    { Id: 111, Name: '每日特惠', MaxCount: 1 },
    { Id: 112, Name: '技能转盘', MaxCount: 10 },
    { Id: 113, Name: '随机礼包', MaxCount: 3 },
    { Id: 114, Name: '英雄试用', MaxCount: 5 },
    { Id: 115, Name: '无尽门票', MaxCount: 2 },
    { Id: 116, Name: '幸运转盘', MaxCount: 3 },
    { Id: 117, Name: '首领技能', MaxCount: 10 },
    { Id: 118, Name: '每周特惠', MaxCount: 1 },
    { Id: 119, Name: '每月特惠', MaxCount: 1 },
    { Id: 120, Name: '巨龙门票', MaxCount: 2 },
    { Id: 121, Name: '刷新召唤', MaxCount: 3 },
    { Id: 122, Name: '营地捐献', MaxCount: 3 },
    { Id: 123, Name: '免费好礼', MaxCount: 6 },
    { Id: 124, Name: '翻牌礼包', MaxCount: 2 },
  ],
);

/** Views a day, for goods that a video brings. */
export const videosADay = (reason: E_RewardVideoReason): number => VideoAd.rows.find(({ Id }) => Id === reason)?.MaxCount ?? 0;

fixed(VideoAd, valuesOf(E_RewardVideoReason).filter(Boolean), 'one for each reason to show a video');
