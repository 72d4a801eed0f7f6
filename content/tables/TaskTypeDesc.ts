import type { E_TaskType } from '../enums';
import { E_OpenId as Open } from '../vocabulary';
import { int, ref, server, table, text } from './columns';
import { must } from './rules';

/**
 * One row for each kind of task condition.
 *
 * - 56 counts kinds of pets owned, 57 the distance of an endless run
 */
export const TaskTypeDesc = table(
  'TaskTypeDesc',
  {
    Id: int,
    /** Text with {0} for the progress and {1} for the target. */
    Desc: text,
    /** Guide row that leads to the task; 0 = the tap does nothing. */
    Guide: ref('Guide'),
    /** Function that such a task needs; 0 = none. */
    OpenId: server(ref('FunctionEnabled')),
  },
  [
    { Id: 1, Desc: '账号达到{1}级 ({0}/{1})', Guide: 950 },
    { Id: 2, Desc: '消耗{1}点体力 ({0}/{1})', Guide: 950 },
    { Id: 3, Desc: '合成{1}次宝石 ({0}/{1})', Guide: 980, OpenId: Open.Gem },
    { Id: 4, Desc: '观看{1}次视频 ({0}/{1})' },
    { Id: 6, Desc: '开启{1}次普通宝箱 ({0}/{1})', Guide: 990, OpenId: Open.Shop },
    { Id: 7, Desc: '通过第{1}关 ({0}/{1})', Guide: 950 },
    { Id: 8, Desc: '挑战主线关卡{1}次 ({0}/{1})', Guide: 950 },
    { Id: 9, Desc: '击败{1}只怪物 ({0}/{1})', Guide: 950 },
    { Id: 10, Desc: '登录{1}天 ({0}/{1})' },
    { Id: 11, Desc: '英雄召唤{1}次 ({0}/{1})', Guide: 955, OpenId: Open.Gacha },
    { Id: 12, Desc: '开启{1}次高级宝箱 ({0}/{1})', Guide: 992, OpenId: Open.Shop },
    { Id: 13, Desc: '在线{1}分钟 ({0}/{1})' },
    { Id: 14, Desc: '升级天赋{1}次 ({0}/{1})', Guide: 985, OpenId: Open.Talent },
    { Id: 15, Desc: '镶嵌{1}颗宝石 ({0}/{1})', Guide: 1000, OpenId: Open.Gem },
    { Id: 16, Desc: '培养核心或宠物{1}次 ({0}/{1})', Guide: 954, OpenId: Open.Pet },
    { Id: 18, Desc: '装备升品{1}次 ({0}/{1})', Guide: 975, OpenId: Open.EquipQualityUp },
    { Id: 19, Desc: '快速巡逻{1}次 ({0}/{1})', Guide: 953, OpenId: Open.Patrol },
    { Id: 23, Desc: '强化{1}次装备 ({0}/{1})', Guide: 960, OpenId: Open.Equip },
    { Id: 24, Desc: '消耗{1}颗钻石 ({0}/{1})' },
    { Id: 25, Desc: '升级英雄{1}次 ({0}/{1})', Guide: 970, OpenId: Open.ChangeHero },
    { Id: 26, Desc: '英雄升星{1}次 ({0}/{1})', Guide: 995, OpenId: Open.ChangeHero },
    { Id: 27, Desc: '在食堂用餐{1}次 ({0}/{1})', Guide: 956, OpenId: Open.Canteen },
    { Id: 30, Desc: '获得{1}颗稀有宝石 ({0}/{1})', Guide: 992, OpenId: Open.Gem },
    { Id: 33, Desc: '洗练{1}次装备 ({0}/{1})', Guide: 975, OpenId: Open.Smith },
    { Id: 35, Desc: '领取第{1}关的满血宝箱', Guide: 950 },
    { Id: 40, Desc: '转动{1}次幸运转盘 ({0}/{1})', OpenId: Open.LuckyWheel },
    { Id: 42, Desc: '领取{1}个图鉴奖励 ({0}/{1})', Guide: 956, OpenId: Open.Book },
    { Id: 43, Desc: '参加{1}次无尽挑战 ({0}/{1})', Guide: 957, OpenId: Open.Endless },
    { Id: 44, Desc: '参加{1}次打龙试炼 ({0}/{1})', Guide: 956, OpenId: Open.DragonTrial },
    { Id: 45, Desc: '参加{1}次首领试炼 ({0}/{1})', Guide: 956, OpenId: Open.BossTrial },
    { Id: 46, Desc: '自然召唤{1}次 ({0}/{1})', Guide: 955, OpenId: Open.Gacha },
    { Id: 47, Desc: '扭蛋召唤{1}次 ({0}/{1})', Guide: 955, OpenId: Open.Gacha },
    { Id: 48, Desc: '营地捐献{1}次 ({0}/{1})', OpenId: Open.Camp },
    { Id: 49, Desc: '在营地商店购买{1}次 ({0}/{1})', OpenId: Open.Camp },
    { Id: 50, Desc: '参与{1}次营地砍价 ({0}/{1})', OpenId: Open.Camp },
    { Id: 51, Desc: '挑战{1}次营地首领 ({0}/{1})', OpenId: Open.Camp },
    { Id: 52, Desc: '翻开{1}张宝牌 ({0}/{1})', OpenId: Open.ActFlip },
    { Id: 53, Desc: '参加{1}次史莱姆大战 ({0}/{1})', Guide: 956, OpenId: Open.TalentChallenge },
    { Id: 54, Desc: '参加{1}次僵尸狂潮 ({0}/{1})', Guide: 956, OpenId: Open.PetChallenge },
    { Id: 55, Desc: '洗练{1}次宝石 ({0}/{1})', Guide: 980, OpenId: Open.GemRefine },
    { Id: 56, Desc: '拥有{1}种宠物 ({0}/{1})' },
    { Id: 57, Desc: '无尽挑战达到{1}米 ({0}/{1})', Guide: 957, OpenId: Open.Endless },
    { Id: 58, Desc: '史莱姆大战通过第{1}关 ({0}/{1})', Guide: 956, OpenId: Open.TalentChallenge },
    { Id: 59, Desc: '僵尸狂潮通过第{1}关 ({0}/{1})', Guide: 956, OpenId: Open.PetChallenge },
    { Id: 61, Desc: '加入一个营地 ({0}/{1})', Guide: 956, OpenId: Open.Camp },
  ],
);

must(TaskTypeDesc, 'Desc', '{0} for the progress and {1} for the target only', ({ Desc }) => !Desc.replace(/\{[01]\}/g, '').includes('{'));

/** Columns of a task whose text is that of its type. */
export const task = (kind: E_TaskType, target: number) => ({
  Name: (TaskTypeDesc.rows.find(({ Id }) => Id === kind)?.Desc ?? '').replace(' ({0}/{1})', '').replace('{1}', String(target)),
  TaskType: kind,
  Value: target,
});
