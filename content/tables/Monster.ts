import { int, type RowOf, refs, table, text } from './columns';
import { grownUp } from './Effect';
import { fighter } from './fighter';
import { elderLine, timeLine } from './MonsterTimeLine';
import { find, fixed, must } from './rules';

const columns = {
  Id: int,
  /** Name in the boss test. */
  Name: text,
  ...fighter,
  /** Critical chance, 1/10000. */
  Crit: int,
  /** Critical damage, 1/10000. */
  CritDmg: int,
  /** Experience for the hero when it dies. */
  FightExp: int,
  /** BossBuff rows; read only in the boss trial. */
  Buff: refs('BossBuff'),
  /** 1 = listed in the boss test of the GM dialog. */
  GMTest: int,
};

type Row = RowOf<typeof columns>;
type More = Partial<Row>;

/** Time between two attacks, 1/10000 s. */
const pause = 15000;

const kind =
  (Atk: number, Hp: number, FightExp: number) =>
  (number: number, Name: string, Avatar: number, more: More = {}): Row => ({
    Id: number,
    Name,
    Avatar,
    Atk,
    Hp,
    CD: pause,
    FightExp,
    ...more,
  });
const light = kind(60, 110, 2);
const plain = kind(75, 180, 5);
const heavy = kind(90, 340, 8);
const elite = kind(110, 3600, 30);
const chest = kind(75, 180, 15);

/** `MonsterSkill` row that leaves two small slimes. */
const splitting = 2802;

const fireproof = [
  [2, 3000],
  [3, -2000],
];

/** Monsters of a region. Elites, elders and bosses that shoot many bullets have less attack. */
interface Region {
  resistance: number[][];
  monsters: Row[];
  /** Avatars, names, attack and hp (usually 30000) of the elders, which end the stages without the boss. */
  elders: [avatar: number, name: string, attack: number, hp?: number][];
  /** `skills` are cast in turn in the modes that run no time line, by the elders, too. */
  boss: { name: string; avatar: number; attack: number; skills: number[]; immune: number[] };
}

