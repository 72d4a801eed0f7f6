import { E_Entry as Entry, otherTargets } from '../entries';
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
    EffectType: code(Entry),
    /** Skill, card, buff or attribute ids, by EffectType; ids of skills derived in battle go beyond 32 bits. */
    Target: decimals,
    /** By EffectType. */
    EffectValue1: ints,
    /** By EffectType. */
    EffectValue2: signed(ints),
    /** By EffectType. */
    EffectValue3: signed(ints),
    /** 1 = waits for the first big card of the skill's core. */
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
const casts: readonly Entry[] = [
  ...[Entry.CastAtMoment, Entry.CastOnKill, Entry.CastEveryNth, Entry.CastOnBuffedHit],
  ...[Entry.CastAfterHits, Entry.CastAfterTurns, Entry.CastAfterTime],
];
must(SkillEntry, 'EffectValue2', 'first a skill that has a row', ({ EffectType, EffectValue2: [skill] }) => {
  return !casts.includes(EffectType) || hasSkill(skill);
});
must(SkillEntry, 'EffectValue2', 'a skill without CD, or its plain copy: else it fires by itself too', ({ EffectType, EffectValue2 }) => {
  const [skill, , , plain] = EffectValue2;
  return EffectType !== Entry.CastAtMoment || plain || !find('CoreBullet', skill)?.CD;
});

const onCards = [
  ...[Entry.LearnCard, Entry.LearnCardAndAddStat, Entry.RemoveCard],
  ...[Entry.RemoveCardEntry, Entry.SetCardEntries, Entry.SetCardConditions],
];
const onBuffs = [
  ...[Entry.GiveBuff, Entry.AddBuffStat, Entry.AddBuffStat2, Entry.ScaleBuffStat, Entry.SetBuffStat],
  ...[Entry.AddStatVsBuffed, Entry.CastOnBuffedHit, Entry.CastOnBuffed],
];
belongs(SkillEntry, 'Target', { CoreSkill: onCards }, 'EffectType');
belongs(
  SkillEntry,
  'EffectValue1',
  {
    Buff: onBuffs,
    CoreBullet: [Entry.LeaveTrail],
    Prop: [Entry.LeaveProp],
    SkillEntry: [Entry.ApplyEntries, Entry.RemoveCardEntry, Entry.SetCardEntries],
    EventPool: [Entry.AddStartDoors],
  },
  'EffectType',
);
