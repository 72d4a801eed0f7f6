import { decks } from './cards';
import type { Change } from './cards/changes';
import { type Deck, firstBigCard, strengthen } from './cards/Deck';
import { int, ref, refs, table, text } from './columns';
import { agrees } from './descriptions';
import { must } from './rules';

interface Entry {
  level: number;
  text: string;
  changes: Change[];
  better?: boolean;
  /** Card that the detail button shows. */
  card?: number;
}

/** Two entries with more damage, one special entry of the core, and a bonus for the core's first big card. */
function entriesOf(deck: Deck): Entry[] {
  return [
    { level: 3, text: '技能伤害{+10%}', changes: [strengthen(deck, 1000)] },
    { level: 10, ...deck.entry, better: true },
    { level: 20, text: '技能伤害{+20%}', changes: [strengthen(deck, 2000)] },
    {
      level: 30,
      text: '这个核心觉醒后，技能伤害{+40%}',
      changes: [{ ...strengthen(deck, 4000), IsQualityChange: 1 }],
      better: true,
      card: firstBigCard(deck),
    },
  ];
}

const coreEntry = (core: number, index: number): number => 10 * core + index + 1;
/** An entry with a single change has the same id in `SkillEntry`. */
const coreEntryPart = (core: number, index: number, parts: number, part: number): number =>
  parts === 1 ? coreEntry(core, index) : 10 * coreEntry(core, index) + part;

export const coreChanges = decks.flatMap((deck) =>
  entriesOf(deck).flatMap(({ changes }, index) =>
    changes.map((change, part) => ({ Id: coreEntryPart(deck.core, index, changes.length, part), ...change })),
  ),
);

/**
 * One row for each entry that a core opens by level.
 */
export const CoreEntry = table(
  'CoreEntry',
  {
    Id: int,
    /** Core level. */
    UnlockLevel: int,
    /** CoreSkill row shown by the detail button; 0 = none. */
    ShowSkillId: ref('CoreSkill'),
    /** Text with marks in braces. */
    Desc: text,
    /** 1 = the stronger entry. */
    Better: int,
    /** SkillEntry rows; 0 = none. */
    SkillEntryId: refs('SkillEntry'),
  },
  decks.flatMap((deck) =>
    entriesOf(deck).map(({ level, text, changes, better, card }, index) => ({
      Id: coreEntry(deck.core, index),
      UnlockLevel: level,
      ShowSkillId: card,
      Desc: text,
      Better: better ? 1 : 0,
      SkillEntryId: changes.map((_, part) => coreEntryPart(deck.core, index, changes.length, part)),
    })),
  ),
);

must(CoreEntry, 'Desc', 'the numbers that its entries have', ({ Desc, SkillEntryId }) => agrees(Desc, SkillEntryId));
