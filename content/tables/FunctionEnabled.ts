import { E_OpenId, E_UnlockType } from '../vocabulary';
import { codePairs, int, pairs, picture, ref, table, text } from './columns';
import { fixed, must, once, valuesOf } from './rules';

/**
 * One row for each unlockable function: unlock rule, unlock dialog, preview gift.
 *
 * - the client never unlocks by itself: the server reads UnlockType and sends the ids
 * - the draw screen lists its hero tab only while row 28 is open, the shop its boxes only while row 31 is: both open early, without a dialog
 * - row 43 has no button of its own: a guide leads there the first time, afterwards the ticket in the bag
 * - a DisplayReward is something that can be used at that stage
 */
export const FunctionEnabled = table(
  'FunctionEnabled',
  {
    Id: int,
    /** Name in the unlock dialog and the preview. */
    Name: text,
    /** Text of the unlock dialog. */
    Desc: text,
    /** Remote picture path without extension. */
    Icon: picture(''),
    /** Order in the preview, ascending. */
    Order: int,
    /** Pairs [kind, value]: 1 stage cleared, 2 level reached, 3 days since server start, 4 days since the character was made; all must hold. */
    UnlockType: codePairs(E_UnlockType),
    /** Stage named in the refusal of the promote tab (row 36). */
    UnlockStage: int,
    /** 1 = an unlock dialog and a guide trigger when the server unlocks it. */
    IsPopup: int,
    /** Guide row that locates the function's button. */
    guideId: ref('Guide'),
    /** Preview gift, pairs [item id, count]; only the first is shown; empty = not in the preview. */
    DisplayReward: pairs('Item'),
  },
  [
    { Id: 1, Name: '功能预告', Desc: '看看接下来会开放什么', Icon: '/img/entrance/function_preview', Order: 1 },
    { Id: 2, Name: '公告', Desc: '查看游戏公告', Icon: '/img/entrance/function_notice', Order: 2 },
    { Id: 3, Name: '邮件', Desc: '收取邮件与附件', Icon: '/img/entrance/function_mail', Order: 3 },
    { Id: 10, Name: '主线任务', Desc: '跟着任务走，奖励拿不停', Icon: '/img/entrance/function_task', Order: 4 },
    {
      Id: 8,
      Name: '装备',
      Desc: '穿上装备，提升攻击与生命',
      Icon: '/img/entrance/function_equip',
      Order: 10,
      UnlockType: [[1, 1]],
      IsPopup: 1,
      guideId: 908,
      DisplayReward: [[2, 50]],
    },
    {
      Id: 17,
      Name: '巡逻',
      Desc: '离线也能积累金币与材料',
      Icon: '/img/entrance/function_patrol',
      Order: 11,
      UnlockType: [[1, 2]],
      IsPopup: 1,
      guideId: 917,
      DisplayReward: [[1, 3000]],
    },
    {
      Id: 30,
      Name: '商店',
      Desc: '宝箱、金币与材料都在这里',
      Icon: '/img/entrance/function_shop',
      Order: 12,
      UnlockType: [[1, 3]],
      IsPopup: 1,
      guideId: 930,
      DisplayReward: [[2, 50]],
    },
    {
      Id: 31,
      Name: '宝石',
      Desc: '镶嵌宝石，强化技能',
      Icon: '/img/entrance/function_gem',
      Order: 13,
      UnlockType: [[1, 3]],
      DisplayReward: [[25, 2]],
    },
    {
      Id: 5,
      Name: '伙伴',
      Desc: '带上宠物与核心一起冒险',
      Icon: '/img/entrance/function_pet',
      Order: 13,
      UnlockType: [[1, 4]],
      IsPopup: 1,
      guideId: 905,
      DisplayReward: [[2, 50]],
    },
    // Open from the start, because the hero's own skill in battle comes with it.
    { Id: 28, Name: '更换英雄', Desc: '选择你喜欢的英雄出战', Icon: '/img/entrance/function_hero', Order: 5 },
    {
      Id: 9,
      Name: '天赋',
      Desc: '永久提升英雄的基础属性',
      Icon: '/img/entrance/function_talent',
      Order: 14,
      UnlockType: [[1, 5]],
      IsPopup: 1,
      guideId: 909,
      DisplayReward: [[1, 5000]],
    },
    {
      Id: 11,
      Name: '每日任务',
      Desc: '每天完成任务，领取活跃宝箱',
      Icon: '/img/entrance/function_daily',
      Order: 15,
      UnlockType: [[1, 6]],
      IsPopup: 1,
      guideId: 911,
      DisplayReward: [[2, 50]],
    },
    {
      Id: 19,
      Name: '岛屿',
      Desc: '回到自己的小岛休息一下',
      Icon: '/img/entrance/function_island',
      Order: 16,
      UnlockType: [[1, 7]],
      IsPopup: 1,
      guideId: 919,
      DisplayReward: [[2, 50]],
    },
    { Id: 39, Name: '食堂', Desc: '按时吃饭，恢复体力', Icon: '/img/entrance/function_canteen', Order: 17, UnlockType: [[1, 7]] },
    {
      Id: 6,
      Name: '扭蛋',
      Desc: '转动扭蛋机，遇见新伙伴',
      Icon: '/img/entrance/function_gacha',
      Order: 18,
      UnlockType: [[1, 8]],
      IsPopup: 1,
      guideId: 906,
      DisplayReward: [[43, 1]],
    },
    { Id: 4, Name: '月卡', Desc: '每日钻石与更多特权', Icon: '/img/entrance/function_month', Order: 19, UnlockType: [[1, 11]] },
    { Id: 23, Name: '排行榜', Desc: '看看谁跑得最远', Icon: '/img/entrance/function_rank', Order: 20, UnlockType: [[1, 9]] },
    {
      Id: 24,
      Name: '图鉴',
      Desc: '记录遇见过的每一只怪物',
      Icon: '/img/entrance/function_book',
      Order: 17,
      UnlockType: [[1, 7]],
      DisplayReward: [[2, 30]],
    },
    {
      Id: 27,
      Name: '好友',
      Desc: '结识新朋友，互赠体力',
      Icon: '/img/entrance/function_friend',
      Order: 15,
      UnlockType: [[1, 6]],
      DisplayReward: [[2, 30]],
    },
    { Id: 13, Name: '七日嘉年华', Desc: '七天任务，豪华大奖', Icon: '/img/entrance/function_seven', Order: 23, UnlockType: [[1, 3]] },
    { Id: 32, Name: '七日签到', Desc: '每天签到领好礼', Icon: '/img/entrance/function_sign', Order: 24, UnlockType: [[1, 2]] },
    { Id: 37, Name: '活动', Desc: '精彩活动轮番上线', Icon: '/img/entrance/function_act', Order: 25, UnlockType: [[1, 5]] },
    { Id: 15, Name: '首充礼包', Desc: '首次充值，惊喜不断', Icon: '/img/entrance/function_first', Order: 26, UnlockType: [[1, 10]] },
    { Id: 21, Name: '首充礼包二', Desc: '首次充值，惊喜不断', Icon: '/img/entrance/function_first', Order: 27, UnlockType: [[1, 14]] },
    { Id: 29, Name: '首充礼包三', Desc: '首次充值，惊喜不断', Icon: '/img/entrance/function_first', Order: 28, UnlockType: [[1, 20]] },
    { Id: 51, Name: '限时礼包', Desc: '限时出现的超值礼包', Icon: '/img/entrance/function_gift', Order: 29, UnlockType: [[1, 11]] },
    { Id: 25, Name: '免费好礼', Desc: '一档一档领，好礼不断', Icon: '/img/entrance/function_free', Order: 30, UnlockType: [[1, 8]] },
    { Id: 40, Name: '金猪罐', Desc: '消耗体力，攒下钻石', Icon: '/img/entrance/function_piggy', Order: 31, UnlockType: [[1, 13]] },
    { Id: 16, Name: '通行证', Desc: '冒险越多，奖励越多', Icon: '/img/entrance/function_pass', Order: 32, UnlockType: [[1, 12]] },
    {
      Id: 14,
      Name: '铁匠铺',
      Desc: '强化、升品与洗练装备',
      Icon: '/img/entrance/function_smith',
      Order: 33,
      UnlockType: [[1, 9]],
      IsPopup: 1,
      guideId: 908,
      DisplayReward: [[11, 50]],
    },
    { Id: 35, Name: '装备掉落', Desc: '关卡中开始掉落装备', Icon: '/img/entrance/function_fall', Order: 34, UnlockType: [[1, 1]] },
    {
      Id: 36,
      Name: '装备升品',
      Desc: '提升装备的品质',
      Icon: '/img/entrance/function_quality',
      Order: 35,
      UnlockType: [[1, 10]],
      UnlockStage: 10,
    },
    { Id: 47, Name: '宝石洗练', Desc: '为宝石换上更好的词条', Icon: '/img/entrance/function_gem', Order: 37, UnlockType: [[1, 21]] },
    {
      Id: 20,
      Name: '武器',
      Desc: '唤醒传说中的武器',
      Icon: '/img/entrance/function_weapon',
      Order: 39,
      UnlockType: [[1, 13]],
      IsPopup: 1,
      guideId: 908,
      DisplayReward: [[2, 80]],
    },
    {
      Id: 7,
      Name: '千抽福利',
      Desc: '闯关就送抽奖机会',
      Icon: '/img/entrance/function_draws',
      Order: 36,
      UnlockType: [[1, 10]],
      DisplayReward: [[42, 10]],
    },
    {
      Id: 12,
      Name: '幸运转盘',
      Desc: '转一转，好运来',
      Icon: '/img/entrance/function_wheel',
      Order: 38,
      UnlockType: [[1, 12]],
      DisplayReward: [[39, 2]],
    },
    {
      Id: 18,
      Name: '海岛寻宝',
      Desc: '翻开宝牌，赢取大奖',
      Icon: '/img/entrance/function_flip',
      Order: 42,
      UnlockType: [[1, 14]],
      DisplayReward: [[93, 3]],
    },
    {
      Id: 34,
      Name: '首领试炼',
      Desc: '挑战强大的首领',
      Icon: '/img/entrance/function_trial',
      Order: 43,
      UnlockType: [[1, 15]],
      IsPopup: 1,
      guideId: 919,
      DisplayReward: [[2, 100]],
    },
    {
      Id: 33,
      Name: '无尽挑战',
      Desc: '看看你能跑多远',
      Icon: '/img/entrance/function_endless',
      Order: 44,
      UnlockType: [[1, 16]],
      IsPopup: 1,
      guideId: 933,
      DisplayReward: [[8, 1]],
    },
    {
      Id: 48,
      Name: '营地',
      Desc: '和营地的朋友并肩作战',
      Icon: '/img/entrance/function_camp',
      Order: 45,
      UnlockType: [[1, 17]],
      IsPopup: 1,
      guideId: 919,
      DisplayReward: [[2, 100]],
    },
    {
      Id: 42,
      Name: '打龙试炼',
      Desc: '击退盘踞山谷的巨龙',
      Icon: '/img/entrance/function_dragon',
      Order: 46,
      UnlockType: [[1, 18]],
      IsPopup: 1,
      guideId: 919,
      DisplayReward: [[9, 1]],
    },
    {
      Id: 22,
      Name: '史莱姆大战',
      Desc: '赢取天赋书',
      Icon: '/img/entrance/function_dungeon1',
      Order: 47,
      UnlockType: [[1, 23]],
      IsPopup: 1,
      guideId: 919,
      DisplayReward: [[2, 100]],
    },
    {
      Id: 26,
      Name: '僵尸狂潮',
      Desc: '赢取核心精华',
      Icon: '/img/entrance/function_dungeon2',
      Order: 48,
      UnlockType: [[1, 27]],
      IsPopup: 1,
      guideId: 919,
      DisplayReward: [[2, 100]],
    },
    {
      Id: 43,
      Name: '竞技场',
      Desc: '与其他玩家一较高下',
      Icon: '/img/entrance/function_pvp',
      Order: 49,
      UnlockType: [[1, 32]],
      IsPopup: 1,
      guideId: 943,
      DisplayReward: [[61, 2]],
    },
  ],
);

/** The stage that opens a function. */
export const openingStage = (id: E_OpenId): number => FunctionEnabled.rows.find(({ Id }) => Id === id)?.UnlockType?.[0]?.[1] ?? 0;

must(FunctionEnabled, 'guideId', 'the Guide row that finds the button of an unlock dialog', ({ IsPopup, guideId }) => !IsPopup || guideId);
once(FunctionEnabled, 'IsPopup', 'one dialog a stage: each guide replaces the one before', ({ IsPopup, UnlockType: [rule] }) => {
  return IsPopup > 0 && String(rule);
});

must(
  FunctionEnabled,
  'UnlockStage',
  'the stage in UnlockType',
  ({ UnlockStage, UnlockType: [rule] }) => !UnlockStage || UnlockStage === rule?.[1],
);

fixed(FunctionEnabled, valuesOf(E_OpenId), 'client and server ask for it');
must(FunctionEnabled, 'UnlockType', 'a stage first: the dialog of the first recharge names it', ({ Id, UnlockType: [rule] }) => {
  return ![E_OpenId.FirstRecharge_6, E_OpenId.FirstRecharge_30, E_OpenId.FirstRecharge_98].includes(Id) || rule?.[0] === 1;
});
