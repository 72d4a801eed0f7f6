import { expect, test, vi } from 'vitest';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { T_GameMode } from '../../modules/shared/E_Game';
import { setting } from '../../modules/shared/settings';
import { GameData } from '../data/GameData';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import type { Hero } from '../role/Hero';
import { MonSkill } from '../skill/monster/MonSkill';
import { getWaveCount, getWaveTime } from './Waves';

const LIGHT = 1001;
const BOSS = 1021;

/** Starts a battle with these waves. */
async function field(waves: object[][]): Promise<HeadlessBattle> {
  const rows = waves.flat().map((row, index) => ({ Id: index + 1, ...row }));
  const battle = await headlessBattle({
    rows: { Area: [{ Id: 1, Stage: 1, Area: 1 }], WaveMonster: rows, WaveGroup: [{ Id: 1, GroupList: [1, 6] }] },
  });
  battle.game.speed.stopBgMove();
  let id = 0;
  const WaveList = waves.map((wave, index) => ({ Wave: index + 1, WaveMonster: wave.map(() => ++id), AtkCF: 20_000, HPCF: 30_000 }));
  GameData.I.GAME_MODE = T_GameMode.Pet;
  GameData.I.PetChallengeData = { WaveList, StageId: 1, UseCoreList: [] };
  battle.game.mode.begin?.(battle.game);
  return battle;
}

test.each([
  [{ Nums: 3, WaitTime: 1000, InverTime: 2000, Count: 2 }, 7000, 6],
  [{ Nums: 0, WaitTime: 0, InverTime: 1000, Count: 2, WaveTime: 4500 }, 4500, 10],
])('length and size of a wave: %o', (row, length, count) => {
  const spawns = [{ row: { Id: 1, MonsterId: LIGHT, WaveGroup: 0, WaveTime: 0, ...row }, columns: [], count: 0, time: 0, next: 0 }];
  expect([getWaveTime(spawns), getWaveCount(spawns, length)]).toEqual([length, count]);
});

test('monsters of waves avoid each other, attack the hero, and can be beaten', async () => {
  const battle = await field([
    [
      { MonsterId: LIGHT, Nums: 1, WaitTime: 500, InverTime: 20_000, Count: 6 },
      { MonsterId: LIGHT, Nums: 1, WaitTime: 500, InverTime: 500, WaveGroup: 1 },
    ],
    [{ MonsterId: BOSS, Nums: 1, WaitTime: 500, InverTime: 500, Count: 1 }],
  ]);
  const { game, manager } = battle;
  const hero = game.HeroObj as Hero;
  const skills = manager.skills.records.MySkillArr.splice(0);
  battle.run(1);
  const first = manager.monsters.SlimesArr;
  expect(first.length).toBe(8);
  expect([first[0]?.Atk, first[0]?.Exp]).toEqual([2 * (first[0]?.Config.Atk ?? 0), Math.ceil(10_000 / 8)]);
  const { LabProgress, MapProgress } = game.layers;
  expect([LabProgress.text, MapProgress.progress]).toEqual(['第1波', 0]);
  const isHurt = battle.run(30, () => hero.life.RealHp < hero.life.RealHpAll);
  expect(isHurt).toBe(true);
  hero.life.HeroInvincible(1000);
  battle.run(3);
  const crowd = manager.monsters.SlimesArr.map(({ node }) => node);
  const ways = crowd.flatMap((a) => crowd.flatMap((b) => (a === b ? [] : Math.hypot(a.x - b.x, a.y - b.y))));
  expect(Math.min(...ways)).toBeGreaterThan(40);

  const killAll = (): void => {
    for (const monster of [...manager.monsters.SlimesArr]) monster.life.monDie();
  };
  /** Whether there is anyone whom others walk around. */
  const isCrowded = (): boolean => Array.from({ length: 100 }, (_, id) => game.crowd.getAgentPos(id)).some(Boolean);
  expect(isCrowded()).toBe(true);
  killAll();
  expect(isCrowded()).toBe(false);
  const music = vi.spyOn(soundMgr, 'playBGM');
  expect(battle.run(12, () => manager.monsters.SlimesArr.some(({ MonsterType }) => MonsterType === 3))).toBe(true);
  expect(music).toHaveBeenCalledExactlyOnceWith(E_AudioKey.BGM_BOSS);
  expect([LabProgress.text, MapProgress.progress]).toEqual(['最后一波', 1]);
  manager.skills.records.MySkillArr.push(...skills);
  expect(battle.run(2.5, () => game.bosses.BarBossHpActive)).toBe(true);
  // It can be hit over its whole width.
  const parts = manager.monsters.SlimesArr.map(({ node }) => node.x).sort((a, b) => a - b);
  expect(parts.map((x) => x - (parts[1] ?? 0))).toEqual([-120, 0, 120]);
  const [boss] = manager.monsters.SlimesArr;
  const height = boss?.node.y ?? 0;
  battle.run(2);
  expect(boss?.node.y).toBeLessThan(height - 50);
  expect(game.waves.won).toBe(false);
  // In the last wave levels bring no cards any more, but drops still move down to the hero.
  const choose = vi.spyOn(game.offers, 'getRandSkill');
  game.levels.addExpRate(1);
  expect([game.waves.lastWave, choose.mock.calls]).toEqual([true, []]);
  const { x, y } = manager.HeroNodeMapPos;
  game.drops.createCoin(501, { x, y: y + 200 }, 1);
  expect(battle.run(5, () => game.drops.eatCoinCount > 0)).toBe(true);
  const openWin = vi.spyOn(game.outcome, 'openWin').mockImplementation(() => {});
  game.bosses.reduceBossHp(Number.MAX_SAFE_INTEGER);
  expect(battle.run(6, () => game.waves.won)).toBe(true);
  battle.run(5);
  expect(openWin).toHaveBeenCalledOnce();
});

