import { E_JumpType } from '../enums';
import { int, picture, ref, table, text } from './columns';
import { fixed, valuesOf } from './rules';

/**
 * One row for each jump target.
 */
export const Jump = table(
  'Jump',
  {
    Id: int,
    /** Name in the "where to get it" list. */
    Name: text,
    /** Picture name under /img/. */
    Icon: picture(''),
    /** FunctionEnabled row that must be unlocked; 0 = none. */
    OpenId: ref('FunctionEnabled'),
    /** 1 = the target is a page of the home screen. */
    IsBase: int,
  },
  [
    { Id: 1, Name: '商店', Icon: 'entrance/function_shop', OpenId: 30, IsBase: 1 },
    { Id: 2, Name: '装备', Icon: 'entrance/function_equip', OpenId: 8, IsBase: 1 },
    { Id: 3, Name: '主线关卡', Icon: 'jump/fight', IsBase: 1 },
    { Id: 4, Name: '伙伴', Icon: 'entrance/function_pet', OpenId: 5, IsBase: 1 },
    { Id: 5, Name: '岛屿', Icon: 'entrance/function_island', OpenId: 19, IsBase: 1 },
    { Id: 6, Name: '天赋', Icon: 'entrance/function_talent', OpenId: 9 },
    { Id: 7, Name: '英雄', Icon: 'entrance/function_hero', OpenId: 28 },
    { Id: 8, Name: '铁匠铺', Icon: 'entrance/function_smith', OpenId: 14 },
    { Id: 10, Name: '英雄召唤', Icon: 'entrance/function_draws', OpenId: 6 },
    { Id: 11, Name: '普通宝箱', Icon: 'jump/chest_normal', OpenId: 30 },
    { Id: 12, Name: '高级宝箱', Icon: 'jump/chest_advanced', OpenId: 30 },
    { Id: 14, Name: '核心图鉴', Icon: 'entrance/function_pet', OpenId: 5 },
    { Id: 15, Name: '英雄升星', Icon: 'entrance/function_hero', OpenId: 28 },
    { Id: 16, Name: '食堂', Icon: 'entrance/function_canteen', OpenId: 39 },
    { Id: 17, Name: '每日任务', Icon: 'entrance/function_daily', OpenId: 11 },
    { Id: 18, Name: '巡逻', Icon: 'entrance/function_patrol', OpenId: 17 },
    { Id: 19, Name: '首通排行', Icon: 'entrance/function_rank', OpenId: 23 },
    { Id: 20, Name: '获取体力', Icon: 'jump/energy' },
    { Id: 21, Name: '分解装备', Icon: 'entrance/function_smith', OpenId: 14 },
    { Id: 22, Name: '月卡', Icon: 'entrance/function_month', OpenId: 4 },
    { Id: 23, Name: '装备', Icon: 'entrance/function_equip', OpenId: 8 },
    { Id: 24, Name: '关卡礼包', Icon: 'entrance/function_shop', OpenId: 30 },
    { Id: 25, Name: '购买材料', Icon: 'entrance/function_shop', OpenId: 30 },
    { Id: 26, Name: '购买金币', Icon: 'jump/gold', OpenId: 30 },
    { Id: 27, Name: '改名', Icon: 'jump/rename' },
    { Id: 28, Name: '幸运转盘', Icon: 'entrance/function_wheel', OpenId: 12 },
    { Id: 29, Name: '千抽福利', Icon: 'entrance/function_draws', OpenId: 7 },
    { Id: 30, Name: '图鉴', Icon: 'entrance/function_book', OpenId: 24 },
    { Id: 31, Name: '无尽挑战', Icon: 'entrance/function_endless', OpenId: 33 },
    { Id: 32, Name: '打龙试炼', Icon: 'entrance/function_dragon', OpenId: 42 },
    { Id: 33, Name: '首领试炼', Icon: 'entrance/function_trial', OpenId: 34 },
    { Id: 34, Name: '自然召唤', Icon: 'jump/nature', OpenId: 6 },
    { Id: 35, Name: '扭蛋召唤', Icon: 'entrance/function_gacha', OpenId: 6 },
    { Id: 36, Name: '钻石商店', Icon: 'jump/diamond', OpenId: 30 },
    { Id: 37, Name: '营地', Icon: 'entrance/function_camp', OpenId: 48 },
    { Id: 38, Name: '挑战', Icon: 'entrance/function_trial', OpenId: 34 },
    { Id: 39, Name: '史莱姆大战', Icon: 'entrance/function_dungeon1', OpenId: 22 },
    { Id: 40, Name: '僵尸狂潮', Icon: 'entrance/function_dungeon2', OpenId: 26 },
    { Id: 41, Name: '竞技场', Icon: 'entrance/function_pvp', OpenId: 43 },
  ],
);

// 9 and 13 open no screen.
fixed(
  Jump,
  valuesOf(E_JumpType).filter((way) => ![0, 9, 13].includes(way)),
  'a way that the game knows',
);
