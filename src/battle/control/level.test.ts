import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { LevelAreaData, SCLevelData } from '../../auto/messages';
import { seeded, setSources } from '../../engine';
import { Cfg, fm, setup } from '../../framework';
import '../../modules/Main/StageCtrl';
import '../../modules/shared/UserCtrl';
import '../../modules/Hero/HeroCtrl';
import '../../modules/Hero/UmbrixCtrl';
import { E_EventType, E_PropType } from '../data/enums';
import { GameData } from '../data/GameData';
import type { GameManager } from '../manager/GameManager';
import './GameCtrl';

setup.showLog = false;

const { Skill, ThreeSkill, Attribute, PropItem, Demo, BulletAttr, Sprint } = E_EventType;
const event = (Id: number, Type: E_EventType, value1 = 0, ...EventValue2: number[]) => ({
  Id,
  Type,
  EventValue1: [value1],
  EventValue2,
  EventValue3: [],
});
const avatar = (Id: number, Type: number, BodyType = 1) => ({ Id, Type, BodyType });
const monster = (Id: number, Avatar: number) => ({ Id, Avatar, Crit: 500, CritDmg: 2000 });

const tables = {
  Event: [
    event(1, ThreeSkill),
    event(2, Skill),
    event(3, Attribute),
    event(4, Attribute),
    event(5, PropItem, 2),
    event(6, PropItem, 2),
    event(7, PropItem, 3),
    event(8, Demo),
    event(802, Demo, 1, 3),
    event(9, Sprint),
    event(10, Sprint),
    event(11, BulletAttr, 1, 70),
    event(12, BulletAttr, 1, 71),
    event(13, BulletAttr, 1, 72),
  ],
  EventPool: [
    // Pools that draw two events. The event drawn first limits the choice of the second.
    ...(
      [
        [1, [2, 1, 3]],
        [2, [5, 6, 7]],
        [3, [3, 4]],
        [4, [9, 10]],
      ] as const
    ).map(([Id, ids]) => ({ Id, OptionWeight: [[2, 1]], EventWeight: ids.map((id) => [id, 1]) })),
    {
      Id: 5,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [9, 1],
        [10, 1],
      ],
    },
    { Id: 6, OptionWeight: [[1, 1]], EventWeight: [[8, 1]] },
    {
      Id: 7,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [11, 1],
        [11, 1],
      ],
    },
  ],
  Pokedex: [avatar(100, 1), avatar(101, 1), avatar(102, 1), avatar(103, 1, 2), avatar(200, 2, 2), avatar(300, 3, 3)],
  Monster: [monster(1000, 100), monster(1010, 101), monster(1020, 102), monster(2000, 200), monster(3000, 300)],
  MonsterPool: [{ Id: 1, Config: [[1010, 5]] }],
  MonsterGroup: [
    { Id: 1, GroupList: [1, 2, 3], GroupMonsterList: [] },
    { Id: 2, GroupList: [1, 2, 3], GroupMonsterList: ['101', 'J-2', 'P-3'] },
  ],
  Prop: [
    { Id: 1, Type: E_PropType.Blood },
    { Id: 2, Type: E_PropType.TTOSkillDoor },
  ],
  TryPlay: [{ Id: 1, WeaponId: 3, HeroId: 0 }],
  GameGuide: [],
  Stage: [],
};
Cfg.loadJson(tables);

const area = (Area: number, fields: Partial<LevelAreaData> = {}): LevelAreaData => ({
  Area,
  PropId: [],
  PropNum: [],
  EventPool: 0,
  MonsterGroupId: [],
  MinorConfig: [],
  MinorPoolConfig: 0,
  MinorNumConfig: 0,
  AreaMinorAtkCF: 0,
  AreaMinorHpCF: 0,
  Mode: 0,
  BossConf: [],
  DeadDrop: [],
  ...fields,
});
const start = (...AreaList: LevelAreaData[]) =>
  fm.GameCtrl.level.useServerConfig({
    AreaList,
    MonsterGroupPool: [1000, 1020, 2000],
    MapSkillIds: [31],
    StageLength: 99,
  } as unknown as SCLevelData);

beforeEach(() => {
  setSources({ random: seeded(3) });
  fm.userCtrl.ServerFlag = 3;
  fm.GameCtrl.GameMgr = { skills: { cards: { getMaxStrengId: () => 40001 } } } as unknown as GameManager;
});
afterEach(() => {
  setSources();
  vi.restoreAllMocks();
  GameData.I.clearLevel();
});

