import { expect, test, vi } from 'vitest';
import { rows } from '../../server/core';
import { grown } from '../../server/people';
import { headlessBattle } from './headless.fixture';
import { grow, TestPlayer } from './player.fixture';

/** Everybody gets a hero, a weapon and cores of his own. */
test.each([2, 17, 29, 41])(
  'a battle of stage %i comes to its end, and nothing fails on the way',
  async (stage) => {
    const complain = vi.spyOn(console, 'error');
    const turn = <T>(list: readonly T[], i = 0): T => list[(stage + i) % list.length] as T;
    const battle = await headlessBattle({
      stage,
      seed: stage,
      grow(me) {
        grown(me, false);
        grow(me, stage);
        me.hero = turn(rows('HeroBase')).Id;
        me.weapon = turn(rows('UmbrixCore')).Id;
        const cores = rows('CoreBase').filter(({ Hide }) => !Hide);
        me.team = [0, 1, 2, 3, 4].map((i) => turn(cores, i * 3).Id);
      },
    });
    expect(await new TestPlayer(battle).play(600)).toBeTypeOf('boolean');
    const { outcome, HeroObj, layers } = battle.game;
    expect([outcome.getAllHarm(), HeroObj?.life.RealHp, HeroObj?.node.x, layers.NodeMap.y].every(Number.isFinite)).toBe(true);
    expect(complain).not.toHaveBeenCalled();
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
