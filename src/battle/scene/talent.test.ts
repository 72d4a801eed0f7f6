import { expect, test } from 'vitest';
import { fm } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import { GameConfig } from '../data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';

/** Nobody is there to choose the cards that a floor begins with. */
async function skipOffers(battle: HeadlessBattle): Promise<void> {
  for (let i = 0; i < 10; i++) {
    battle.run(0.2);
    await new Promise((next) => setTimeout(next));
  }
}

test.each<[how: string, end: 'judgeGameWin' | 'openFail', told: number, floor: number | undefined]>([
  ['won', 'judgeGameWin', 1, 1],
  ['lost', 'openFail', 2, undefined],
])('a floor of the talent challenge that is %s is told, and paid when it was won', async (_, end, FightStat, floor) => {
  const battle = await headlessBattle({ stage: 20, mode: T_GameMode.Talent });
  const { game, server } = battle;
  await skipOffers(battle);
  expect(game.gameMgr.monsters.SlimesArr.length).toBeGreaterThan(0);
  game.outcome[end]();
  battle.run(1);
  expect(server.asked.filter(({ route }) => route === 'talent.fight.end').map(({ body }) => body)).toEqual([{ FightStat }]);
  expect(server.solo.me.best.talent).toBe(floor);
  expect(fm.GameCtrl.talentResult?.Reward.length).toBe(floor ? 2 : 0);
  expect(fm.StageCtrl.maxStageTalent).toBe((floor ?? 0) + 1);
  expect(GameConfig.instance.IsPause).toBe(true);
});

test('the gate of a floor stands behind its last line', async () => {
  const battle = await headlessBattle({ stage: 60, mode: T_GameMode.Talent });
  const { game } = battle;
  await skipOffers(battle);
  game.HeroObj?.life.HeroInvincible(1000);
  // Whoever stands in his way is gone.
  const arrived = battle.run(400, () => {
    for (const monster of [...game.gameMgr.monsters.SlimesArr]) monster.removeSelf();
    return game.outcome.decided;
  });
  expect([arrived, game.HeroLine >= 20]).toEqual([true, true]);
});