test("a level is built from the server's areas, whatever their order", () => {
  const summary = start(
    area(2, { BossConf: [3000, 0, 5000], DeadDrop: [7] }),
    area(1, {
      PropId: [1, 9, 2],
      PropNum: [{ row: [2, 4] }, { row: [1] }, { row: [1] }],
      MinorPoolConfig: 1,
      MinorConfig: [{ row: [1020, 2] }],
      MonsterGroupId: [2],
      AreaMinorHpCF: 12000,
    }),
  );
  expect(summary).toEqual({
    StageLength: 2,
    BossData: { bossLine: [2], bossData: [3000], atkCFs: [10000], hpCFs: [5000], deadDrop: [[7]] },
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const line = fm.GameCtrl.level.getAreaData(1);
  expect(line).toMatchObject({
    AtkCF: 10000,
    HpCF: 12000,
    monterDatas: [
      [1010, 5],
      [1020, 2],
    ],
    eventDatas: [],
    areaGuideId: -1,
  });
  // An unknown prop is left out, and the door comes first.
  expect(line?.propDatas.map(({ Prop }) => Prop.Id)).toEqual([2, 1]);
  expect([2, 3, 4]).toContain(line?.propDatas[1]?.Count);
  expect(line?.groupDatas).toEqual([{ Id: 2, GroupList: [1, 2, 3], GroupMonsterList: [1010, 2000, 'P-3'] }]);
  expect([fm.GameCtrl.level.getAreaData(3), fm.GameCtrl.level.mapSkillIds]).toEqual([null, [31]]);
  const { monsters } = fm.GameCtrl;
  expect(monsters.getAllLevelMonsterArr().map(({ Id }) => Id)).toEqual([1000, 1020, 2000, 3000]);
  expect(monsters.getMonsterById(1000)).toBe(monsters.getMonsterById(1000));
});

test.each([
  // An avatar of the line, an avatar of the level, the n-th monster of the level.
  [
    ['101', '200', 'G-2'],
    [1010, 2000, 1020],
  ],
  // The third monster of the level is an elite, so a minor monster of the line replaces it.
  [['G-3'], [1010]],
  // No minor monster of this size exists, so any minor monster of the level replaces it.
  [['103'], [1000]],
  [
    ['P-3', ''],
    ['P-3', 1010],
  ],
])('the formation %j', (texts, ids) => {
  start(area(1, { MinorConfig: [{ row: [1010, 1] }] }));
  setSources({ random: () => 0 });
  expect(fm.GameCtrl.formations.getMonsterByAvatarId(1, texts)).toEqual(ids);
});

test('places of a formation with the same text get the same monster, and other places usually a different one', () => {
  start(area(1));
  const { formations } = fm.GameCtrl;
  expect(new Set(formations.getMonsterByAvatarId(1, ['1', '1', '1'])).size).toBe(1);
  const isOther = (): boolean => new Set(formations.getMonsterByAvatarId(1, ['G-3', 'G-4'])).size === 2;
  const others = Array.from({ length: 600 }, isOther).filter(Boolean).length;
  expect(others / 600).toBeCloseTo(2 / 3, 1);
});

const ids = (pool: number): number[] =>
  fm.GameCtrl.events
    .getEventData(pool)
    .map(({ Id }) => Id)
    .sort((a, b) => a - b);

test('the second event of a gate suits the first one', () => {
  const seen = (pool: number): string[] => [...new Set(Array.from({ length: 300 }, () => ids(pool).join()))].sort();
  // Three skills stand beside no other skill; a single skill beside anything.
  expect(seen(1)).toEqual(['1,2', '1,3', '2,2', '2,3']);
  expect(seen(2)).toEqual(['5,7', '6,7']);
  expect(seen(3)).toEqual(['3,4']);
  expect(seen(5)).toEqual(['9,10']);
  expect([seen(6), ids(0)]).toEqual([['802'], []]);
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect([ids(4), warned.mock.calls[0]]).toEqual([[], ['EventWeight.length == 0']]);
});

test('a door does not lend the weapon that the hero carries', () => {
  const carried = vi.spyOn(fm.umbrixCtrl, 'getWearUmbrixId');
  const lent = [2, 3].map((weapon) => {
    carried.mockReturnValue(weapon);
    return ids(6);
  });
  expect(lent).toEqual([[802], [8]]);
});

test('events that strengthen a skill choose one that the hero has', () => {
  expect(ids(7)).toEqual([11, 11]);
  GameData.I.learnCoreSkillIds = [71, 72];
  expect(ids(7)).toEqual([12, 13]);
  GameData.I.learnCoreSkillIds = [70];
  expect(ids(7)).toEqual([11, 11]);
});
