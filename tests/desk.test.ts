import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Game } from '../src/battle/scene/Game';
import { type Device, Play } from './browser';

let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

/** Files that only testers load. */
const tools = /assets\/(tools|playAlone)-|\/ui\/Test/;

async function write(device: Device, path: string, text: string): Promise<void> {
  await device.tap(path);
  await device.page.keyboard.press('Control+A');
  await device.page.keyboard.type(text);
  await device.page.keyboard.press('Enter');
}

test('players load no tools, and testers can change the game from their desk', async () => {
  const openId = 'tester';
  const earlier = await play.server.veteran(openId);
  await earlier.ask('main.change.guid', { NewGuid: -1 });
  await earlier.leave();
  const device = await play.device();
  const loaded: string[] = [];
  device.page.on('request', (request) => tools.test(request.url()) && loaded.push(request.url()));
  await device.logIn(openId);
  expect(loaded).toEqual([]);

  await device.tap('UI_MainPage/MainView/avatarCom/head');
  await write(device, 'UI_UserDlg/input_code', 'kq');
  await device.tap('UI_UserDlg/btn_code');
  await device.see('UI_GMDlg');
  expect(loaded.length).toBeGreaterThan(1);
  await device.shot('desk');

  // Adds an item.
  await write(device, 'UI_GMDlg/input_itemId', '2');
  await write(device, 'UI_GMDlg/input_itemCount', '77');
  const { items } = await play.server.state(openId);
  await device.tap('UI_GMDlg/btn_addItem');
  await device.tap('UI_GetItemDlg2/btnClose');
  await expect.poll(async () => (await play.server.state(openId)).items[2]).toBe((items[2] ?? 0) + 77);

  // Changes the time.
  await device.tap('UI_GMDlg/btn_time');
  await write(device, 'UI_ChangeTimeDlg/input_day', '1');
  await device.tap('UI_ChangeTimeDlg/btn_offset');
  const ahead = () => device.page.evaluate(async () => (await peek()).DATE.now - Date.now());
  await expect.poll(ahead).toBeGreaterThan(80_000_000);
  await device.shot('desk-time');
  await device.tap('UI_ChangeTimeDlg/btn_reset');
  await expect.poll(ahead).toBeLessThan(10_000);
  await device.tap('UI_ChangeTimeDlg/btn_close');

  // Opens every other tool and checks an object in it.
  for (const [button, view, sign] of [
    ['battlefield', 'UI_BattleDlg', 'list_conf/0/input_val'],
    ['danmaku', 'UI_DanmakuDlg', 'list_conf/0/input_val'],
    ['attr', 'UI_StageEditDlg', 'list_data/0/input_val'],
    ['group', 'UI_GroupEditDlg', 'monItem/icon_mon'],
    ['effect', 'UI_EffectDlg', 'btn_theme'],
    ['spine', 'UI_SpineDlg', 'spine'],
    ['server', 'UI_GMServerDlg', 'runes/input_value'],
    ['path', 'UI_CreatePathDlg', 'btn_loong'],
    ['collision', 'UI_CollisionTestDlg', 'btn_touch'],
    ['homing', 'UI_CreatePathDlg2', 'sword'],
  ] as const) {
    await device.tap(`UI_GMDlg/btn_${button}`);
    await device.see(`${view}/${sign}`);
    await device.tap(`${view}/${view === 'UI_BattleDlg' ? 'btn_save' : view === 'UI_DanmakuDlg' ? 'btn_close1' : 'btn_close'}`);
    await device.gone(view);
  }

  // Starts a stage with cheats.
  await device.tap('UI_GMDlg/btn_panel');
  await write(device, 'UI_GMDlg/input_stage', '30');
  await device.tap('UI_GMDlg/btn_play');
  await device.see('UI_CheatDlg');
  await device.gone('UI_TransitionView');
  const battle = <T>(look: (game: Game) => T): Promise<T> =>
    device.page.evaluate(`peek().then(({ fm }) => (${look})(fm.GameCtrl.GameMgr.game))`) as Promise<T>;
  await expect.poll(() => battle((game) => game.heroIn)).toBe(true);
  expect(await battle((game) => game.getStageCfg()?.Id)).toBe(30);
  // Paused, because otherwise the hero could learn more cards meanwhile.
  await device.tap('UI_CheatDlg/btn_pause');
  await device.tap('UI_CheatDlg/btn_invincible');
  await device.see('UI_CheatDlg/btn_invincible', ({ text }) => text === '英雄无敌|开');
  const learnt = (): Promise<number> =>
    battle((game) => [...game.gameMgr.skills.cards.MyStrengthen.values()].reduce((sum, times) => sum + times, 0));
  const before = await learnt();
  await device.tap('UI_CheatDlg/btn_autoUp');
  await device.tap('UI_CheatDlg/btn_skillAll');
  await expect.poll(learnt).toBe(before + 1);
  await device.tap('UI_CheatDlg/btn_pause');
  await device.tap('UI_CheatDlg/btn_hp');
  await device.tap('UI_CheatDlg/btn_draw');
  await device.tap('UI_CheatDlg/btn_collsion');
  await device.tap('UI_CheatDlg/btn_addMonster');
  await device.shot('desk-battle');
  await device.tap('UI_CheatDlg/btn_monstersDie');
  await device.tap('UI_CheatDlg/btn_panel');
  await device.shot('desk-battle-folded');
  await device.tap('UI_CheatDlg/btn_panel');
  await device.tap('UI_CheatDlg/btn_pass');
  await device.see('UI_LevelResultDlg');
  // Rewards for so many stages may cover the result, so the button is clicked by code.
  await device.page.evaluate(async () => (await peek()).find('UI_LevelResultDlg/btn_cancel')?.fireClick());
  await device.see('UI_MainPage');
  expect((await play.server.state(openId)).maxStage).toBe(30);

  // Starts a boss battle without the server.
  await device.page.evaluate(async () => (await peek()).fm.debugCtrl.showGM());
  const { text: boss } = await device.see('UI_GMDlg/input_bossId');
  await device.tap('UI_GMDlg/btn_enterBoss');
  await device.see('UI_CheatDlg');
  await device.gone('UI_TransitionView');
  await expect.poll(() => battle((game) => game.gameMgr.monsters.SlimesArr.map(({ Config }) => Config.Id))).toContain(Number(boss));
  await device.shot('desk-boss');
  await device.tap('UI_CheatDlg/btn_pass');
  await device.see('UI_MainPage');
  expect(device.errors).toEqual([]);
  await device.close();
});

test('the game can be played without a server, battles included', async () => {
  const device = await play.device();
  await device.open('?offline=1');
  await device.tap('UI_PrivateDlg/btn_agree');
  await device.see('UI_MainPage');
  await device.tap('UI_MainPage/MainView/btn_play');
  await device.see('UI_TransitionView');
  await device.gone('UI_TransitionView');
  expect(device.errors).toEqual([]);
  await device.close();
});
