import { columnsOf, type SkillKind, SkillType, type SkillValues } from '../monsterSkills';
import { code, decimal, int, ints, type RowOf, ref, signed, sound, table } from './columns';
import { duels } from './Danmaku';
import { belongs, find, fixed, must, rowsOf } from './rules';

const columns = {
  Id: int,
  /** `SkillType`. */
  Type: code(SkillType),
  /** Ms between casts; -1 = once. */
  CD: signed(int),
  /** [step in ms, largest multiplier] of the first wait; empty = none. For Move the least and most ms between two moves. */
  RandomCD: ints,
  /** Sound key when a shot hits the hero. */
  HitSound: sound,
  /** 1/10000, size of the shot. */
  Size: int,
  /** Effect row: hit effect, or look of a Fire shot of elites and bosses; 0 = none. */
  Spine: ref('Effect'),
  /** Ms of warning before a shot lands. For Move the ms of each move. */
  WarningTime: int,
  /** Width of the warning, 1/10000 of a monster cell. */
  Width: int,
  /** 1 = the first shot of a wave stands at the hero's x. */
  IsTrack: int,
  /** Meaning by Type; a Prop row for 13 and 14, a Formation row for 11. */
  CF1: signed(int),
  /** Meaning by Type; a fraction of 1 for type 22 with CF1 2, else whole; a Danmaku row for 17. */
  CF2: decimal,
  /** Meaning by Type. */
  CF3: signed(int),
  /** Meaning by Type; seconds for type 33, else whole. */
  CF4: decimal,
  /** Meaning by Type. */
  CF5: signed(ints),
};

type Row = RowOf<typeof columns>;

const trait = <K extends SkillKind>(Id: number, kind: K, more: Partial<Row>, values: Partial<SkillValues<K>>): Row => ({
  ...{ Id, Type: SkillType[kind], ...columnsOf(kind, values) },
  ...more,
});

/** A skill that can hurt the hero, cast every `wait` ms; -1 = once. The first cast is delayed by a random time. */
const attack = <K extends SkillKind>(id: number, kind: K, wait: number, more: Partial<Row>, values: Partial<SkillValues<K>>): Row =>
  trait(id, kind, { CD: wait, RandomCD: wait > 0 ? [400, 4] : [], HitSound: 'a_mons_hit', ...more }, values);

// Skills of bosses that opponents in the arena cast, too, with another look.
const fall = (id: number, Spine: number): Row =>
  attack(id, 'VenomFall', -1, { WarningTime: 1400, Width: 20000, Spine }, { harm: 10000, waves: 5, interval: 280, reach: 1500 });
const strips = (id: number, Spine: number): Row =>
  attack(id, 'Floor', -1, { WarningTime: 1250, Width: 13000, Spine }, { harm: 10000, columns: 5, shots: 3, interval: 450, waves: 3 });
const kicks = (id: number, Spine: number): Row =>
  attack(id, 'Kick', -1, { WarningTime: 1200, Width: 20000, Spine }, { harm: 12000, columns: 3, shots: 2, interval: 500, waves: 2 });

/**
 * One row for each monster skill, defence, movement kind or death drop.
 *
 * - types 7, 34 and 35 do nothing
 */