/** Each region has three plain small monsters, three with a skill, one that lives only there, two elites and the boss. */
const regions: Region[] = [
  {
    resistance: [],
    monsters: [
      light(1, '雾团', 100, { Skill: [1503] }),
      plain(2, '咬菇', 101, { Skill: [3304] }),
      heavy(3, '桩怪', 102),
      plain(4, '吐孢咬菇', 101, { Skill: [901, 1301] }),
      plain(5, '硬皮桩怪', 102, { Skill: [2301, 1302] }),
      heavy(6, '空心桩怪', 102, { Skill: [1801] }),
      // Teaches new players to dodge.
      heavy(7, '吐泡咬菇', 101, { Skill: [1704] }),
      heavy(9, '扔石桩怪', 102, { Skill: [1603] }),
      plain(8, '刺栗', 108, { Skill: [3305] }),
      elite(11, '老菇王', 202, { Skill: [1601, 1101, 1401] }),
      elite(12, '织雾蛛', 206, { Skill: [3001, 902, 1401, 1102] }),
    ],
    elders: [
      [202, '老老菇王', 86],
      [206, '织雾蛛妈妈', 58],
      [201, '棘背大当家', 95],
      [207, '守林老木灵', 72],
    ],
    boss: { name: '雾角古灵', avatar: 300, attack: 75, skills: [1602, 903], immune: [] },
  },
  {
    resistance: [[4, -1500]],
    monsters: [
      light(1, '沼菇', 111, { Skill: [3304] }),
      plain(2, '石钳', 104, { Skill: [3306] }),
      heavy(3, '馋苞', 105, { Skill: [1504] }),
      plain(4, '吐泥馋苞', 105, { Skill: [201, 1301] }),
      heavy(5, '钻地石钳', 104, { Skill: [401] }),
      plain(6, '医生沼菇', 111, { Skill: [101] }),
      plain(8, '胖蝌', 118, { Skill: [3307] }),
      elite(11, '沼泽胖王', 200, { Skill: [211, 2201, 1901, 1401] }),
      elite(12, '守林木灵', 207, { Skill: [411, 111, 2202, 1405] }),
    ],
    elders: [
      [200, '太上胖王', 43],
      [207, '守林老木灵', 94, 33000],
    ],
    boss: { name: '泥沼女王', avatar: 301, attack: 86, skills: [1602, 1703], immune: [1003] },
  },
  {
    resistance: [
      [5, 2000],
      [3, -1500],
    ],
    monsters: [
      light(1, '夜鸢', 106, { Skill: [3301] }),
      plain(2, '角甲', 103, { Skill: [3307] }),
      heavy(3, '砂钳', 124),
      plain(4, '飞扑角甲', 103, { Skill: [3101], IsAngry: 1 }),
      heavy(5, '踢人砂钳', 124, { Skill: [9070, 3302] }),
      plain(6, '吐针夜鸢', 106, { Skill: [801, 2001] }),
      plain(8, '怒罐', 128, { Skill: [3308] }),
      elite(11, '棘背猪', 201, { Skill: [2101, 9071, 1401] }),
      elite(12, '巨石钳', 203, { Skill: [1601, 1201, 501, 1405] }),
    ],
    elders: [
      [201, '棘背大当家', 112],
      [203, '山石钳', 100],
    ],
    boss: { name: '砂岩巨像', avatar: 302, attack: 80, skills: [1602, 903], immune: [1007] },
  },
  {
    resistance: [
      [3, 3000],
      [2, -2000],
    ],
    monsters: [
      light(1, '雪团', 130, { Skill: [1503] }),
      plain(2, '霜鸢', 136, { Skill: [3301] }),
      heavy(3, '灯母', 107),
      plain(4, '缠人雪团', 130, { Skill: [1501] }),
      plain(5, '冰灯母', 107, { Skill: [601, 2401], BuffImmune: [1003] }),
      plain(6, '巡霜鸢', 136, { Skill: [3201, 1302] }),
      plain(8, '滑鹅', 138, { Skill: [3309] }),
      elite(11, '冰胡子', 204, { Skill: [611, 2501, 1401], BuffImmune: [1003, 1011] }),
      elite(12, '雪地木灵', 208, { Skill: [411, 2502, 2302, 1404] }),
    ],
    elders: [
      [204, '冰胡子船长', 120],
      [208, '雪松长老', 80],
    ],
    boss: { name: '霜牙兽', avatar: 303, attack: 155, skills: [903, 1703], immune: [1003, 1011] },
  },
  {
    resistance: fireproof,
    monsters: [
      light(1, '熔甲', 143, { Skill: [3307] }),
      plain(2, '焦苞', 145, { Skill: [1504] }),
      heavy(3, '火母', 147),
      plain(4, '喷火火母', 147, { Skill: [301, 2901], BuffImmune: [1001] }),
      heavy(5, '急眼焦苞', 145, { Skill: [2701], IsAngry: 1 }),
      heavy(6, '裂甲', 143, { Skill: [2801] }),
      plain(8, '矮烛', 148, { Skill: [3310] }),
      elite(11, '焰尾蜥', 205, { Atk: 95, Skill: [311, 1701, 2902, 1401], ElementImmune: [52] }),
      elite(12, '熔岩胖王', 209, { Atk: 75, Skill: [211, 2601, 2702, 1405] }),
    ],
    elders: [
      [205, '焰尾大厨', 64],
      [209, '熔岩太胖王', 155],
    ],
    boss: { name: '熔火之眼', avatar: 304, attack: 98, skills: [1602, 1703], immune: [1001] },
  },
];

