import { E_Entry } from '../../entries';
import { E_BaseAttributeType, E_SkillAttributeType, E_TimingType } from '../../enums';

/** A change by a card, an entry or a worn item: a `SkillEntry` row without id. */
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

/** A change of any kind. The functions below are short forms for frequent ones. Rates and chances are in 1/10000, times in ms. */
export function change(kind: keyof typeof E_Entry, ...lists: [target?: Skills, value1?: Skills, value2?: Skills, value3?: Skills]): Change {
  // A misspelt name is undefined, and stays in its list, where the build finds it.
  const [Target = [], EffectValue1 = [], EffectValue2 = [], EffectValue3 = []] = lists.map((list) => [list].flat() as number[]);
  return { EffectType: E_Entry[kind], Target, EffectValue1, EffectValue2, EffectValue3 };
}

/** Sets a stat of a skill. */
export const set = (skills: Skills, field: Field, value: number) => change('SetSkillStat', skills, E_SkillAttributeType[field], value);
/** Adds to a stat of a skill. */
export const add = (skills: Skills, field: Field, amount: number) => change('AddSkillStat', skills, E_SkillAttributeType[field], amount);
/** Like `add`, and also changes what belongs to the skill: the size of the fire ball, the shock wave of the impact. */
export const grow = (skills: Skills, field: Field, amount: number) => change('GrowSkillStat', skills, E_SkillAttributeType[field], amount);
/** Casts another skill at a moment in the life of a shot. `plain`: without upgrades. */
export const cast = (skill: number, moment: Moment, child: number, count: number, chance = 10000, plain = false, most = 0) =>
  change('CastAtMoment', skill, E_TimingType[moment], [child, count, most, plain ? 1 : 0, 0], chance);
/** A kill casts another skill where the monster stood. */
export const fromDead = (skill: number, child: number, chance: number, plain = false) =>
  change('CastOnKill', skill, chance, [child, 1, plain ? 1 : 0], 0);
/** Every n-th wave casts another skill, too. */
export const every = (times: number, skill: number, child: number, count = 1) => change('CastEveryNth', skill, times, [child, count]);
/** Replaces a skill. Its upgrades apply to the new one, too. */
export const become = (skill: number, other: number) => change('EvolveSkill', skill, other);
/** Hits give the monster a buff. */
export const inflict = (skill: number, buff: number, chance = 10000) => change('GiveBuff', skill, buff, chance);
/** Adds to an attribute of the hero. */
export const raise = (attribute: Attribute, amount: number) => change('AddHeroStat', [], E_BaseAttributeType[attribute], amount);
/** Like `raise`, for attributes that texts show as a percentage. */
export const raiseShare = (attribute: Attribute, share: number) => change('AddHeroPercent', [], E_BaseAttributeType[attribute], share);
/** Learns a card. */
export const teach = (card: number) => change('LearnCard', card);
/** Learns a card, and adds to a stat of a skill. */
export const teachMore = (card: number, skill: number, field: Field, amount: number) =>
  change('LearnCardAndAddStat', card, skill, E_SkillAttributeType[field], amount);
/** Applies other `SkillEntry` rows. */
export const all = (...entries: number[]) => change('ApplyEntries', [], entries);

type Row = Change & { readonly Id: number };

/** A row that applies the changes. */
export function bundle(id: number, changes: readonly Change[]): Row[] {
  const parts = changes.map((part, index) => ({ Id: 10 * id + index, ...part }));
  return [...parts, { Id: id, ...all(...parts.map((part) => part.Id)) }];
}
