import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

const FRIENDS = 'UI_FriendDlg';
const TEAM = 'UI_TeamView';
const RESULT = 'UI_LevelResultDlg';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
}, 60_000);
afterAll(() => play?.stop());

/** Somebody who has come far, on a device of his own, at home. */
async function player(openId: string): Promise<Device> {
  const earlier = await play.server.join(openId);
  await earlier.leave();
  const device = await play.device({ width: 375, height: 812 });
  await device.open();
  await device.tap('UI_PrivateDlg/btn_agree');
  await device.logIn(openId);
  return device;
}

const open = (device: Device, view: 'UI_FriendDlg' | 'UI_TeamView'): Promise<void> =>
  device.page.evaluate(async (name) => void (await peek()).uiMgr.show(name), view);

/** The curtain has gone up, and the hero has walked in. */
async function enter(device: Device): Promise<void> {
  await device.see('UI_TransitionView');
  await device.gone('UI_TransitionView');
  await expect.poll(() => device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.heroIn)).toBe(true);
}

test('two players become friends, give each other stamina, and win a stage together', async () => {
  const ann = await player('full-ann');
  const ben = await player('full-ben');
  const { userId: annId } = await play.server.state('full-ann');
  const { userId: benId } = await play.server.state('full-ben');

  // She finds him by his number, and he agrees.
  await open(ann, FRIENDS);
  await ann.see(`${FRIENDS}/lbl_friend_cnt`);
  await ann.shot('friends-none');
  await ann.tap(`${FRIENDS}/tab_add`);
  await ann.page.evaluate(async (id) => {
    const input = (await peek()).find('UI_FriendDlg/input_search');
    Object.assign(input ?? {}, { text: String(id) });
  }, benId);
  await ann.tap(`${FRIENDS}/btn_search`);
  await ann.see(`${FRIENDS}/list_search`, ({ items }) => items === 1);
  await ann.tap(`${FRIENDS}/list_search/0/btn_send`);
  await ann.see(`${FRIENDS}/list_search/0`, ({ pages }) => pages.ctrl_add === 1);
  await ann.shot('friends-asked');
  await open(ben, FRIENDS);
  await ben.tap(`${FRIENDS}/tab_add`);
  await ben.see(`${FRIENDS}/red_btn_add`);
  await ben.shot('friends-add');
  await ben.tap(`${FRIENDS}/btn_req`);
  await ben.see('UI_FriendReqDlg/list_friend', ({ items }) => items > 0);
  await ben.shot('friends-requests');
  await ben.tap('UI_FriendReqDlg/btn_get');
  await ben.see('UI_FriendReqDlg', ({ pages }) => pages.ctrl_empty === 1);
  await ben.tap('UI_FriendReqDlg/com_frame/$btn_close');

  // A gift a day.
  await ben.tap(`${FRIENDS}/tab_friend`);
  await ben.tap(`${FRIENDS}/list_friend/0/btn_send`);
  await ben.see(`${FRIENDS}/list_friend/0`, ({ pages }) => pages.ctrl_send === 1);
  await ben.shot('friends-given');
  expect((await play.server.state('full-ann')).friends[benId]).toMatchObject({ gift: true });
  const { vit } = await play.server.state('full-ann');
  await ann.tap(`${FRIENDS}/tab_friend`);
  await ann.tap(`${FRIENDS}/btn_get`);
  await ann.see('UI_FriendFoodDlg/list_friend', ({ items }) => items === 1);
  await ann.shot('friends-gifts');
  await ann.tap('UI_FriendFoodDlg/btn_get');
  await ann.see('UI_FriendFoodDlg', ({ pages }) => pages.ctrl_empty === 1);
  expect((await play.server.state('full-ann')).vit.n).toBe(vit.n + 5);
  await ann.shot('friends-taken');

  // She asks him along; his dialog comes by itself.
  await ben.tap(`${FRIENDS}/com_frame/$btn_close`);
  await open(ann, TEAM);
  await ann.tap(`${TEAM}/teammate/btn_invite`);
  await ann.tap('UI_InviteDlg/tab_friends');
  await ann.see('UI_InviteDlg/list_invite', ({ items }) => items === 1);
  await ann.tap('UI_InviteDlg/list_invite/0/btn_send');
  await ann.see('UI_InviteDlg/list_invite/0', ({ pages }) => pages.ctrl_add === 1);
  await ann.shot('team-invite');
  await ben.see('UI_BeInvitedDlg/list_invite', ({ items }) => items === 1);
  await ben.shot('team-invited');
  await ben.tap('UI_BeInvitedDlg/list_invite/0/btn_agree');
  await ben.gone('UI_BeInvitedDlg');
  await ann.see(`${TEAM}/teammate`, ({ pages }) => pages.ctrl_hero === 1);
  await ann.gone('UI_InviteDlg');
  await ann.shot('team-two');

  await ann.tap(`${TEAM}/btn_start`);
  await enter(ann);
  await ann.shot('team-battle');
  await ann.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.outcome.judgeGameWin());
  await ann.see(`${RESULT}/main/list_item/list_item`, ({ items }) => items > 0);
  await ann.shot('team-won');
  await ann.tap(`${RESULT}/btn_cancel`);
  await ann.see('UI_MainPage');
  const won = await play.server.state('full-ann');
  expect(won.best.team).toBe(4);

  // With a stranger she gives the next one up.
  await open(ann, TEAM);
  await ann.see(`${TEAM}/lbl_name`, ({ text }) => text.startsWith('第5关'));
  await ann.tap(`${TEAM}/btn_fast`);
  await ann.tap(`${TEAM}/btn_start`);
  await enter(ann);
  await ann.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.pause.onBtnPause());
  await ann.shot('team-pause');
  await ann.tap('UI_PauseDlg/btn_back');
  await ann.see(RESULT);
  await ann.shot('team-lost');
  await ann.tap(`${RESULT}/btn_cancel`);
  await ann.see('UI_MainPage');

  await ann.logIn('full-ann');
  await open(ann, TEAM);
  await ann.see(`${TEAM}/lbl_name`, ({ text }) => text.startsWith('第5关'));
  expect(await play.server.state('full-ben')).toMatchObject({ friends: { [annId]: { state: 1 } } });
  expect([...ann.errors, ...ben.errors]).toEqual([]);
}, 240_000);
