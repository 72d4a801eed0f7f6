import { E_Entry, otherTargets } from '../entries';
import { coreChanges } from './CoreEntry';
import { cardEntry } from './CoreSkill';
import { decks } from './cards';
import { type Change, teach } from './cards/changes';
import { coreCard, upgrades } from './cards/Deck';
import { hero } from './cards/hero';
import { code, decimals, int, ints, signed, table } from './columns';
import { ultimateChanges } from './HeroCore';
import { heroChanges } from './HeroSkill';
import { petChanges } from './PetSkill';
import { gemChanges } from './RuneEntry';
import { belongs, find, fixed, must } from './rules';
import { weaponChanges } from './WeaponSkill';

const ofCard = (card: number, changes: readonly Change[] = []) =>
  changes.map((change, index) => ({ Id: cardEntry(card, index), ...change }));

/**
 * One row for each change that cards, gear or talents make to skills and stats.
 *
 * - no cycle of timing triggers: copies keep their triggers
 */
export const SkillEntry = table(
  'SkillEntry',
  {
    Id: int,
    /** E_Entry; the EntryInfo row gives its text. */
    EffectType: code(E_Entry),
    /** Skill, card, buff or attribute ids, by EffectType; ids of skills derived in battle go beyond 32 bits. */
    Target: decimals,
    /** By EffectType. */
    EffectValue1: ints,
    /** By EffectType. */
    EffectValue2: signed(ints),
    /** By EffectType. */
    EffectValue3: signed(ints),
    /** 1 = waits for its card; belongs last in a list. */
    IsQualityChange: int,
  },
  [
    { Id: 10011, ...teach(1001) },
    ...[...hero, ...decks.flatMap(upgrades)].flatMap(({ id, changes }) => ofCard(id, changes)),
    ...decks.flatMap((deck) => ofCard(coreCard(deck), deck.start)),
    ...coreChanges,
    ...heroChanges,
    ...ultimateChanges,
    ...petChanges,
    ...weaponChanges,
    ...gemChanges,
  ],
);

fixed(SkillEntry, [10011, 51061, 5902001], 'battles name it');
const hasSkill = (id = 0) => find('CoreBullet', id) ?? find('CoreBullet', Math.floor(id / 1000));
must(SkillEntry, 'Target', 'skills that have a row, or copies of them', ({ EffectType, Target }) => {
  return otherTargets.includes(EffectType) || Target.every(hasSkill);
});
const { CastAtMoment, CastOnKill, CastEveryNth, CastOnBuffedHit, CastAfterHits, CastAfterTurns, CastAfterTime } = E_Entry;
const casts: readonly E_Entry[] = [CastAtMoment, CastOnKill, CastEveryNth, CastOnBuffedHit, CastAfterHits, CastAfterTurns, CastAfterTime];
must(SkillEntry, 'EffectValue2', 'first a skill that has a row', ({ EffectType, EffectValue2: [skill] }) => {
  return !casts.includes(EffectType) || hasSkill(skill);
});
must(SkillEntry, 'EffectValue2', 'a skill without CD, or its plain copy: else it fires by itself too', ({ EffectType, EffectValue2 }) => {
  const [skill, , , plain] = EffectValue2;
  return EffectType !== E_Entry.CastAtMoment || plain || !find('CoreBullet', skill)?.CD;
});
const cards = {
  [E_Entry.LearnCard]: 'CoreSkill',
  [E_Entry.LearnCardAndAddStat]: 'CoreSkill',
  [E_Entry.RemoveCardEntry]: 'CoreSkill',
  [E_Entry.SetCardEntries]: 'CoreSkill',
  [E_Entry.SetCardConditions]: 'CoreSkill',
  [E_Entry.RemoveCard]: 'CoreSkill',
} as const;
belongs(SkillEntry, 'Target', cards, 'EffectType');
const values = {
  [E_Entry.GiveBuff]: 'Buff',
  [E_Entry.AddBuffStat]: 'Buff',
  [E_Entry.AddBuffStat2]: 'Buff',
  [E_Entry.ScaleBuffStat]: 'Buff',
  [E_Entry.SetBuffStat]: 'Buff',
  [E_Entry.AddStatVsBuffed]: 'Buff',
  [E_Entry.CastOnBuffedHit]: 'Buff',
  [E_Entry.CastOnBuffed]: 'Buff',
  [E_Entry.LeaveTrail]: 'CoreBullet',
  [E_Entry.LeaveProp]: 'Prop',
  [E_Entry.ApplyEntries]: 'SkillEntry',
  [E_Entry.RemoveCardEntry]: 'SkillEntry',
  [E_Entry.SetCardEntries]: 'SkillEntry',
  [E_Entry.AddStartDoors]: 'EventPool',
} as const;
belongs(SkillEntry, 'EffectValue1', values, 'EffectType');
