import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

const FRIENDS = 'UI_FriendDlg';
const TEAM = 'UI_TeamView';
const RESULT = 'UI_LevelResultDlg';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const open = (device: Device, view: 'UI_FriendDlg' | 'UI_TeamView'): Promise<void> =>
  device.page.evaluate(async (name) => void (await peek()).uiMgr.show(name), view);

test('a player befriends another one, claims a gift, and wins a team stage with the friend', async () => {
  const friend = await play.server.join('full-ben');
  const device = await play.device();
  await device.logIn('full-ann');
  const own = String((await play.server.state('full-ann')).userId);
  const his = String((await play.server.state('full-ben')).userId);

  await open(device, FRIENDS);
  await device.tap(`${FRIENDS}/tab_add`);
  await device.page.evaluate(async (text) => void Object.assign((await peek()).find('UI_FriendDlg/input_search') ?? {}, { text }), his);
  await device.tap(`${FRIENDS}/btn_search`);
  await device.see(`${FRIENDS}/list_search`, ({ items }) => items === 1);
  await device.tap(`${FRIENDS}/list_search/0/btn_send`);
  await device.see(`${FRIENDS}/list_search/0`, ({ pages }) => pages.ctrl_add === 1);
  // The button changes before the request has arrived.
  await expect.poll(async () => (await play.server.state('full-ben')).friends).toHaveProperty(own);
  await friend.ask('friend.agree.friend', { PlayerIdList: [own] });
  await friend.ask('friend.give.friend', { PlayerIdList: [own] });
  await device.tap(`${FRIENDS}/tab_friend`);
  await device.see(`${FRIENDS}/list_friend`, ({ items }) => items === 1);
  await device.tap(`${FRIENDS}/btn_get`);
  await device.tap('UI_FriendFoodDlg/btn_get');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_FriendFoodDlg', ({ pages }) => pages.ctrl_empty === 1);

  await open(device, TEAM);
  await device.tap(`${TEAM}/teammate/btn_invite`);
  await device.tap('UI_InviteDlg/tab_friends');
  await device.tap('UI_InviteDlg/list_invite/0/btn_send');
  await expect.poll(() => friend.pushed('team.invite.push')).toHaveLength(1);
  await friend.ask('team.battle.agree', { PlayerId: own });
  await device.gone('UI_InviteDlg');
  await device.see(`${TEAM}/teammate`, ({ pages }) => pages.ctrl_hero === 1);
  await device.tap(`${TEAM}/btn_start`);
  await device.enterBattle();
  await device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.outcome.judgeGameWin());
  await device.see(`${RESULT}/main/list_item/list_item`, ({ items }) => items > 0);
  await device.tap(`${RESULT}/btn_cancel`);

  // The next stage is unlocked, even after a new login.
  await device.see('UI_MainPage');
  await device.logIn('full-ann');
  await open(device, TEAM);
  await device.see(`${TEAM}/lbl_name`, ({ text }) => text.startsWith('第5关'));
  await device.tap(`${TEAM}/btn_fast`);
  await device.see(`${TEAM}/btn_start`, ({ gray }) => !gray);
  expect(device.errors).toEqual([]);
});
