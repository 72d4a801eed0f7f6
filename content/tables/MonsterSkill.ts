import { decimal, int, ints, type RowOf, ref, sound, table } from './columns';
import { find, fixed, must, rowsOf } from './rules';

const columns = {
  Id: int,
  /** Kind, 1 to 35. */
  Type: int,
  /** Ms between casts; -1 = once. */
  CD: int,
  /** [step in ms, largest multiplier] of the first wait; empty = none. */
  RandomCD: ints,
  /** Sound key when a shot hits the hero. */
  HitSound: sound,
  /** 1/10000, size of the shot. */
  Size: int,
  /** Effect row: hit effect, and look of a Fire shot of elites and bosses; 0 = none. */
  Spine: ref('Effect'),
  /** Ms of warning before a shot lands. */
  WarningTime: int,
  /** Width of the warning, 1/10000 of a monster cell. */
  Width: int,
  /** 1 = the first shot of a wave stands at the hero's x. */
  IsTrack: int,
  /** Meaning by Type; a Prop row for 13 and 14, a Formation row for 11. */
  CF1: int,
  /** Meaning by Type; a fraction of 1 for type 22 with CF1 2, else whole; a Danmaku row for 17. */
  CF2: decimal,
  /** Meaning by Type. */
  CF3: int,
  /** Meaning by Type; seconds for type 33, else whole. */
  CF4: decimal,
  /** Meaning by Type. */
  CF5: ints,
};

type Row = RowOf<typeof columns>;

/** In the order of their numbers. */
const kinds = [
  'Treatment',
  'Fire',
  'Ele',
  'Floor',
  'TP',
  'Ice',
  'Strengther',
  'AngleShoot',
  'VenomFall',
  'Kick',
  'Summon',
  'Teleport',
  'DieItem',
  'DieItemMust',
  'Ghost',
  'ThrowStone',
  'Danmoku',
  'Fission',
  'Summon2',
  'Move',
  'Sprint',
  'ReturnHp',
  'Shield',
  'Dodge',
  'Treatment2',
  'Summon3',
  'LowBlood',
  'Fission2',
  'AbsorbHarm',
  'CobWeb',
  'Jump',
  'LoopMove',
  'ToAndFroMove',
  'Danmoku2',
  'ToAndFroMove2',
] as const;

/** The values beyond the fourth form the list `CF5`. */
const trait = (
  Id: number,
  kind: (typeof kinds)[number],
  more: Partial<Row>,
  CF1 = 0,
  CF2 = 0,
  CF3 = 0,
  CF4 = 0,
  ...CF5: number[]
): Row => ({
  ...{ Id, Type: kinds.indexOf(kind) + 1, CF1, CF2, CF3, CF4, CF5 },
  ...more,
});

/** A cast that can hit the hero, every `wait` ms; -1 = once. The first one of a monster comes a little later each time. */
const attack = (id: number, kind: (typeof kinds)[number], wait: number, more: Partial<Row>, ...values: number[]): Row =>
  trait(id, kind, { CD: wait, RandomCD: wait > 0 ? [400, 4] : [], HitSound: 'a_mons_hit', ...more }, ...values);

/**
 * One row for each monster skill, defence, movement kind or death drop.
 *
 * - types 7, 34 and 35 do nothing
 */
