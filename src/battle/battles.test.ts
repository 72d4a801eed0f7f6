import { expect, test } from 'vitest';
import { headlessBattle } from './headless.fixture';
import { TestPlayer } from './player.fixture';
import { randomBattle } from './randomBattle.fixture';

// One in each region; `npm run bench anybody` plays many more.
test.each([2, 17, 29, 41, 55])(
  'battle %i comes to its end, and nothing fails on the way',
  async (seed) => {
    expect((await randomBattle(seed)).faults).toEqual([]);
  },
  60_000,
);

test('the same seed gives the same battle', async () => {
  const ends: unknown[] = [];
  for (const seed of [5, 5, 6]) {
    const battle = await headlessBattle({ stage: 1, seed });
    const isWon = await new TestPlayer(battle).play(60);
    const { outcome, GameTime, HeroObj } = battle.game;
    ends.push([isWon, outcome.getAllHarm(), GameTime, HeroObj?.life.RealHp, battle.manager.monsters.KillMonsCount]);
  }
  expect(ends[1]).toEqual(ends[0]);
  expect(ends[2]).not.toEqual(ends[0]);
}, 60_000);
