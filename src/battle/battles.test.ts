import { expect, test, vi } from 'vitest';
import { serveBuilt } from '../content.fixture';
import { setFileReader } from '../engine';
import { spineMgr } from '../framework';
import { T_GameMode } from '../modules/shared/E_Game';
import { headlessBattle } from './headless.fixture';
import { grow, TestPlayer } from './player.fixture';
import { randomBattle } from './randomBattle.fixture';

// One battle in each region; `npm run bench random` plays many more.
test.each([2, 17, 29, 41, 55])('random battle %i ends without errors', async (seed) => {
  expect((await randomBattle(seed)).faults).toEqual([]);
});

test('the same seed gives the same battle', async () => {
  const ends: unknown[] = [];
  for (const seed of [1, 1, 2]) {
    const battle = await headlessBattle({ stage: 36, seed, grow: (me) => grow(me, 36) });
    const isWon = await new TestPlayer(battle).play(60);
    const { outcome, GameTime, HeroObj } = battle.game;
    ends.push([isWon, outcome.getAllHarm(), GameTime, HeroObj?.life.RealHp, battle.manager.monsters.KillMonsCount]);
  }
  expect(ends[1]).toEqual(ends[0]);
  expect(ends[2]).not.toEqual(ends[0]);
});

test('an average player wins the first floor of the pet challenge', async () => {
  const battle = await headlessBattle({ stage: 28, mode: T_GameMode.Pet, grow: (me) => grow(me, 28) });
  const { asked, solo } = battle.server;
  expect(await new TestPlayer(battle).play(240)).toBe(true);
  // The boss was met, too.
  expect(asked.find(({ route }) => route === 'wave.end')?.body).toMatchObject({ Codex: expect.arrayContaining([160, 300]) });
  expect(solo.me.best.pet).toBe(1);
});

test('while figures cannot be loaded, shots and effects still end; later the hero appears by himself', async () => {
  await headlessBattle();
  spineMgr.onTickClearPkg(undefined, true);
  setFileReader(() => {
    throw new Error('no network');
  });
  const { faults } = await randomBattle(2);
  expect(faults.filter((fault) => /does not (end|get back)/.test(fault))).toEqual([]);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const battle = await headlessBattle();
  const figure = battle.game.HeroObj?.heroSp;
  expect(figure?.loaded).toBe(false);
  serveBuilt();
  vi.advanceTimersByTime(5000);
  battle.step();
  vi.useRealTimers();
  expect(figure?.loaded).toBe(true);
});
