import { E_HelpGuideType } from '../enums';
import { ARENA_POINTS, CUT, GUILD_BOSS_FIGHTS, MOST_CUTS, SWEEPS } from '../limits';
import { PET_DRAW } from '../vocabulary';
import { trial } from './BossTrialConfig';
import { int, table, text } from './columns';
import { Draw } from './Draw';
import { Draw2 } from './Draw2';
import { fixed, must, valuesOf } from './rules';

const [some, much] = Draw2.rows[0]?.LuckyVal ?? [];
const { WishNum, WishReward = [] } = Draw.rows.find(({ Id }) => Id === PET_DRAW) ?? {};

/**
 * One row for each help page.
 */
export const HelpGuide = table(
  'HelpGuide',
  {
    Id: int,
    Title: text,
    Desc: text,
  },
  [
    {
      Id: 1,
      Title: '自然召唤',
      Desc: `奖池的三个奖品按以上概率产生，每次召唤抽取其中一个。\n三个奖品抽完后自动更换新的奖池。\n幸运值达到${some}时，下一个奖池必有史诗奖品；达到${much}时，必有传说奖品，幸运值随后归零。`,
    },
    {
      Id: 2,
      Title: '扭蛋召唤',
      Desc: `消耗扭蛋券转动扭蛋机，可能获得宠物、核心碎片和材料。\n每召唤${WishNum}次，额外获得${WishReward[0]?.[1]}个心愿核心的碎片。`,
    },
    { Id: 3, Title: '核心阵容', Desc: '上阵的核心会在战斗中陪你冒险，并提供技能卡。\n通过更多关卡可以开放新的上阵位置。' },
    { Id: 4, Title: '海岛寻宝', Desc: '每翻开一张宝牌消耗一张翻牌券。\n翻到大奖后，本关剩余的奖励全部归你。' },
    { Id: 5, Title: '史莱姆大战', Desc: `通关可获得天赋书。\n每天可以扫荡${SWEEPS}次通过的最高一关。` },
    { Id: 6, Title: '僵尸狂潮', Desc: `抵挡一波又一波的怪物，赢取核心精华。\n每天可以扫荡${SWEEPS}次通过的最高一关。` },
    {
      Id: 7,
      Title: '无尽挑战',
      Desc: '每周一开始新的赛季，跑得越远排名越高。\n每次挑战按距离获得训练手册和金币。\n每日排名奖励通过邮件发放，赛季奖励在赛季结束后再次来到这里时发放。',
    },
    {
      Id: 8,
      Title: '首领试炼',
      Desc: `每周换一位首领，按成绩排名发奖。\n从主线第${trial.first}关起，每通过${trial.step}关开放新的一阶，每阶有${trial.difficulties.length}种难度。\n通过后，每天还能领取${SWEEPS}次通关奖励：再次战胜首领，或直接扫荡通过的最高难度。`,
    },
    { Id: 9, Title: '打龙试炼', Desc: '倒下之前，尽可能多地击破巨龙的身体。\n造成的伤害越多，奖励越多。' },
    { Id: 10, Title: '七日嘉年华', Desc: '创建角色后的七天内，完成任务即可获得积分和奖励。' },
    { Id: 11, Title: '幸运转盘', Desc: '每天在线够久，或者看视频，都能拿到转盘券。\n转动转盘，赢取丰厚奖励。' },
    { Id: 12, Title: '营地首领', Desc: `每天可以挑战${GUILD_BOSS_FIGHTS}次，伤害会计入营地总伤害。` },
    {
      Id: 13,
      Title: '营地夺宝',
      Desc: `营地成员每天可以砍价一次，每刀降价${CUT.least}%到${CUT.most}%。\n砍过一刀，或有${MOST_CUTS}人砍过后，就能以现价购买。`,
    },
    { Id: 14, Title: '英雄召唤', Desc: '消耗英雄召唤券，可能获得英雄、英雄碎片或材料。\n已拥有的英雄会变成碎片。' },
    { Id: 15, Title: '每日充值', Desc: '每天充值达到指定金额即可领取奖励。' },
    {
      Id: 16,
      Title: '竞技场',
      Desc: `战胜对手获得${ARENA_POINTS.won}积分，失败扣除${ARENA_POINTS.lost}积分。\n每日排名奖励通过邮件发放，赛季奖励在赛季结束后再次来到这里时发放。`,
    },
  ],
);

fixed(HelpGuide, valuesOf(E_HelpGuideType).filter(Boolean), 'a help button opens it');
must(HelpGuide, 'Desc', 'a text', ({ Desc }) => Desc);
