import { afterAll, beforeAll, expect, test } from 'vitest';
import type { ScreenFor } from '../src/framework';
import { type Device, Play } from './browser';

const openId = 'tourist';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const show = (device: Device, view: ScreenFor): Promise<boolean> =>
  device.page.evaluate(async (name) => (await peek()).uiMgr.show(name), view);

async function write(device: Device, path: string, text: string): Promise<void> {
  await device.tap(path);
  await device.page.keyboard.type(text);
  await device.page.keyboard.press('Enter');
}

test('mail, gift codes, name, portrait, profiles and settings work, and changes are stored', async () => {
  const earlier = await play.server.veteran(openId);
  await earlier.ask('main.change.guid', { NewGuid: -1 });
  await earlier.ask('test.create.new.role', { HeroId: 301 });
  await earlier.leave();
  const device = await play.device();
  await device.logIn(openId);

  await show(device, 'UI_MailDlg');
  await device.see('UI_MailDlg/btn_delete', ({ gray }) => gray);
  await device.tap('UI_MailDlg/list_mail/0');
  await device.tap('UI_MailDetailDlg/btn_get');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_MailDetailDlg', ({ pages }) => pages.ctrl_state === 2);
  await device.tap('UI_MailDetailDlg/com_frame/$btn_close');
  await device.see('UI_MailDlg/list_mail/0', ({ pages }) => pages.ctrl_get === 1);
  await device.tap('UI_MailDlg/com_frame/$btn_close');

  await device.tap('UI_MainPage/MainView/avatarCom/head');
  await write(device, 'UI_UserDlg/input_code', 'ACORN666');
  await device.tap('UI_UserDlg/btn_code');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_UserDlg/input_code', ({ text }) => text === '');
  await device.tap('UI_UserDlg/btn_name');
  await write(device, 'UI_RenameDlg/input_name', '橡果小七');
  await device.tap('UI_RenameDlg/btn_rename');
  await device.see('UI_UserDlg/txt_name', ({ text }) => text === '橡果小七');
  await device.tap('UI_UserDlg/tab_head');
  await device.tap('UI_UserDlg/list_head/1');
  await device.tap('UI_UserDlg/btn_use');
  await device.see('UI_UserDlg/list_head/1', ({ pages }) => pages.ctrl_use === 1);
  await device.tap('UI_UserDlg/com_frame/$btn_close');

  await device.page.evaluate(async () => (await peek()).fm.userCtrl.lookOtherByPlayerId('100150'));
  await device.tap('UI_OtherPlayerInfoDlg/btn_friend');
  await device.tap('UI_OtherPlayerInfoDlg/btn_black');
  await device.see('UI_OtherPlayerInfoDlg/btn_black', ({ text }) => text === '取消拉黑');
  await device.tap('UI_OtherPlayerInfoDlg/com_frame/$btn_close');

  await show(device, 'UI_SettingDlg');
  await device.tap('UI_SettingDlg/btn_music');
  await device.see('UI_SettingDlg', ({ pages }) => pages.ctrl_music === 0 && pages.ctrl_sound === 1);

  await device.logIn(openId);
  const { name, avatar, blocked, mails, items } = await play.server.state(openId);
  expect({ name, avatar, blocked, mail: mails[0]?.state, diamonds: items[2] }).toEqual({
    name: '橡果小七',
    avatar: 301,
    blocked: [100150],
    mail: 2,
    diamonds: 655,
  });
  await device.see('UI_MainPage/MainView/avatarCom/nameTxt', ({ text }) => text === name);
  await show(device, 'UI_SettingDlg');
  await device.see('UI_SettingDlg', ({ pages }) => pages.ctrl_music === 0);
  expect(device.errors).toEqual([]);
  await device.close();
});