test('who is about to leave when the last monster has fallen has won', async () => {
  const battle = await field([[{ MonsterId: LIGHT, Nums: 1, WaitTime: 500, InverTime: 500, Count: 1 }]]);
  const { game, manager } = battle;
  expect(battle.run(5, () => game.waves.lastWave)).toBe(true);
  for (const monster of [...manager.monsters.SlimesArr]) monster.life.monDie();
  battle.run(2);
  const openWin = vi.spyOn(game.outcome, 'openWin').mockImplementation(() => {});
  game.pause.onBtnPause();
  expect(openWin).toHaveBeenCalledOnce();
});

test('the battle is also won if the last monster has fallen long before the end of its wave', async () => {
  const battle = await field([[{ MonsterId: LIGHT, Nums: 1, WaitTime: 0, InverTime: 8000, Count: 1 }]]);
  const { game, manager } = battle;
  const openWin = vi.spyOn(game.outcome, 'openWin').mockImplementation(() => {});
  battle.run(1);
  for (const monster of [...manager.monsters.SlimesArr]) monster.life.monDie();
  battle.run(15);
  expect(openWin).toHaveBeenCalledOnce();
});

test.each([
  ['minor monster', LIGHT, 30, 110],
  ['elite', 1011, 150, 230],
  ['boss', BOSS, 200, 300],
])("the blows of a wave's %s reach the hero, but not from afar", async (_, MonsterId, near, far) => {
  const battle = await field([[{ MonsterId, Nums: 1, WaitTime: 0, InverTime: 20_000, Count: 1 }]]);
  const { game, manager } = battle;
  const hurt = vi.spyOn((game.HeroObj as Hero).life, 'reduceHp').mockImplementation(() => {});
  manager.skills.records.MySkillArr.length = 0;
  battle.run(1);
  const monsters = manager.monsters.SlimesArr;
  for (const { casts, pursuit } of monsters) {
    casts.reset();
    pursuit.reset();
  }
  /** Number of blows while the monsters stand that high above the hero. Mere contact hurts him once. */
  const blows = (height: number): number => {
    hurt.mockClear();
    for (const { node } of monsters) node.setPosition(0, manager.HeroNodeMapPos.y + height);
    battle.run(5);
    return hurt.mock.calls.length;
  };
  expect([blows(near) > 1, blows(far)]).toEqual([true, 0]);
});

test("the experience of a wave's monsters comes to the hero, wherever they fall", async () => {
  const battle = await field([[{ MonsterId: LIGHT, Nums: 1, WaitTime: 0, InverTime: 20_000, Count: 6 }]]);
  const { game, manager } = battle;
  manager.skills.records.MySkillArr.length = 0;
  battle.run(0.5);
  const gain = vi.spyOn(game.levels, 'addExpValue');
  const monsters = [...manager.monsters.SlimesArr];
  for (const monster of monsters) monster.life.monDie();
  battle.run(3);
  expect([monsters.length, gain.mock.calls.length]).toEqual([6, 6]);
});

