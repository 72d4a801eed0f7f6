import { E_MonsterType } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import { fm } from '../../framework';
import type { AttrRecord } from '../data/AttrRecord';
import { getRandNum } from './chance';

/** Facts about a hit on which bonuses depend. */
export interface Moment {
  attr: AttrRecord;
  /** Hp rate, 0 to 1. */
  monsterHp: number;
  /** `E_MonsterType`. */
  monsterType: number;
  /** Hp rate of the player's hero, 0 to 1. It also counts for hits of the teammate. */
  heroHp: number;
  /** Seconds of battle. */
  time: number;
  /** Number of cores of which the attacker has learnt cards. */
  cores: number;
}

/** Attributes against monsters of each rank, from talents and gems. They do not count in the arena. */
const againstRank: { readonly [monsterType: number]: 'MinorDmg' | 'EliteDmg' | 'BossDmg' | undefined } = {
  [E_MonsterType.Minor]: 'MinorDmg',
  [E_MonsterType.Elite]: 'EliteDmg',
  [E_MonsterType.Boss]: 'BossDmg',
};

/** What the attacker's cards and equipment add to every hit, each per ten thousand. */
const bonuses: readonly ((moment: Moment) => number)[] = [
  ({ attr, monsterType }) => {
    const name = fm.GameCtrl.mode.isDuel ? undefined : againstRank[monsterType];
    return name ? attr[name] : 0;
  },
  ({ attr, monsterHp, monsterType }) =>
    sum(attr.MonsHpAddHarm, ({ HpRate, MonsType }) => monsterHp > HpRate / WHOLE && MonsType.includes(monsterType)),
  ({ attr, heroHp }) => sum(attr.HeroHpAddHarm, ({ HpRate }) => heroHp < HpRate / WHOLE),
  ({ attr, time }) => sum(attr.BeforeTimeAddHarm, ({ NormalTime }) => time < NormalTime),
  ({ attr: { LearnSkillCountAddHarm: each }, cores }) => (each?.SkillCount ? Math.floor(cores / each.SkillCount) * each.AddHarmRate : 0),
  ({ attr }) => {
    let all = 0;
    for (const range of attr.RandomAddHarm) all += getRandNum(range) ?? 0;
    return all;
  },
  ({ attr, monsterType }) => sum(attr.MonsTypeAddHarm, ({ Monstypes }) => Monstypes.includes(monsterType)),
];

function sum<T extends { AddHarmRate: number }>(list: readonly T[], counts: (bonus: T) => boolean): number {
  let all = 0;
  for (const bonus of list) if (counts(bonus)) all += bonus.AddHarmRate;
  return all;
}

/** Sum of all bonuses, as a fraction. */
export function bonusOf(moment: Moment): number {
  let all = moment.attr.DmgCF;
  for (const bonus of bonuses) all += bonus(moment);
  return all / WHOLE;
}
