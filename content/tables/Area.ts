import { E_MonsterType } from '../enums';
import { int, intRows, pair, pairs, type RowOf, ref, refs, table } from './columns';
import { monsterAttack, monsterLife } from './growth';
import { find, must } from './rules';

const columns = {
  Id: int,
  /** Stage row id (Stage.Id, not the stage number). */
  Stage: ref('Stage'),
  /** Line number, from 1. */
  Area: int,
  /** Prop rows placed on the line. */
  PropId: refs('Prop'),
  /** One count range for each PropId, [min, max] or [n]. */
  PropNum: intRows,
  /** EventPool row; 0 = no doors. */
  EventPool: ref('EventPool'),
  /** MonsterGroup rows, one is drawn; 0 = none. */
  MonsterGroupId: refs('MonsterGroup'),
  /** Pairs [Monster row, number] added to the pool and spread over the line. */
  MinorConfig: pairs('Monster'),
  /** MonsterPool row; 0 = none. */
  MinorPoolConfig: ref('MonsterPool'),
  /** Number of single monsters spread over the line. */
  MinorNumConfig: int,
  /** Attack factor of the line, 1/10000; 0 = 10000. */
  AreaMinorAtkCF: int,
  /** Life factor of the line, 1/10000; 0 = 10000. */
  AreaMinorHpCF: int,
  /** 0 normal, 1 STG, 2 stop until the field is clear. */
  Mode: int,
  /** [Monster row, attack factor, life factor]; empty = no boss; sent as BossConf. */
  BossConfig: pair('Monster'),
  /** MonsterSkill rows of the boss's drops. */
  DeadDrop: refs('MonsterSkill'),
};

/** The lines of the first two stages, a letter for each; `kinds` tells what they mean. */
const beginners = ['vvGvabIvaGbbhaGbbqHbaGbcba.aGbbabcG..Z', 'vwbGwchbIbcqGbebaHcb.abEbcGdbeJbdhbqGcbd...Z'];

/** The lines of stages 3 to 12 of a region. */
const courses = [
  'abGbchbIecbqGdebHcsE.bcKebdGfcbJdcbhGbdq...Z',
  'abGbchcIeobpGdebH..Y.bcGdfehJcxbKfcdsE.bcGdeqbd..Z',
  'baGcbeiIbdpcGfbeHcsE.beGdjcbLrcfdbJkeb..Y.bcHdeqfd..Z',
  'bbGcehcHbducGfepI..Y.ebGcgdiJcbMexdfsF.bcIgeqdk..Z',
  'cbGebidIcbpfGdetHcsE.cgGdbjeLcfdbkJecd..Y.bgHdeqfkd..Z',
  'bcGdehcHgbcrGfedI..Y.cgGdbipJefcKxgdsF.beIdfqgkc..Z',
  'cbGedigIcopdGfebHdsF.cgGdejuLcfgbkJedc..Y.cgHdfqgkd..Z',
  'ccGdehgHdbfrGgekI..Y.dgGceipJfdgMxedsF.cgIdfqgkde..Z',
  'dcGgeidIfcpgGdekHgsF.dgGfejtKcgdfkJegd..Y.dgHfkqgdke..Z',
  'dcGgekdHfjgdGfegI..Y.dgIfekpJgdLfxgesF.dgKfkqHgdke..Z',
];

/** What sets the lines of a region apart. */
const regions = [
  { speed: 801, door: 1201, gates: [3004, 3006, 3016] },
  { speed: 902, door: 1101, gates: [3007, 3023, 3018] },
  { speed: 901, door: 1001, gates: [3017, 3019, 3009] },
  { speed: 801, door: 1002, gates: [3008, 3020, 3009] },
  { speed: 902, door: 1601, gates: [3021, 3022, 3009] },
];

type Line = Omit<RowOf<typeof columns>, 'Id'>;