export const MonsterSkill = table('MonsterSkill', columns, [
  // Small monsters.
  attack(901, 'VenomFall', 3600, { RandomCD: [], WarningTime: 1000, Width: 18000, Spine: 97 }, { harm: 7000, waves: 1, reach: 600 }),
  trait(1801, 'Fission', {}, { look: 100, count: 2, from: 1, to: 4 }),
  trait(2301, 'Shield', {}, { hits: 2 }),
  trait(1301, 'DieItem', {}, { prop: 201, chance: 1500, count: 1 }),
  trait(1302, 'DieItem', {}, { prop: 501, chance: 2500, count: 2, rows: [2, 5] }),
  attack(201, 'Fire', 3800, {}, { harm: 8000, columns: 1, shots: 1, waves: 1, speed: 420 }),
  attack(401, 'Floor', 4200, { WarningTime: 1000, Width: 12000, Spine: 97 }, { harm: 8000, columns: 1, shots: 1, waves: 1 }),
  trait(101, 'Treatment', { CD: 3000 }, { heal: 2000, belowHp: 8000, count: 2, who: 2 }),
  // Less damage, because it cannot be dodged.
  trait(3101, 'Jump', {}, { reach: 420, charge: 700, speed: 900, homes: 1, harm: 2500 }),
  trait(3102, 'Jump', {}, { reach: 360, charge: 600, speed: 1000, harm: 9000, way: 520 }),
  trait(3301, 'ToAndFroMove', {}, { direction: 3, speed: 110, way: 220, rest: 0.4 }),
  trait(3302, 'ToAndFroMove', {}, { direction: 4, speed: 140, way: 260, rest: 0.3 }),
  // The opponent in the arena, who walks up and down.
  trait(3303, 'ToAndFroMove', {}, { direction: 4, speed: 150, way: 240, rest: 0.5 }),
  // Patrols: a small hop to the side, a long roll, steps of a crab, a rush ahead, a sudden jump, a long slide.
  trait(3304, 'ToAndFroMove', {}, { direction: 3, speed: 90, way: 90, rest: 0.7 }),
  trait(3305, 'ToAndFroMove', {}, { direction: 4, speed: 110, way: 220, rest: 0.7 }),
  trait(3306, 'ToAndFroMove', {}, { direction: 4, speed: 50, way: 90, rest: 0.9 }),
  trait(3307, 'ToAndFroMove', {}, { direction: 2, speed: 150, way: 150, rest: 0.8 }),
  trait(3308, 'ToAndFroMove', {}, { direction: 3, speed: 320, way: 110, rest: 1.2 }),
  trait(3309, 'ToAndFroMove', {}, { direction: 4, speed: 140, way: 420, rest: 0.1 }),
  // Candles move down and up again.
  trait(3310, 'ToAndFroMove', {}, { direction: 2, speed: 50, way: 130, rest: 0.3 }),
  attack(9070, 'Kick', 3400, { WarningTime: 800, Width: 12000, Spine: 97 }, { harm: 8000, columns: 1, shots: 1, waves: 1 }),
  attack(801, 'AngleShoot', 4000, {}, { harm: 8000, shots: 1 }),
  trait(
    2001,
    'Move',
    { RandomCD: [600, 1500], WarningTime: 900 },
    { speedX: 130, speedY: 40, turns: 1, left: -300, right: 300, top: 600, bottom: -500 },
  ),
  // The treasure mushroom runs away up the field.
  trait(
    2002,
    'Move',
    { RandomCD: [500, 900], WarningTime: 900 },
    { speedX: 150, y: -1, speedY: 40, left: -300, right: 300, top: 560, bottom: -500 },
  ),
  trait(1501, 'Ghost', {}, { sight: 700, speed: 210, near: 260, nearSpeed: 120 }),
  // Fog that follows the hero slowly.
  trait(1503, 'Ghost', {}, { sight: 600, speed: 70, near: 120, nearSpeed: 50 }),
  // A greedy bud that follows the hero on foot.
  trait(1504, 'Ghost', {}, { sight: 650, speed: 90, near: 120, nearSpeed: 60 }),
  // Monsters of the pet challenge.
  trait(1502, 'Ghost', {}, { sight: 2000, speed: 90, near: 260, nearSpeed: 70 }),
  trait(2401, 'Dodge', {}, { chance: 1500 }),
  trait(2402, 'Dodge', {}, { chance: 2500 }),
  attack(601, 'Ice', 4000, {}, { harm: 7000, columns: 1, shots: 1 }),
  trait(3201, 'LoopMove', {}, { direction: 3, speed: 120, end: -330, back: 640 }),
  trait(3202, 'LoopMove', {}, { direction: 2, speed: 60, end: -420, back: 900 }),
  attack(301, 'Ele', 4200, { WarningTime: 1200, Width: 14000, Spine: 9122 }, { harm: 7000, waves: 1, shots: 1, reach: 620 }),
  trait(2701, 'LowBlood', {}, { belowHp: 5000, skills: [3102, 2402] }),
  trait(2802, 'Fission2', {}, { monster: 11001, count: 2, from: 1, to: 4 }),
  trait(2801, 'Fission2', {}, { monster: 5007, count: 2, from: 1, to: 4 }),
  trait(2901, 'AbsorbHarm', {}, { chance: 4000, of: 1, heal: 500, elements: [2] }),
  trait(2203, 'ReturnHp', {}, { when: 2, wait: 0.3, heal: 3000 }),
  attack(1702, 'Danmoku', 5400, {}, { harm: 2500, pattern: 2 }),
  // The first shot that players meet: slow and single.
  attack(1704, 'Danmoku', 3000, { RandomCD: [] }, { harm: 5000, pattern: 7 }),
  attack(
    1603,
    'ThrowStone',
    3600,
    { RandomCD: [], WarningTime: 1500, Width: 16000, IsTrack: 1, Spine: 9101 },
    { harm: 5000, waves: 1, shots: 1, reach: 1100 },
  ),
  // Elites. The field stops until they are dead, so they heal more slowly than a weak hero wounds them.
  trait(2302, 'Shield', {}, { hits: 4 }),
  trait(2902, 'AbsorbHarm', {}, { chance: 3000, of: 2, heal: 5000, elements: [2, 6] }),
  attack(
    1601,
    'ThrowStone',
    4200,
    { WarningTime: 1300, Width: 16000, IsTrack: 1, Spine: 9101 },
    { harm: 9000, waves: 2, shots: 1, interval: 500, reach: 900 },
  ),
  trait(1101, 'Summon', { CD: -1, RandomCD: [1500, 2] }, { formation: 1 }),
  trait(1102, 'Summon', { CD: -1, RandomCD: [1500, 2] }, { formation: 2 }),
  attack(3001, 'CobWeb', 5200, { WarningTime: 1100, Width: 20000 }, { waves: 2, interval: 500, reach: 900, seconds: 3, cooldown: 15000 }),
  attack(902, 'VenomFall', 4600, { WarningTime: 1300, Width: 20000, Spine: 97 }, { harm: 9000, waves: 3, interval: 350, reach: 900 }),
  attack(211, 'Fire', 4400, { Width: 10000, Spine: 9131 }, { harm: 9000, columns: 3, shots: 2, interval: 500, waves: 2, speed: 460 }),
  trait(2201, 'ReturnHp', {}, { when: 1, wait: 3000, heal: 50 }),
  trait(2202, 'ReturnHp', {}, { when: 3, heal: 200 }),
  trait(1901, 'Summon2', { CD: 16000, RandomCD: [2000, 1] }, { look: 118, count: 3, speed: 90, belowHp: 7000, above: 120 }),
  attack(411, 'Floor', 4600, { WarningTime: 1200, Width: 11600, Spine: 97 }, { harm: 9000, columns: 3, shots: 2, interval: 400, waves: 2 }),
  trait(111, 'Treatment', { CD: 6000 }, { heal: 100, belowHp: 7000, count: 2, who: 2 }),
  // Hits can provoke the boar to run closer, and then to run the hero down.
  trait(2101, 'Sprint', { CD: 3800 }, { reach: 160, speed: 440, lasts: 300 }),
  attack(9071, 'Kick', 4000, { WarningTime: 900, Width: 20000, Spine: 97 }, { harm: 10000, columns: 2, shots: 1, waves: 1 }),
  trait(1201, 'Teleport', { CD: 7000 }, { loss: 3000, times: 2 }),
  trait(501, 'TP', { CD: 8000, RandomCD: [400, 4] }, { count: 3 }),
  attack(611, 'Ice', 5200, { Width: 15000, Spine: 101 }, { harm: 8000, columns: 3, shots: 2, stay: 1800 }),
  trait(2501, 'Treatment2', { CD: 7000, RandomCD: [2000, 2] }, { heal: 150, belowHp: 9000, count: 1, who: 1 }),
  trait(2502, 'Treatment2', { CD: 6000, RandomCD: [2000, 2] }, { heal: 150, belowHp: 7000, count: 2, who: 2 }),
  attack(
    311,
    'Ele',
    4600,
    { WarningTime: 1300, Width: 18000, IsTrack: 1, Spine: 9122 },
    { harm: 9000, waves: 2, shots: 2, interval: 500, reach: 900 },
  ),
  attack(1701, 'Danmoku', 5000, {}, { harm: 2500, pattern: 1 }),
  trait(2601, 'Summon3', { CD: 9000, RandomCD: [2000, 1] }, { monster: 5007, count: 3, speed: 100, belowHp: 6000, above: 120 }),
  trait(2702, 'LowBlood', {}, { belowHp: 4000, skills: [1702, 2203] }),
  // Drops after death.
  trait(1401, 'DieItemMust', {}, { prop: 1201, least: 1, most: 1 }),
  trait(1402, 'DieItemMust', {}, { prop: 501, least: 3, most: 5, rows: [2, 6] }),
  trait(1403, 'DieItemMust', {}, { prop: 201, least: 1, most: 2 }),
  trait(1404, 'DieItemMust', {}, { prop: 1701, least: 1, most: 1 }),
  trait(1405, 'DieItemMust', {}, { prop: 1001, least: 1, most: 1 }),
  trait(1411, 'DieItemMust', {}, { prop: 202, least: 2, most: 3 }),
  trait(1412, 'DieItemMust', {}, { prop: 501, least: 6, most: 9 }),
  trait(1413, 'DieItemMust', {}, { prop: 1301, least: 1, most: 1 }),
  trait(1414, 'DieItemMust', {}, { prop: 1401, least: 1, most: 1 }),
  // Bosses without a time line.
  attack(
    1602,
    'ThrowStone',
    3600,
    { RandomCD: [800, 2], WarningTime: 1400, Width: 16000, IsTrack: 1, Spine: 9101 },
    { harm: 9000, waves: 3, shots: 1, interval: 450, reach: 1200 },
  ),
  attack(
    903,
    'VenomFall',
    5200,
    { RandomCD: [900, 2], WarningTime: 1400, Width: 20000, Spine: 97 },
    { harm: 9000, waves: 3, interval: 400, reach: 1200 },
  ),
  attack(1703, 'Danmoku', 5600, { RandomCD: [900, 2] }, { harm: 6000, pattern: 1 }),
  // Bosses with a time line, whose steps cast each skill once.
  attack(
    1651,
    'ThrowStone',
    -1,
    { WarningTime: 1400, Width: 17000, IsTrack: 1, Spine: 9101 },
    { harm: 10000, waves: 4, shots: 1, interval: 380, reach: 1500 },
  ),
  fall(951, 97),
  attack(3051, 'CobWeb', -1, { WarningTime: 1200, Width: 20000 }, { waves: 3, interval: 350, reach: 1500, seconds: 3, cooldown: 16000 }),
  attack(251, 'Fire', -1, { Width: 11000, Spine: 9131 }, { harm: 10000, columns: 5, shots: 3, interval: 550, waves: 3, speed: 480 }),
  strips(451, 97),
  kicks(1051, 97),
  attack(651, 'Ice', -1, { Width: 16000, Spine: 101 }, { harm: 9000, columns: 4, shots: 2, stay: 2200 }),
  attack(
    351,
    'Ele',
    -1,
    { WarningTime: 1300, Width: 18000, IsTrack: 1, Spine: 9122 },
    { harm: 10000, waves: 4, shots: 2, interval: 420, reach: 1500 },
  ),
  trait(1951, 'Summon2', { CD: -1 }, { look: 101, count: 3, speed: 80, above: 100 }),
  trait(1952, 'Summon2', { CD: -1 }, { look: 118, count: 3, speed: 80, above: 100 }),
  trait(2651, 'Summon3', { CD: -1 }, { monster: 5007, count: 3, speed: 90, above: 100 }),
  trait(2551, 'Treatment2', { CD: -1 }, { heal: 300, belowHp: 10000, count: 1, who: 1 }),
  attack(1751, 'Danmoku', -1, {}, { harm: 7000, pattern: 1 }),
  attack(1752, 'Danmoku', -1, {}, { harm: 7000, pattern: 2 }),
  attack(1753, 'Danmoku', -1, {}, { harm: 7000, pattern: 3 }),
  attack(1754, 'Danmoku', -1, {}, { harm: 7000, pattern: 4 }),
  attack(1755, 'Danmoku', -1, {}, { harm: 7000, pattern: 5 }),
  attack(1756, 'Danmoku', -1, {}, { harm: 7000, pattern: 6 }),
  // Skills of a single boss.
  attack(1761, 'Danmoku', -1, {}, { harm: 5000, pattern: 11 }),
  attack(1762, 'Danmoku', -1, {}, { harm: 5000, pattern: 12 }),
  attack(1763, 'Danmoku', -1, {}, { harm: 5000, pattern: 13 }),
  attack(1764, 'Danmoku', -1, {}, { harm: 5000, pattern: 14 }),
  attack(1765, 'Danmoku', -1, {}, { harm: 5000, pattern: 15 }),
  // Opponents in the arena cast skills of bosses with other looks: bullets, then blizzard, darkness and gusts.
  ...duels.map(([id]) => attack(id, 'Danmoku', -1, {}, { harm: 7000, pattern: id })),
  fall(952, 101),
  strips(452, 31004),
  kicks(1052, 9125),
  // Added to bosses in the test mode.
  attack(9990, 'Fire', 4000, { RandomCD: [], Width: 10000, Spine: 9131 }, { harm: 5000, columns: 3, shots: 1, waves: 1, speed: 500 }),
  attack(11100, 'Danmoku', 5000, { RandomCD: [] }, { harm: 5000, pattern: 1 }),
]);

