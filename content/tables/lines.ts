/** Special lines of each region. */
const regions = [
  { speed: 801, door: 1201, equipment: 1501, gates: [3004, 3006, 3016] },
  { speed: 902, door: 1101, equipment: 1502, gates: [3007, 3023, 3018] },
  { speed: 901, door: 1001, equipment: 1503, gates: [3017, 3019, 3009] },
  { speed: 801, door: 1002, equipment: 1504, gates: [3008, 3020, 3009] },
  { speed: 902, door: 1601, equipment: 1505, gates: [3021, 3022, 3009] },
];

/** Monster that ends a stage of a region: the boss in every sixth, otherwise the two elders in turn. */
const enders = [23, 24, 23, 24, 23, 21, 24, 23, 24, 23, 24, 21];
/** The same in the first region. It has two elders more, so that new players meet a different one in each stage. */
const firstEnders = [23, 24, 25, 26, 23, 21, 24, 26, 23, 25, 24, 21];
export const enderOf = (stage: number): number => (stage <= 12 ? firstEnders : enders)[(stage - 1) % 12] ?? 21;

/** Small monsters of other regions that take the place of the region's own (8) in a stage. */
const guests: Record<number, number> = { 3: 3002, 4: 3001 };
export const nativeOf = (stage: number): number => guests[stage] ?? 1000 * Math.ceil(stage / 12) + 8;

/** What a line contains, as columns of `Area`. */
interface Line {
  MinorConfig?: number[][];
  MinorPoolConfig?: number;
  MinorNumConfig?: number;
  MonsterGroupId?: number[];
  PropId?: number[];
  PropNum?: number[][];
  EventPool?: number;
  Mode?: number;
  BossConfig?: number[];
  DeadDrop?: number[];
}

/**
 * All kinds of lines, by the letter that the courses use.
 *
 * Numbers of monsters in each region: 1 light, 2 plain, 3 heavy, 4 to 6 with skills, 7 and 9 for new players, 8 only in
 * this region, 11 and 12 elites, 21 boss, 23 to 26 elders, 31 chest.
 */
export function linesOf(region: number, ender: number = 21, native: number = 1000 * region + 8): Record<string, Line> {
  const special = regions[region - 1];
  if (!special) throw new Error(`content/tables/lines.ts has no special lines for region ${region}`);
  const { speed, door, equipment, gates } = special;
  const id = (monster: number) => (monster === 8 ? native : 1000 * region + monster);
  const minors = (...counts: [monster: number, count: number][]): Line => ({ MinorConfig: counts.map(([m, n]) => [id(m), n]) });
  const boss = (monster: number, attack: number, life: number, ...drops: number[]): Line => ({
    ...{ BossConfig: [id(monster), attack, life], DeadDrop: drops },
  });
  return {
    // Plain monsters, heavier with each letter.
    a: minors([1, 9]),
    b: minors([1, 7], [2, 2], [8, 2]),
    c: minors([1, 5], [2, 3], [8, 2], [3, 2]),
    d: minors([1, 6], [2, 3], [8, 2], [3, 3]),
    // With monsters that have skills.
    e: minors([1, 6], [2, 3], [4, 3]),
    f: minors([1, 5], [3, 3], [5, 3]),
    g: minors([2, 6], [4, 2], [6, 3]),
    // The first monsters with skills, for the first two stages only.
    y: minors([1, 3], [7, 1]),
    z: minors([1, 3], [9, 1]),
    // Monsters from a pool, for the first two stages only, because the line's factors do not apply to them.
    v: { MinorPoolConfig: 1, MinorNumConfig: 9 },
    w: { MinorPoolConfig: 2, MinorNumConfig: 11 },
    // Formations with a way through, or around a prize.
    h: { MonsterGroupId: [1, 2, 3] },
    i: { MonsterGroupId: [4, 5, 11] },
    k: { MonsterGroupId: [9, 10] },
    // Spikes with a way through at one side. They teach new players to dodge.
    l: { ...minors([1, 5]), MonsterGroupId: [14, 15] },
    j: { MonsterGroupId: [6, 7, 13] },
    o: { MonsterGroupId: [8] },
    // Props: spikes, blood and coins, speed and experience, a single door, attack, a chest.
    p: { ...minors([1, 6]), PropId: [101, 102], PropNum: [[1], [1, 2]] },
    q: { ...minors([1, 5], [2, 3]), PropId: [201, 501], PropNum: [[1], [2, 3]] },
    r: { ...minors([1, 6], [2, 3]), PropId: [speed, 301], PropNum: [[1], [1]] },
    t: { ...minors([1, 5]), PropId: [door], PropNum: [[1]] },
    u: { ...minors([1, 5]), PropId: [equipment], PropNum: [[1]] },
    x: minors([1, 7], [31, 1]),
    // The map stops until the elites of the next line are dead.
    s: { ...minors([1, 4]), Mode: 2 },
    E: region === 1 ? { MonsterGroupId: [12] } : minors([11, 1], [1, 4]),
    F: minors([11, 1], [12, 1]),
    // Doors: cards, attributes, life or experience, a choice of three; and three special ones of the region.
    G: { ...minors([1, 4]), EventPool: 3001 },
    H: { ...minors([1, 4]), EventPool: 3002 },
    I: { ...minors([1, 4]), EventPool: 3003 },
    J: { ...minors([1, 4]), EventPool: 3005 },
    K: { EventPool: gates[0] },
    L: { EventPool: gates[1] },
    M: { EventPool: gates[2] },
    // The elder that does not end the stage is weaker, and drops a wheel or a devil's door.
    Y: boss(ender === 23 ? 24 : 23, 9700, 4300, 1411, 1412, region % 2 ? 1413 : 1414),
    Z: boss(ender, 10000, 10000, 1412),
    // A heart and coins before a boss.
    '*': { PropId: [201, 501], PropNum: [[1], [5, 6]] },
    '.': {},
  };
}

/** The letters of a course, one for each line. */
export function lettersOf(course: string): string[] {
  const letters = [...course];
  const wrong = letters.find((letter) => !(letter in linesOf(1)));
  if (wrong) throw new Error(`content/tables/lines.ts explains no line "${wrong}", as in the course ${course}`);
  return letters;
}
