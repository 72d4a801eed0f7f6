import { E_Entry } from '../../entries';
import { E_BaseAttributeType, E_SkillAttributeType, E_TimingType } from '../../enums';

/** What a card, an entry or a thing worn changes: a `SkillEntry` row that has no id yet. */
export interface Change {
  readonly EffectType: E_Entry;
  readonly Target?: number[];
  readonly EffectValue1?: number[];
  readonly EffectValue2?: number[];
  readonly EffectValue3?: number[];
  readonly IsQualityChange?: number;
}

type Skills = number | number[];
type Field = keyof typeof E_SkillAttributeType;
type Attribute = keyof typeof E_BaseAttributeType;
type Moment = keyof typeof E_TimingType;

/** Any kind of change; those that occur often have names below. Shares and chances are 1/10000, times ms. */
export const change = (
  kind: keyof typeof E_Entry,
  target: Skills = [],
  value1: Skills = [],
  value2: Skills = [],
  value3: Skills = [],
): Change => ({
  EffectType: E_Entry[kind],
  Target: [target].flat(),
  EffectValue1: [value1].flat(),
  EffectValue2: [value2].flat(),
  EffectValue3: [value3].flat(),
});

/** Sets a field of a skill. */
export const set = (skills: Skills, field: Field, value: number) => change('SetSkillStat', skills, E_SkillAttributeType[field], value);
/** Adds to a field of a skill. */
export const add = (skills: Skills, field: Field, amount: number) => change('AddSkillStat', skills, E_SkillAttributeType[field], amount);
/** As `add`, and what belongs to the skill grows along: the fire ball's size, the strike's wave. */
export const grow = (skills: Skills, field: Field, amount: number) => change('GrowSkillStat', skills, E_SkillAttributeType[field], amount);
/** At a moment in the life of a shot another skill is cast. A plain one starts without upgrades. */
export const cast = (skill: number, moment: Moment, child: number, count: number, chance = 10000, plain = false, most = 0) =>
  change('CastAtMoment', skill, E_TimingType[moment], [child, count, most, plain ? 1 : 0, 0], chance);
/** A monster killed by the skill turns into a shot. */
export const fromDead = (skill: number, child: number, chance: number, plain = false) =>
  change('CastOnKill', skill, chance, [child, 1, plain ? 1 : 0], 0);
/** Every n-th time another skill comes along. */
export const every = (times: number, skill: number, child: number, count = 1) => change('CastEveryNth', skill, times, [child, count]);
/** Replaces a skill; what it has learnt moves along. */
export const become = (skill: number, other: number) => change('EvolveSkill', skill, other);
/** A hit puts a buff on the monster. */
export const inflict = (skill: number, buff: number, chance = 10000) => change('GiveBuff', skill, buff, chance);
/** Adds to an attribute of the hero. */
export const raise = (attribute: Attribute, amount: number) => change('AddHeroStat', [], E_BaseAttributeType[attribute], amount);
/** As `raise`, for what texts show as a share. */
export const raiseShare = (attribute: Attribute, share: number) => change('AddHeroPercent', [], E_BaseAttributeType[attribute], share);
/** Learns a card. */
export const teach = (card: number) => change('LearnCard', card);
/** Learns a card, and adds to a field of a skill. */
export const teachMore = (card: number, skill: number, field: Field, amount: number) =>
  change('LearnCardAndAddStat', card, skill, E_SkillAttributeType[field], amount);
/** Applies other rows. */
export const all = (...entries: number[]) => change('ApplyEntries', [], entries);

type Row = Change & { readonly Id: number };

/** A row that applies the changes. */
export function bundle(id: number, changes: readonly Change[]): Row[] {
  const parts = changes.map((part, index) => ({ Id: 10 * id + index, ...part }));
  return [...parts, { Id: id, ...all(...parts.map((part) => part.Id)) }];
}
