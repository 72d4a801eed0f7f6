import { expect, test, vi } from 'vitest';
import { T_GameMode } from '../../modules/shared/E_Game';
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
  expect(game.layers.LabProgress.text).toBe('第1波');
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
  killAll();
  expect(battle.run(12, () => manager.monsters.SlimesArr.some(({ MonsterType }) => MonsterType === 3))).toBe(true);
  expect(game.layers.LabProgress.text).toBe('最后一波');
  manager.skills.records.MySkillArr.push(...skills);
  expect(battle.run(2.5, () => game.bosses.BarBossHpActive)).toBe(true);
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

test('an elite aims at the hero, because the map does not move', async () => {
  const battle = await field([[{ MonsterId: 1012, Nums: 1, WaitTime: 0, InverTime: 20_000, Count: 1 }]]);
  const { game, manager } = battle;
  game.speed.startBgMove();
  battle.run(1);
  const [elite] = manager.monsters.SlimesArr;
  const blow = elite?.casts.find('VenomFall');
  if (!elite || !blow) throw new Error('no elite has come');
  elite.shots.shootSkillType(blow);
  const marks = (): MonSkill[] => game.layers.NodeMap.childNodes.flatMap((node) => node.getComponent(MonSkill) ?? []);
  battle.run(1, () => marks().length > 0);
  expect(marks()[0]?.node.y).toBeCloseTo(manager.HeroNodeMapPos.y - 50);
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
