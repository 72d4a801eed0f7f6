import { E_HelpGuideType } from '../enums';
import { int, table, text } from './columns';
import { fixed, valuesOf } from './rules';

/**
 * One row for each help page.
 */
export const HelpGuide = table(
  'HelpGuide',
  {
    Id: int,
    /** Title. */
    Title: text,
    /** Text. */
    Desc: text,
  },
  [
    {
      Id: 1,
      Title: '转盘召唤',
      Desc: '每次召唤会从三个奖品中抽取一个。\n三个奖品抽完后自动更换新的奖池。\n幸运值达到60时，下一个奖池必有史诗奖品；达到150时，必有传说奖品，幸运值随后归零。',
    },
    { Id: 2, Title: '伙伴扭蛋', Desc: '消耗扭蛋券转动扭蛋机，可能获得宠物、核心碎片和材料。\n每转动20次，额外获得10个心愿核心的碎片。' },
    { Id: 3, Title: '核心阵容', Desc: '上阵的核心会在战斗中陪你冒险，并提供技能卡。\n通过更多关卡可以开放新的上阵位置。' },
    { Id: 4, Title: '海岛寻宝', Desc: '每翻开一张宝牌消耗一张翻牌券。\n翻到大奖后，本层剩余的奖励全部归你。' },
    { Id: 5, Title: '史莱姆大战', Desc: '通关可获得天赋材料。\n每天可以扫荡两次通过的最高一关。' },
    { Id: 6, Title: '僵尸狂潮', Desc: '抵挡一波又一波的怪物，赢取伙伴材料。' },
    {
      Id: 7,
      Title: '无尽挑战',
      Desc: '每周一开始新的赛季，跑得越远排名越高。\n每次挑战按距离获得训练手册和金币。\n每日排名奖励通过邮件发放，赛季奖励在赛季结束后再次来到这里时发放。',
    },
    { Id: 8, Title: '首领试炼', Desc: '每周会出现不同的首领。\n击败更高难度的首领，获得更好的奖励。' },
    { Id: 9, Title: '打龙试炼', Desc: '在时间用完之前，尽可能多地击破巨龙的身体。' },
    { Id: 10, Title: '七日嘉年华', Desc: '创建角色后的七天内，完成任务即可获得积分和奖励。' },
    { Id: 11, Title: '幸运转盘', Desc: '完成在线任务可获得转盘券。\n转动转盘，赢取丰厚奖励。' },
    { Id: 12, Title: '营地首领', Desc: '每天有两次挑战机会，造成的伤害会计入营地总伤害。' },
    { Id: 13, Title: '营地夺宝', Desc: '营地成员每天可以砍价一次，每刀降价2%到5%。\n砍过一刀，或有20人砍过后，就能以现价购买。' },
    { Id: 14, Title: '英雄招募', Desc: '消耗招募券获得英雄。\n重复获得的英雄会转换为碎片。' },
    { Id: 15, Title: '每日充值', Desc: '每天充值达到指定金额即可领取奖励。' },
    {
      Id: 16,
      Title: '竞技场',
      Desc: '战胜对手获得20积分，失败扣除10积分。\n每日排名奖励通过邮件发放，赛季奖励在赛季结束后再次来到这里时发放。',
    },
  ],
);

fixed(HelpGuide, valuesOf(E_HelpGuideType).filter(Boolean), 'a help button opens it');
