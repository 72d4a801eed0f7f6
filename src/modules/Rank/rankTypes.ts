import { DRAGON_LAYER, MILLIS } from '../../../content/units';
import { difficulties } from '../Challenge/difficulties';
import { MathUtil } from '../shared/MathUtil';
import { E_RankType } from './E_Rank';

const { Stage, Endless, BoosTrial, Dragon, FlipCard, CampBoss, TalentChallenge, PetChallenge, CampBossMember, Pvp } = E_RankType;

export const RankTemplateTitleFactory: Readonly<Record<E_RankType, string>> = {
  [Stage]: '主线关卡',
  [Endless]: '无尽',
  [BoosTrial]: '首领试炼',
  [Dragon]: '打龙试炼',
  [FlipCard]: '迷宫寻宝',
  [CampBoss]: '营地讨伐',
  [TalentChallenge]: '史莱姆大战',
  [PetChallenge]: '僵尸狂潮',
  [CampBossMember]: '个人讨伐',
  [Pvp]: '竞技',
};

/** Boards with a button for the rewards by place. */
export const RankTemplateRewardBtnShowFactory: Readonly<Partial<Record<E_RankType, boolean>>> = {
  [Stage]: true,
  [Endless]: true,
  [BoosTrial]: true,
  [Pvp]: true,
};

/** A score holds the layer and the destroyed share of the dragon in 1/10000. */
const dragonText = (score: number): string => `${Math.floor(score / DRAGON_LAYER)}层${(score % DRAGON_LAYER) / 100}%`;

/** A score holds stage, difficulty, and what was left of five minutes. */
function bossTrialText(score: number): string {
  const time = 300_000 - (score % 1_000_000);
  const minutes = Math.floor(time / 60_000);
  const seconds = (time % 60_000) / MILLIS;
  const difficulty = difficulties[Math.floor(score / 1_000_000) % 10] ?? '';
  return `${Math.floor(score / 10_000_000)}阶${difficulty} ${minutes ? `${minutes}分` : ''}${seconds}秒`;
}

const stageText = (score: number): string => `${score}关`;

/** Text of a score in a row. Rows of guilds format their scores themselves. */
const RankTemplateScoreTextFactory: Readonly<Partial<Record<E_RankType, (score: number) => string>>> = {
  [Stage]: stageText,
  [Endless]: (score) => `${score}米`,
  [BoosTrial]: bossTrialText,
  [Dragon]: dragonText,
  [FlipCard]: (score) => `${score}次`,
  [TalentChallenge]: stageText,
  [PetChallenge]: stageText,
  [CampBossMember]: (score) => MathUtil.formatNumberToKMGT(score),
  [Pvp]: (score) => `${score}分`,
};

export const scoreText = (type: E_RankType, score: number): string => RankTemplateScoreTextFactory[type]?.(score) ?? '';