export const MonsterSkill = table('MonsterSkill', columns, [
  // Minors.
  attack(901, 'VenomFall', 3600, { RandomCD: [], WarningTime: 700, Width: 18000, Spine: 9121 }, 7000, 1, 0, 0, 450),
  trait(1801, 'Fission', {}, 100, 2, 1, 4),
  trait(2301, 'Shield', {}, 2),
  trait(1301, 'DieItem', {}, 201, 0, 1500, 1),
  trait(1302, 'DieItem', {}, 501, 0, 2500, 2, 2, 5),
  attack(201, 'Fire', 3800, {}, 8000, 1, 1, 0, 1, 420),
  attack(401, 'Floor', 4200, { WarningTime: 800, Width: 12000, Spine: 9121 }, 8000, 1, 1, 0, 1),
  trait(101, 'Treatment', { CD: 3000 }, 2000, 8000, 2, 2),
  // Nobody escapes it: who cannot shoot it down in time should not die of it.
  trait(3101, 'Jump', {}, 420, 700, 900, 1, 5000),
  trait(3102, 'Jump', {}, 360, 600, 1000, 0, 9000, 520),
  trait(3301, 'ToAndFroMove', {}, 3, 110, 220, 0.4),
  trait(3302, 'ToAndFroMove', {}, 4, 140, 260, 0.3),
  // An opponent in the arena, who walks up and down before the hero.
  trait(3303, 'ToAndFroMove', {}, 4, 150, 240, 0.5),
  attack(9070, 'Kick', 3400, { WarningTime: 600, Width: 12000, Spine: 9121 }, 8000, 1, 1, 0, 1),
  attack(801, 'AngleShoot', 4000, {}, 8000, 1),
  trait(2001, 'Move', { RandomCD: [600, 1500], WarningTime: 900 }, 0, 130, 0, 40, 1, -300, 300, 600, -500),
  // The treasure mushroom runs away up the field.
  trait(2002, 'Move', { RandomCD: [500, 900], WarningTime: 900 }, 0, 150, -1, 40, 0, -300, 300, 560, -500),
  trait(1501, 'Ghost', {}, 700, 210, 260, 120),
  // Whoever comes with a wave of the pet challenge.
  trait(1502, 'Ghost', {}, 2000, 90, 260, 70),
  trait(2401, 'Dodge', {}, 1500),
  trait(2402, 'Dodge', {}, 2500),
  attack(601, 'Ice', 4000, { Width: 9000 }, 7000, 1, 1),
  trait(3201, 'LoopMove', {}, 3, 120, -330, 640),
  trait(3202, 'LoopMove', {}, 2, 60, -420, 900),
  attack(301, 'Ele', 4200, { WarningTime: 900, Width: 14000, Spine: 9122 }, 7000, 1, 1, 0, 620),
  trait(2701, 'LowBlood', {}, 5000, 0, 0, 0, 3102, 2402),
  trait(2801, 'Fission2', {}, 5007, 2, 1, 4),
  trait(2901, 'AbsorbHarm', {}, 4000, 1, 500, 0, 2),
  trait(2203, 'ReturnHp', {}, 2, 0.3, 3000),
  attack(1702, 'Danmoku', 5400, {}, 6000, 2),
  // Elites.
  trait(2302, 'Shield', {}, 4),
  trait(2902, 'AbsorbHarm', {}, 3000, 2, 5000, 0, 2, 6),
  attack(1601, 'ThrowStone', 4200, { WarningTime: 900, Width: 16000, IsTrack: 1, Spine: 9101 }, 9000, 2, 1, 500, 900),
  trait(1101, 'Summon', { CD: -1, RandomCD: [1500, 2] }, 1),
  trait(1102, 'Summon', { CD: -1, RandomCD: [1500, 2] }, 2),
  attack(3001, 'CobWeb', 5200, { WarningTime: 800, Width: 20000 }, 2, 0, 500, 900, 3, 15000),
  attack(902, 'VenomFall', 4600, { WarningTime: 800, Width: 20000, Spine: 9121 }, 9000, 3, 0, 350, 900),
  attack(211, 'Fire', 4400, { Width: 10000, Spine: 9131 }, 9000, 4, 2, 500, 2, 460),
  trait(2201, 'ReturnHp', {}, 1, 3000, 200),
  trait(2202, 'ReturnHp', {}, 3, 0, 500),
  trait(1901, 'Summon2', { CD: 9000, RandomCD: [2000, 1] }, 105, 3, 90, 7000, 120),
  attack(411, 'Floor', 4600, { WarningTime: 850, Width: 15000, Spine: 9121 }, 9000, 3, 2, 400, 2),
  trait(111, 'Treatment', { CD: 3600 }, 1500, 7000, 2, 2),
  // Hits drive it nearer, now and then; from there on it runs the hero down.
  trait(2101, 'Sprint', { CD: 3800 }, 160, 440, 300),
  attack(9071, 'Kick', 4000, { WarningTime: 650, Width: 20000, Spine: 9121 }, 10000, 2, 1, 0, 1),
  trait(1201, 'Teleport', { CD: 7000 }, 3000, 2),
  trait(501, 'TP', { CD: 8000, RandomCD: [400, 4] }, 3),
  attack(611, 'Ice', 5200, { Width: 15000, Spine: 9123 }, 8000, 3, 2, 1800),
  trait(2501, 'Treatment2', { CD: 7000, RandomCD: [2000, 2] }, 600, 9000, 1, 1),
  trait(2502, 'Treatment2', { CD: 6000, RandomCD: [2000, 2] }, 1500, 7000, 2, 2),
  attack(311, 'Ele', 4600, { WarningTime: 900, Width: 18000, IsTrack: 1, Spine: 9122 }, 9000, 2, 2, 500, 900),
  attack(1701, 'Danmoku', 5000, {}, 6000, 1),
  trait(2601, 'Summon3', { CD: 9000, RandomCD: [2000, 1] }, 5007, 3, 100, 6000, 120),
  trait(2702, 'LowBlood', {}, 4000, 0, 0, 0, 1702, 2203),
  // Left at death.
  trait(1401, 'DieItemMust', {}, 1201, 1, 1),
  trait(1402, 'DieItemMust', {}, 501, 3, 5, 0, 2, 6),
  trait(1403, 'DieItemMust', {}, 201, 1, 2),
  trait(1404, 'DieItemMust', {}, 1701, 1, 1),
  trait(1405, 'DieItemMust', {}, 1001, 1, 1),
  trait(1411, 'DieItemMust', {}, 202, 2, 3),
  trait(1412, 'DieItemMust', {}, 501, 6, 9),
  trait(1413, 'DieItemMust', {}, 1301, 1, 1),
  trait(1414, 'DieItemMust', {}, 1401, 1, 1),
  // Young bosses.
  attack(1602, 'ThrowStone', 3600, { RandomCD: [800, 2], WarningTime: 900, Width: 16000, IsTrack: 1, Spine: 9101 }, 9000, 3, 1, 450, 1200),
  attack(903, 'VenomFall', 5200, { RandomCD: [900, 2], WarningTime: 900, Width: 20000, Spine: 9121 }, 9000, 3, 0, 400, 1200),
  attack(1703, 'Danmoku', 5600, { RandomCD: [900, 2] }, 6000, 1),
  // Bosses: cast once by a step of their time line.
  attack(1651, 'ThrowStone', -1, { WarningTime: 800, Width: 17000, IsTrack: 1, Spine: 9101 }, 10000, 4, 1, 380, 1500),
  attack(951, 'VenomFall', -1, { WarningTime: 800, Width: 20000, Spine: 9121 }, 10000, 5, 0, 280, 1500),
  attack(3051, 'CobWeb', -1, { WarningTime: 800, Width: 20000 }, 3, 0, 350, 1500, 3, 16000),
  attack(251, 'Fire', -1, { Width: 11000, Spine: 9131 }, 10000, 5, 3, 550, 3, 480),
  attack(451, 'Floor', -1, { WarningTime: 850, Width: 13000, Spine: 9121 }, 10000, 5, 3, 450, 3),
  attack(1051, 'Kick', -1, { WarningTime: 800, Width: 20000, Spine: 9121 }, 12000, 3, 2, 500, 2),
  attack(651, 'Ice', -1, { Width: 16000, Spine: 9123 }, 9000, 4, 2, 2200),
  attack(351, 'Ele', -1, { WarningTime: 850, Width: 18000, IsTrack: 1, Spine: 9122 }, 10000, 4, 2, 420, 1500),
  trait(1951, 'Summon2', { CD: -1 }, 101, 3, 80, 0, 100),
  trait(2651, 'Summon3', { CD: -1 }, 5007, 3, 90, 0, 100),
  trait(2551, 'Treatment2', { CD: -1 }, 300, 10000, 1, 1),
  attack(1751, 'Danmoku', -1, {}, 7000, 1),
  attack(1752, 'Danmoku', -1, {}, 7000, 2),
  attack(1753, 'Danmoku', -1, {}, 7000, 3),
  attack(1754, 'Danmoku', -1, {}, 7000, 4),
  attack(1755, 'Danmoku', -1, {}, 7000, 5),
  attack(1756, 'Danmoku', -1, {}, 7000, 6),
  // Added to bosses in the test mode.
  attack(9990, 'Fire', 4000, { RandomCD: [], Width: 10000, Spine: 9131 }, 5000, 3, 1, 0, 1, 500),
  attack(11100, 'Danmoku', 5000, { RandomCD: [] }, 5000, 1),
]);

fixed(MonsterSkill, [9070, 9071, 9990, 11100], 'kicks with a lunge, and skills of the test mode');

/** Whose row the first value is; for bullets the second. */
const owners = {
  DieItem: 'Prop',
  DieItemMust: 'Prop',
  Summon: 'Formation',
  Fission: 'Pokedex',
  Summon2: 'Pokedex',
  Summon3: 'Monster',
  Fission2: 'Monster',
} as const;
must(MonsterSkill, 'CF1', 'the row that the kind leaves or summons', ({ Type, CF1 }) => {
  const owner = owners[kinds[Type - 1] as keyof typeof owners];
  return !owner || find(owner, CF1);
});
must(MonsterSkill, 'CF2', 'a row of Danmaku', ({ Type, CF2 }) => kinds[Type - 1] !== 'Danmoku' || find('Danmaku', CF2));
must(MonsterSkill, 'CF1', 'a look whose first monster does not split itself', ({ Type, CF1 }) => {
  const first = [...rowsOf('Monster').values()].find((monster) => monster.Avatar === CF1);
  return kinds[Type - 1] !== 'Fission' || first?.Skill.every((skill) => find('MonsterSkill', skill)?.Type !== Type);
});