fixed(MonsterSkill, [9070, 9071, 9990, 11100], 'kicks with a lunge, and skills of the test mode');

belongs(MonsterSkill, 'CF1', {
  Prop: [SkillType.DieItem, SkillType.DieItemMust],
  Formation: [SkillType.Summon],
  Pokedex: [SkillType.Fission, SkillType.Summon2],
  Monster: [SkillType.Fission2, SkillType.Summon3],
});
belongs(MonsterSkill, 'CF2', { Danmaku: [SkillType.Danmoku] });
must(MonsterSkill, 'CF1', 'the first value of its kind', ({ Type, CF1 }) => CF1 || Type === SkillType.Move);
const strikes: readonly number[] = [SkillType.VenomFall, SkillType.Floor, SkillType.Kick, SkillType.Ele, SkillType.ThrowStone];
must(MonsterSkill, 'Spine', 'a hit that players see, after a WarningTime on a mark with a Width', ({ Type, Spine, WarningTime, Width }) => {
  return !strikes.includes(Type) || (Spine && WarningTime && Width);
});
must(MonsterSkill, 'CF1', 'a look whose first monster does not split itself', ({ Type, CF1 }) => {
  const first = rowsOf('Monster').find((monster) => monster.Avatar === CF1);
  return Type !== SkillType.Fission || first?.Skill.every((skill) => find('MonsterSkill', skill)?.Type !== Type);
});
