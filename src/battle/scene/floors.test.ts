import { expect, test, vi } from 'vitest';
import { E_SystemRedType } from '../../../content/enums';
import { fm } from '../../framework';
import { E_GameCtrl, T_GameMode } from '../../modules/shared/E_Game';
import { GameConfig } from '../data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';

/** Skips the choices of cards at the beginning of a floor. */
async function skipOffers(battle: HeadlessBattle): Promise<void> {
  for (let i = 0; i < 10; i++) {
    battle.run(0.2);
    await new Promise((next) => setTimeout(next));
  }
}

test.each<[how: string, mode: T_GameMode, end: 'judgeGameWin' | 'openWin' | 'openFail']>([
  ['won', T_GameMode.Talent, 'judgeGameWin'],
  ['lost', T_GameMode.Talent, 'openFail'],
  ['won', T_GameMode.Pet, 'openWin'],
  ['lost', T_GameMode.Pet, 'openFail'],
])('a floor that is %s in mode %i is told, and paid when it was won', async (how, mode, end) => {
  const battle = await headlessBattle({ stage: 21, mode });
  const { game, server } = battle;
  await skipOffers(battle);
  expect(game.gameMgr.monsters.SlimesArr.length).toBeGreaterThan(0);
  game.outcome[end]();
  battle.run(1);
  const isWon = how === 'won';
  const [ladder, result, next, route] =
    mode === T_GameMode.Pet
      ? (['pet', fm.GameCtrl.petResult, fm.StageCtrl.maxStagePet, 'wave.end'] as const)
      : (['talent', fm.GameCtrl.talentResult, fm.StageCtrl.maxStageTalent, 'talent.fight.end'] as const);
  expect(server.asked.filter((request) => request.route === route)).toMatchObject([{ body: { FightStat: isWon ? 1 : 2 } }]);
  expect([server.solo.me.best[ladder], result?.Reward.length, next]).toEqual(isWon ? [1, 2, 2] : [undefined, 0, 1]);
  expect(GameConfig.instance.IsPause).toBe(true);
});

test('the red dots of both ladders go out once the player has seen them', async () => {
  await headlessBattle();
  const { requests } = fm.GameCtrl;
  const { systemReds } = fm.SystemCtrl;
  const dots = [E_SystemRedType.PetBattle, E_SystemRedType.TalentBattle];
  for (const dot of dots) systemReds.add(dot);
  requests.CS_Wave_Page();
  requests.CS_Talent_TalentPage();
  expect(dots.filter((dot) => systemReds.has(dot))).toEqual([]);
});

test('the floors that were won can be swept, and their pages count it', async () => {
  await headlessBattle({ grow: (me) => Object.assign(me.best, { talent: 3, pet: 3 }) });
  const { GameCtrl } = fm;
  const shown = vi.spyOn(GameCtrl, 'emit');
  GameCtrl.requests.CS_Talent_FightSweep();
  GameCtrl.requests.CS_Wave_FightSweep();
  expect(shown.mock.calls.flat()).toEqual([E_GameCtrl.FreshTalentPage, E_GameCtrl.FreshPetPage]);
  expect([GameCtrl.talentPageData, GameCtrl.PetPageData].map((page) => page?.SweepTime)).toEqual([1, 1]);
});

test('the gate of a talent floor is behind its last line', async () => {
  const battle = await headlessBattle({ stage: 60, mode: T_GameMode.Talent });
  const { game } = battle;
  await skipOffers(battle);
  // No boss guards it.
  expect(game.layers.MapProgress.node.parentNode?.getChild('last')?.active).toBe(false);
  game.HeroObj?.life.HeroInvincible(1000);
  // Removes all monsters, so that nothing stops the hero.
  const arrived = battle.run(400, () => {
    for (const monster of [...game.gameMgr.monsters.SlimesArr]) monster.removeSelf();
    return game.outcome.decided;
  });
  expect([arrived, game.HeroLine >= 20]).toEqual([true, true]);
});