test('a dense wave stays on the field', async () => {
  const battle = await field([[{ MonsterId: LIGHT, Nums: 10, WaitTime: 0, InverTime: 300, Count: 6 }]]);
  battle.manager.skills.records.MySkillArr.length = 0;
  battle.game.HeroObj?.life.HeroInvincible(1000);
  battle.run(8);
  const places = battle.manager.monsters.SlimesArr.map(({ node }) => node.x);
  const edge = battle.game.lines.side + 40;
  expect([Math.min(...places) > -edge, Math.max(...places) < edge]).toEqual([true, true]);
});

test('there is a pause between two waves while monsters are left', async () => {
  const spawn = { MonsterId: LIGHT, Nums: 1, WaitTime: 0, InverTime: 500, Count: 1 };
  const battle = await field([[spawn], [spawn]]);
  battle.manager.skills.records.MySkillArr.length = 0;
  battle.game.HeroObj?.life.HeroInvincible(1000);
  const pause = setting(E_GlobalConfigKey.PetChallengeWaveOverWaitTime);
  const arrivals = [1, 2].map((count) => {
    battle.run(20, () => battle.manager.monsters.SlimesArr.length === count);
    return battle.game.GameTime;
  });
  expect((arrivals[1] ?? 0) - (arrivals[0] ?? 0)).toBeGreaterThan(Math.max(1, pause));
});

test('monsters that others call are as strong as those of the wave', async () => {
  const battle = await field([[{ MonsterId: LIGHT, Nums: 1, WaitTime: 0, InverTime: 20_000, Count: 1 }]]);
  battle.run(1);
  battle.game.arrivals.createMonster(LIGHT, { x: 0, y: 600 });
  const [first, called] = battle.manager.monsters.SlimesArr;
  expect(called?.Atk).toBe(first?.Atk);
});

test('a blow reaches as far to the left as to the right', async () => {
  const { game, manager } = await headlessBattle({ rows: { Area: [] } });
  const { x, y } = manager.HeroNodeMapPos;
  const half = (100 + (manager.HeroNode?.width ?? 0)) / 2;
  const ways = [-half - 5, -half + 5, half - 5, half + 5];
  expect(ways.map((way) => game.blows.isHitHero({ x: x + way, y }, 100, 100))).toEqual([false, true, true, false]);
});

// The map does not move here.
test.each([
  ['an elite throws at the feet of the hero', 1012, 901, -50],
  ['a boss throws at the feet of the hero', BOSS, 901, -50],
  ['a boss shoots from above the hero', BOSS, 251, 500],
  ['a boss strikes down from above the hero', BOSS, 451, 250],
])('%s', async (_, MonsterId, skill, height) => {
  const battle = await field([[{ MonsterId, Nums: 1, WaitTime: 0, InverTime: 20_000, Count: 1 }]]);
  const { game, manager } = battle;
  game.speed.startBgMove();
  battle.run(1);
  const [monster] = manager.monsters.SlimesArr;
  monster?.casts.reset();
  monster?.casts.ShootBossSkillType(skill);
  const [shot] = monster?.casts.skills ?? [];
  if (!shot) throw new Error('no monster has come');
  monster?.shots.shootSkillType(shot);
  const marks = (): MonSkill[] => game.layers.NodeMap.childNodes.flatMap((node) => node.getComponent(MonSkill) ?? []);
  battle.run(1, () => marks().length > 0);
  expect(marks()[0]?.node.y).toBeCloseTo(manager.HeroNodeMapPos.y + height);
});

test('a push moves a monster of a wave by twice its distance, also in a long frame', async () => {
  const battle = await field([[{ MonsterId: LIGHT, Nums: 1, WaitTime: 0, InverTime: 20_000, Count: 1 }]]);
  const { skills, monsters } = battle.manager;
  skills.records.MySkillArr.length = 0;
  battle.run(2);
  const [{ node, pursuit } = {}] = monsters.SlimesArr;
  if (!node) throw new Error('no monster has come');
  const { x, y } = node;
  pursuit?.bePullToPos({ x, y: y + 1000 }, 100);
  for (let i = 0; i < 3; i++) battle.step(1 / 20);
  // It goes on towards the hero meanwhile.
  expect(node.y - y).toBeGreaterThan(150);
  expect(node.y - y).toBeLessThan(200);
});
