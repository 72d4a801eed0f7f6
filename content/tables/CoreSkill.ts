import { MILLIS } from '../units';
import { CoreBullet } from './CoreBullet';
import { decks } from './cards';
import type { Change } from './cards/changes';
import { type Card, coreCard, upgrades } from './cards/Deck';
import { hero } from './cards/hero';
import { int, picture, ref, refs, table, text } from './columns';
import { agrees } from './descriptions';
import { find, must } from './rules';

/** Times of the hero's own shot. */
const { CD = 0, AS = 0 } = CoreBullet.rows.find(({ Id }) => Id === 1001011) ?? {};

const onDoors = { EventType: 1, TowerEvent: 1 };
const hidden = { UnlockLevel: 999, Weight: 0, EventType: 0, TowerEvent: 0 };

/** Ids of a card's `SkillEntry` rows. */
export const cardEntry = (card: number, index: number): number => 10 * card + index + 1;
const entriesOf = (card: number, changes: readonly Change[] = []) => changes.map((_, index) => cardEntry(card, index));

const coreRow = (id: number, core: number, name: string, icon: string, text: string, changes?: readonly Change[]) => ({
  Id: id,
  Name: name,
  Icon: icon,
  Desc: text,
  IsCore: 1,
  CoreBaseId: core,
  UnlockLevel: 1,
  CountMax: 1,
  Weight: 100,
  SkillEntryId: entriesOf(id, changes),
  ...onDoors,
});

/** Upgrades without other conditions need the card of their core. */
const cardRow = (core: number, { id, name, icon, text, terms, big, changes }: Card, first: number[] = []) => ({
  Id: id,
  Name: name,
  Icon: icon,
  Desc: text,
  CoreBaseId: core,
  AppearCond: terms.after ?? first,
  DisappearCond: terms.without,
  UnlockLevel: terms.from ?? 1,
  CountMax: terms.times ?? 1,
  Weight: terms.weight,
  SkillEntryId: entriesOf(id, changes),
  SpecialSkillsIcon: big ? 1 : 0,
  Umbrix: terms.weapon ? [terms.weapon] : [],
  Crowd: terms.crowd,
  ...onDoors,
});

/**
 * One row for each skill card.
 *
 * - on doors card 1001 is replaced by 1103
 * - each core has one card with IsCore 1 and some upgrades; the first stage needs the hero's own core and four others
 */
export const CoreSkill = table(
  'CoreSkill',
  {
    Id: int,
    Name: text,
    /** Picture name under /img/skill/icon/; also a frame of the atlas "gameDoor". */
    Icon: picture('skill/icon/'),
    /** Text with values in braces. */
    Desc: text,
    /** 1 = learning it brings the core, 0 = upgrade. */
    IsCore: int,
    /** CoreBase row. */
    CoreBaseId: ref('CoreBase'),
    /** Cards learnt before; an id may repeat. */
    AppearCond: refs('CoreSkill'),
    /** Cards that remove this one. */
    DisappearCond: refs('CoreSkill'),
    UnlockLevel: int,
    /** Times per battle. */
    CountMax: int,
    /** Draw weight. */
    Weight: int,
    /** SkillEntry rows applied. */
    SkillEntryId: refs('SkillEntry'),
    SpecialSkillsIcon: int,
    /** Worn UmbrixCore rows under which it exists; empty = any. */
    Umbrix: refs('UmbrixCore'),
    /** 1 = not offered in battles against a single opponent, 2 = nor against the dragon. */
    Crowd: int,
    /** 1 = may stand on doors. */
    EventType: int,
    /** 1 = may stand on doors of the pet challenge. */
    TowerEvent: int,
  },
  [
    { ...coreRow(1001, 10001, '勇气弹', 'wood_acorn', `向前射出{橡果}，${(CD + AS) / MILLIS}秒一颗`), CountMax: 2, Weight: 0 },
    ...hero.map((card) => cardRow(10001, card)),
    ...decks.flatMap((deck) => [
      coreRow(coreCard(deck), deck.core, deck.name, deck.icon, deck.text, deck.start),
      ...upgrades(deck).map((card) => cardRow(deck.core, card, [coreCard(deck)])),
    ]),
    // Learnt through weapons. They are never offered.
    { ...coreRow(3009, 30009, '雷羽箭', 'thunder_bolt', '雷鸣弓自动射出{雷羽箭}'), ...hidden },
    { ...coreRow(4009, 40009, '霜光', 'ice_wand', '霜冠杖定时放出{霜光}'), ...hidden },
  ],
);

must(
  CoreSkill,
  'Weight',
  'more than ten times CountMax: the wheel lowers it by ten each time',
  ({ Weight, CountMax }) => !Weight || Weight > 10 * CountMax,
);
must(CoreSkill, 'AppearCond', "cards of its own core for the core's lowest big card", (card) => {
  const lowest = card.Id % 100 === 90;
  return !lowest || (card.AppearCond.length && card.AppearCond.every((id) => find('CoreSkill', id)?.CoreBaseId === card.CoreBaseId));
});
/** Cards whose texts tell what results: a share of the usual time or damage, the whole number of shots, or where growth ends. */
const results = [2106, 2304, 7304, 4304, 4306, 5303, 6102, 6190, 8390];
must(
  CoreSkill,
  'Desc',
  'the numbers that its entries have',
  ({ Id, Desc, SkillEntryId }) => results.includes(Id) || agrees(Desc, SkillEntryId),
);
