import { expect, test, vi } from 'vitest';
import { trouble } from '../../boot/trouble';
import { uiMgr } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { opened } from '../../screens.fixture';
import '../dialogs/UIChooseDlg';
import '../dialogs/UIChooseItem';
import '../dialogs/UIChooseItemIndex';
import { GameConfig } from '../data/GameConfig';
import { battleWithScreens, settle } from '../dialogs/dialogs.fixture';
import { headlessBattle } from '../headless.fixture';
import { LvBar } from '../ui/LvBar';

test("the hero has the player's attack and hp", async () => {
  const attr = { ATK: 300, HP: 7000 };
  const { game, manager } = await headlessBattle({ answers: { 'player.attr.info': () => ({ attr }) } });
  expect([manager.skills.stats.PlayerAtk, game.HeroObj?.life.RealHp]).toEqual([300, 7000]);
});

test.each([
  ['tries again', true, 2, 0],
  ['leaves', false, 1, 1],
])('a player whose attributes do not arrive %s', async (_, again, requests, ends) => {
  const { server, manager, run } = await headlessBattle();
  server.answers['player.attr.info'] = () => undefined;
  server.asked.length = 0;
  vi.spyOn(trouble, 'ask').mockResolvedValue(again);
  const leave = vi.spyOn(GameStart, 'FightEnd').mockImplementation(() => {});
  manager.setUp.initPlayerStat();
  run(10.1);
  await Promise.resolve();
  const asked = server.asked.filter(({ route }) => route === 'player.attr.info');
  expect([asked.length, leave.mock.calls.length]).toEqual([requests, ends]);
  vi.restoreAllMocks();
});

test('in the last wave a new level brings no cards, and the level bar starts again', async () => {
  const { game } = await headlessBattle();
  const offer = vi.spyOn(game.offers, 'showUIChooseDlg');
  game.waves.lastWave = true;
  game.levels.addExpValue(game.levels.getMaxExpByLevel(1) ?? 0);
  expect([GameConfig.instance.HeroLevel, offer.mock.calls, game.layers.lvProgress.getComponent(LvBar)?.barMax.active]).toEqual([
    2,
    [],
    false,
  ]);
});

test('a battle goes on without a story that cannot be loaded', async () => {
  const { manager } = await headlessBattle({ stage: 2 });
  const show = vi.spyOn(uiMgr, 'show').mockResolvedValue(false);
  manager.chat.showChatDlg(11);
  expect(GameConfig.instance.IsPause).toBe(true);
  await Promise.resolve();
  expect([show.mock.calls.length, GameConfig.instance.IsPause]).toEqual([1, false]);
  vi.restoreAllMocks();
});

test.each([
  ['cannot', 'the first battle', 1, 5, 0],
  ['can', 'the second stage', 2, 5, 1],
  ['cannot', 'a player who has seen all of the day', 2, 0, 0],
])('videos %s renew the offers of %s', async (_, __, stage, LeftTime, page) => {
  const battle = await battleWithScreens({ stage, answers: { 'video.jump': () => ({ Jump: 0, LeftTime }) } });
  battle.game.offers.showUIChooseDlg();
  await settle(battle);
  expect(opened('UI_ChooseDlg')?.ctrl_state.selectedIndex).toBe(page);
});