/** Monsters of a region: 1 light, 2 plain, 3 heavy, 4 to 6 tricky, 11 and 12 elites, 21 boss, 22 young boss, 31 chest. */
function kinds(region: number, { speed, door, gates }: (typeof regions)[number]): Record<string, Line> {
  const id = (monster: number) => 1000 * region + monster;
  const minors = (...counts: [monster: number, count: number][]): Line => ({ MinorConfig: counts.map(([m, n]) => [id(m), n]) });
  const boss = (monster: number, ...drops: number[]): Line => ({ BossConfig: [id(monster), 10000, 10000], DeadDrop: drops });
  return {
    // Ever heavier.
    a: minors([1, 9]),
    b: minors([1, 7], [2, 4]),
    c: minors([1, 5], [2, 5], [3, 2]),
    d: minors([1, 6], [2, 5], [3, 3]),
    // With the tricky ones.
    e: minors([1, 6], [2, 3], [4, 3]),
    f: minors([1, 5], [3, 3], [5, 3]),
    g: minors([2, 6], [4, 2], [6, 3]),
    // Drawn from a pool. Such monsters know no factors: for the first two stages only.
    v: { MinorPoolConfig: 1, MinorNumConfig: 9 },
    w: { MinorPoolConfig: 2, MinorNumConfig: 11 },
    // Formations with a way through, or round a prize.
    h: { MonsterGroupId: [1, 2, 3] },
    i: { MonsterGroupId: [4, 5, 11] },
    k: { MonsterGroupId: [9, 10] },
    j: { MonsterGroupId: [6, 7, 13] },
    o: { MonsterGroupId: [8] },
    // Things on the way: spikes, blood and coins, speed and experience, a single door, attack, a chest.
    p: { ...minors([1, 6]), PropId: [101, 102], PropNum: [[1], [1, 2]] },
    q: { ...minors([1, 5], [2, 3]), PropId: [201, 501], PropNum: [[1], [2, 3]] },
    r: { ...minors([1, 6], [2, 3]), PropId: [speed, 301], PropNum: [[1], [1]] },
    t: { ...minors([1, 5]), PropId: [door], PropNum: [[1]] },
    u: { ...minors([1, 5]), PropId: [1500 + region], PropNum: [[1]] },
    x: minors([1, 7], [31, 1]),
    // The field stops until the elites of the next line are dead.
    s: { ...minors([1, 4]), Mode: 2 },
    E: region === 1 ? { MonsterGroupId: [12] } : minors([11, 1], [1, 4]),
    F: minors([11, 1], [12, 1]),
    // Gates: cards, attributes, life or experience, a choice of three, and three of the region's own.
    G: { ...minors([1, 4]), EventPool: 3001 },
    H: { ...minors([1, 4]), EventPool: 3002 },
    I: { ...minors([1, 4]), EventPool: 3003 },
    J: { ...minors([1, 4]), EventPool: 3005 },
    K: { EventPool: gates[0] },
    L: { EventPool: gates[1] },
    M: { EventPool: gates[2] },
    // The young boss leaves a wheel or a devil's door.
    Y: boss(22, 1411, 1412, region % 2 ? 1413 : 1414),
    Z: boss(21, 1412),
    '.': {},
  };
}

/** The lines of a region's stages. */
function areas(region: number, own: (typeof regions)[number]): RowOf<typeof columns>[] {
  const known = kinds(region, own);
  // Later regions begin with the third course thrice.
  const first = region === 1 ? beginners : [...courses.slice(0, 1), ...courses.slice(0, 1)];
  return [...first, ...courses].flatMap((course, index) => {
    const stage = 12 * (region - 1) + index + 1;
    return [...course].map((kind, line) => ({
      Id: 100 * stage + line + 1,
      Stage: stage,
      Area: line + 1,
      AreaMinorHpCF: monsterLife(stage),
      AreaMinorAtkCF: monsterAttack(stage),
      ...known[kind],
    }));
  });
}

const typeOf = (monster: number) => find('Pokedex', find('Monster', monster)?.Avatar)?.Type;

/**
 * One row for each area line of a stage; the server sends them, the client reads them in its local-data mode.
 *
 * - stage 1 must be winnable by a beginner: no pause button before the first win
 */
export const Area = table(
  'Area',
  columns,
  regions.flatMap((own, index) => areas(index + 1, own)),
);

must(Area, 'Id', 'hundred times the stage, and the line', (line) => line.Id === 100 * line.Stage + line.Area);
must(Area, 'Area', 'lines from 1 without gaps', (line) => line.Area === 1 || find('Area', line.Id - 1));
// Only the death of the last boss makes the finish door.
must(Area, 'BossConfig', 'a boss on the last line of a stage', (line) => line.BossConfig.length === 3 || find('Area', line.Id + 1));
must(Area, 'BossConfig', 'a monster whose look is a boss', ({ BossConfig: [boss] }) => !boss || typeOf(boss) === E_MonsterType.Boss);
must(Area, 'PropNum', 'a range for each PropId', (line) => line.PropNum.length === line.PropId.length);
// Beside MinorConfig the weights of a pool would be taken as counts.
must(Area, 'MinorPoolConfig', 'none beside MinorConfig', (line) => !line.MinorPoolConfig || !line.MinorConfig.length);
