import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../content/vocabulary';
import { type Device, Play } from './browser';

const [LIST, CAMP, HALL] = ['UI_CampListView', 'UI_CampView', 'UI_CampCenterView'];
const TALENTS = 'UI_AtkTalentView/list_skill';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const type = (device: Device, path: string, text: string): Promise<void> =>
  device.page.evaluate(async ([at, typed]) => void Object.assign((await peek()).find(at) ?? {}, { text: typed }), [path, text] as const);

/** Opens the guild's screen as the button on the island does. */
const enter = (device: Device): Promise<void> =>
  device.page.evaluate(async () => {
    const { fm, uiMgr } = await peek();
    uiMgr.show(fm.campCtrl.guildId > 0 ? 'UI_CampView' : 'UI_CampListView');
  });

test('a guild is founded and accepts a player; notice, members and donations are there after a new login', async () => {
  const rich = await play.server.veteran('full-ann');
  await rich.ask('test.add.item', { Items: [{ ItemId: E_ItemId.Gold, ItemCount: 100_000 }] });
  const friend = await play.server.join('full-ben');
  const device = await play.device();
  await device.logIn('full-ann');

  await enter(device);
  await device.tap(`${LIST}/btn_create`);
  await type(device, 'UI_CampCreateDlg/input_name', '橡果探险队');
  await device.tap('UI_CampCreateDlg/btn_tick');
  await device.tap('UI_CampCreateDlg/btn_create');
  await device.see(`${CAMP}/lbl_name`, ({ text }) => text === '橡果探险队');

  const { GuildInfoList } = await friend.ask('guild.find', { FindValue: '橡果' });
  await friend.ask('guild.apply', { GuildId: GuildInfoList[0]?.GuildId ?? 0 });
  await device.see(`${CAMP}/red_center`);
  await device.tap(`${CAMP}/btn_camp`);
  await device.tap(`${HALL}/btn_apply`);
  await device.tap('UI_CampApplyDlg/list_apply/0/btn_accept');
  await device.see('UI_CampApplyDlg', ({ pages }) => pages.ctrl_empty === 1);
  await expect.poll(() => friend.pushed('guild.push')).toMatchObject([{ PushReason: 1 }]);
  await device.tap('UI_CampApplyDlg/com_frame/$btn_close');
  await device.see(`${HALL}/list_member`, ({ items }) => items === 2);
  await device.tap(`${HALL}/btn_notice`);
  await type(device, 'UI_CampChangeNoticeDlg/input_notice', '八点见');
  await device.tap('UI_CampChangeNoticeDlg/btn_save');
  await device.see(`${HALL}/lbl_notice`, ({ text }) => text === '八点见');
  await device.tap(`${HALL}/com_bottom/$btn_close`);

  await device.tap(`${CAMP}/list_camp/0/img_bg`);
  await device.tap('UI_CampDonateView/btn_cost');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_CampDonateView/lbl_cnt', ({ text }) => text === '2');
  await device.tap('UI_CampDonateView/com_frame/$btn_close');

  // Unlocks the talent for ice.
  await device.tap(`${CAMP}/btn_talent`);
  await device.tap(`${TALENTS}/2/btn_unlock`);
  await device.see(`${TALENTS}/2/lbl_atk`, ({ text }) => text.startsWith('+4'));

  await device.logIn('full-ann');
  await enter(device);
  await device.tap(`${CAMP}/btn_camp`);
  await device.see(`${HALL}/lbl_notice`, ({ text }) => text === '八点见');
  await device.see(`${HALL}/lbl_exp`, ({ text }) => text === '30/3000');
  await device.see(`${HALL}/list_member`, ({ items }) => items === 2);
  expect(device.errors).toEqual([]);
});
