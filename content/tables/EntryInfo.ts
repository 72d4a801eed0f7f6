import { E_Entry } from '../entries';
import { int, table, text } from './columns';

/**
 * One row for each effect code: its text.
 *
 * - a row for every EffectType whose text is shown on gems, cores or heroes
 */
export const EntryInfo = table(
  'EntryInfo',
  {
    Id: int,
    /** Text with {T}, {V1}, {V2}, {V3}. */
    Desc: text,
    /** How the target is written. */
    TType: int,
    /** How the first value is written. */
    V1Type: int,
    /** How the second value is written. */
    V2Type: int,
    /** How the third value is written. */
    V3Type: int,
  },
  [
    { Id: E_Entry.AddSkillStat, Desc: '{T}的{V1}{V2}', TType: 13, V1Type: 3, V2Type: 4 },
    { Id: E_Entry.GrowSkillStat, Desc: '{T}的{V1}{V2}', TType: 13, V1Type: 3, V2Type: 5 },
    { Id: E_Entry.CastAtMoment, Desc: '{T}{V1}时有{V3}几率放出{V2}', TType: 13, V1Type: 6, V2Type: 14, V3Type: 8 },
    { Id: E_Entry.AddHeroStat, Desc: '{V1}{V2}', V1Type: 12, V2Type: 4 },
    { Id: E_Entry.AddHeroPercent, Desc: '{V1}{V2}', V1Type: 12, V2Type: 5 },
    { Id: E_Entry.HealOnSkillKill, Desc: '{T}击败敌人时回复{V1}点生命', TType: 13, V1Type: 7 },
    { Id: E_Entry.LearnCard, Desc: '开战时学会{T}', TType: 1 },
    { Id: E_Entry.SetHeroStat, Desc: '{V2}固定为{V1}', V1Type: 8, V2Type: 12 },
    { Id: E_Entry.SetHeroPercent, Desc: '{V2}固定为{V1}', V1Type: 8, V2Type: 12 },
    { Id: E_Entry.ScaleHealing, Desc: '治疗效果变为{V1}', V1Type: 8 },
  ],
);