function rowsOf({ resistance, monsters, elders, boss }: Region, index: number): Row[] {
  const region = index + 1;
  const bosses = { Avatar: boss.avatar, CD: pause, BuffImmune: boss.immune };
  return [
    ...monsters,
    chest(31, '藏宝菇', 701, { Skill: [2002, 1402, 1403] }),
    { ...bosses, Id: 21, Name: boss.name, Atk: boss.attack, Hp: 34000, Skill: boss.skills, TimeLine: [timeLine(region)], GMTest: 1 },
    ...elders.map(([elite, Name, Atk, Hp = 30000], i) => ({
      ...{ Id: 23 + i, Name, Avatar: grownUp(elite), Atk, Hp, CD: pause, Skill: boss.skills },
      ...{ TimeLine: [timeLine(elderLine(region, i))], GMTest: 1 },
    })),
  ].map((row) => ({ ...row, Id: 1000 * region + row.Id, ElementResistance: resistance }));
}

/** Looks of the small monsters in the talent challenge, by their number within a region. */
const slimes: Record<number, More> = {
  1: { Name: '苹果史莱姆', Avatar: 150 },
  2: { Name: '柠檬史莱姆', Avatar: 151 },
  3: { Name: '草莓史莱姆', Avatar: 153, Skill: [splitting] },
  4: { Name: '柠檬史莱姆', Avatar: 151 },
  5: { Name: '蓝莓史莱姆', Avatar: 152 },
  6: { Name: '草莓史莱姆', Avatar: 153, Skill: [splitting] },
  8: { Name: '蓝莓史莱姆', Avatar: 152 },
};
/** The same for the pet challenge. */
const zombies: Record<number, More> = {
  1: { Name: '僵苞', Avatar: 160 },
  2: { Name: '僵菇', Avatar: 161 },
  3: { Name: '僵桩', Avatar: 162 },
};

/** Id of a monster of a region in its shape for the talent or the pet challenge. Large monsters have none. */
export const slimeOf = (id: number): number => (slimes[id % 1000] ? 10000 + id : id);
export const zombieOf = (id: number): number => (zombies[id % 1000] ? 20000 + id : id);

const natives = regions.flatMap(rowsOf);
const inShape = (looks: Record<number, More>, idOf: (id: number) => number): Row[] =>
  natives.flatMap((row) => (looks[row.Id % 1000] ? { ...row, ...looks[row.Id % 1000], Id: idOf(row.Id) } : []));

/**
 * One row for each monster: stats and skills.
 *
 * - 1100001 and 1102001 are spawned by debug buttons
 */
export const Monster = table('Monster', columns, [
  ...natives,
  ...inShape(slimes, slimeOf),
  ...inShape(zombies, zombieOf),
  // Comes out of a dead 裂甲.
  { Id: 5007, Name: '小熔甲', Avatar: 143, Atk: 50, Hp: 80, CD: pause, ElementResistance: fireproof, Skill: [3202], FightExp: 1 },
  // A part of the dragon.
  { Id: 99, Name: '龙节', Avatar: 101, Atk: 120, Hp: 1000, CD: pause },
  // The second battle mode. Each monster looks like the Pokedex row with its id. The hero has 100 hp there.
  { Id: 100, Name: '雾团', Atk: 3, Hp: 64 },
  { Id: 101, Name: '咬菇', Atk: 4, Hp: 96 },
  { Id: 102, Name: '桩怪', Atk: 6, Hp: 192 },
  { Id: 103, Name: '角甲', Atk: 5, Hp: 128 },
  { Id: 202, Name: '老菇王', Atk: 15, Hp: 2560 },
  // Created by debug buttons.
  { Id: 1100001, Name: '测试甲', Avatar: 100, Atk: 60, Hp: 300, CD: pause, FightExp: 2 },
  { Id: 1102001, Name: '测试乙', Avatar: 102, Atk: 80, Hp: 600, CD: pause, FightExp: 4 },
]);

fixed(Monster, [99], 'the stats of a dragon segment');
must(Monster, 'Avatar', 'a look, or a row of Pokedex with the same id', ({ Id, Avatar }) => Avatar || find('Pokedex', Id));
