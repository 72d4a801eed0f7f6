import { int, ref, table, text } from './columns';

/**
 * One row for each kind of task condition.
 *
 * - one row for each TaskType used in GuideTask, DailyTask, Achievement, CampTask and FlipCardDailyTask; 52 = card flips
 */
export const TaskTypeDesc = table(
  'TaskTypeDesc',
  {
    Id: int,
    /** Text with {0} for the progress and {1} for the target. */
    Desc: text,
    /** Guide row that leads to the task; 0 = the tap does nothing. */
    Guide: ref('Guide'),
  },
  [
    { Id: 1, Desc: '账号达到{1}级 ({0}/{1})', Guide: 950 },
    { Id: 2, Desc: '消耗{1}点体力 ({0}/{1})', Guide: 950 },
    { Id: 3, Desc: '合成{1}次宝石 ({0}/{1})' },
    { Id: 4, Desc: '观看{1}次视频 ({0}/{1})' },
    { Id: 6, Desc: '开启{1}次普通宝箱 ({0}/{1})', Guide: 952 },
    { Id: 7, Desc: '通过第{1}关 ({0}/{1})', Guide: 950 },
    { Id: 8, Desc: '挑战{1}次关卡 ({0}/{1})', Guide: 950 },
    { Id: 9, Desc: '击败{1}只怪物 ({0}/{1})', Guide: 950 },
    { Id: 10, Desc: '登录{1}天 ({0}/{1})' },
    { Id: 14, Desc: '提升{1}次天赋 ({0}/{1})', Guide: 951 },
    { Id: 15, Desc: '镶嵌{1}颗宝石 ({0}/{1})', Guide: 951 },
    { Id: 16, Desc: '提升{1}次核心 ({0}/{1})', Guide: 954 },
    { Id: 18, Desc: '升阶{1}次装备 ({0}/{1})', Guide: 951 },
    { Id: 19, Desc: '快速巡逻{1}次 ({0}/{1})', Guide: 953 },
    { Id: 23, Desc: '强化{1}次装备 ({0}/{1})', Guide: 951 },
    { Id: 24, Desc: '消耗{1}颗钻石 ({0}/{1})' },
    { Id: 25, Desc: '提升{1}次英雄等级 ({0}/{1})', Guide: 951 },
    { Id: 27, Desc: '在食堂用餐{1}次 ({0}/{1})' },
    { Id: 35, Desc: '领取{1}个满血宝箱 ({0}/{1})', Guide: 950 },
    { Id: 43, Desc: '参加{1}次无尽挑战 ({0}/{1})' },
    { Id: 45, Desc: '参加{1}次首领试炼 ({0}/{1})' },
    { Id: 48, Desc: '营地捐献{1}次 ({0}/{1})' },
    { Id: 49, Desc: '在营地商店购买{1}次 ({0}/{1})' },
    { Id: 50, Desc: '参与{1}次营地砍价 ({0}/{1})' },
    { Id: 51, Desc: '挑战{1}次营地首领 ({0}/{1})' },
    { Id: 52, Desc: '翻开{1}张宝牌 ({0}/{1})' },
    { Id: 56, Desc: '无尽挑战达到{1}米 ({0}/{1})' },
  ],
);
