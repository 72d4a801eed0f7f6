import { afterAll, beforeAll, expect, test } from 'vitest';
import { Play } from './browser';

const openId = 'gourmet';
const DAY = 24 * 3600;
const ISLAND = 'UI_IslandPage/IslandView';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

test('foods of the canteen can be claimed, and monsters met in battle are in the codex with a reward', async () => {
  const earlier = await play.server.veteran(openId);
  await earlier.ask('battle.level.start', { StageId: 7 });
  await earlier.ask('battle.level.result', { StageId: 7, Result: 1, Progress: 100, MaxProgress: 100, Blood: 6000, MonsterKill: 40 });
  await earlier.ask('main.change.guid', { NewGuid: -1 });
  await earlier.leave();
  await play.server.command({ clock: DAY });

  const device = await play.device();
  await device.logIn(openId);
  await device.tap('UI_PatrolDlg/btnClose');
  await device.tap('UI_MainMenu/btn_base');
  await device.tap(`${ISLAND}/btn_food`);
  const stored = async (): Promise<number> => (await play.server.state(openId)).vit.n;
  const before = await stored();
  await device.see('UI_FoodView/lbl_progress', ({ text }) => text === '食物 4/4');
  await device.tap('UI_FoodView/list_food/0/btn_buy');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_FoodView/lbl_progress', ({ text }) => text === '食物 3/4');
  expect(await stored()).toBe(before + 5);
  await device.tap('UI_FoodView/btn_get');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_FoodView/btn_get', ({ gray }) => gray);
  expect(await stored()).toBe(before + 20);
  await device.see('UI_FoodView/list_food/0', ({ pages }) => pages.ctrl_unlock === 0);
  await device.tap('UI_FoodView/com_bottom/$btn_close');

  // Enters a battle for a moment, to meet a monster.
  await device.tap('UI_MainMenu/btn_fight');
  await device.tap('UI_MainPage/MainView/btn_play');
  await device.see('UI_TransitionView');
  await device.gone('UI_TransitionView');
  const met = await device.page.evaluate(async () => {
    const { game } = (await peek()).fm.GameCtrl.GameMgr;
    // The hero has passed the first lines. On the way a choice of cards could stop him.
    game.HeroLine = 5;
    return game.codex.getNewMonsterData(5).length;
  });
  expect(met).toBeGreaterThan(0);
  await device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.pause.onBtnPause());
  await device.tap('UI_PauseDlg/btn_back');
  await device.tap('UI_LevelResultDlg/btn_cancel');
  await device.see('UI_MainPage');
  // The shop offers a gift after a lost battle. A tap beside the dialog closes it.
  await device.see('UI_ShopMissionGiftDlg');
  await expect
    .poll(async () => {
      await device.page.mouse.click(20, 100);
      return device.views();
    })
    .not.toContain('UI_ShopMissionGiftDlg');
  const [monster = 0] = (await play.server.state(openId)).met;

  await device.tap('UI_MainMenu/btn_base');
  await device.tap(`${ISLAND}/btn_book`);
  const entry = `UI_LibraryView/list_monster/${monster - 100}`;
  await device.see(entry, ({ pages }) => pages.ctrl_state === 1);

  await device.tap(`${entry}/btn_reward`);
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_MonsterInfoDlg', ({ pages }) => pages.ctrl_state === 2);

  await play.server.command({ clock: 2 * DAY });
  await device.logIn(openId);
  await device.tap('UI_PatrolDlg/btnClose');
  await device.tap('UI_MainMenu/btn_base');
  await device.tap(`${ISLAND}/btn_book`);
  await device.see(entry, ({ pages }) => pages.ctrl_state === 2);
  await device.tap('UI_LibraryView/btn_close');
  await device.tap(`${ISLAND}/btn_food`);
  await device.see('UI_FoodView/lbl_progress', ({ text }) => text === '食物 4/4');
  expect(device.log.filter((line) => line.includes('发送请求: island.codex.reward '))).toHaveLength(1);
  expect(device.errors).toEqual([]);
  await device.close();
});
