import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

const HERO_TAB = 'UI_MainMenu/btn_hero';
const PAGE = 'UI_EquipPage/EquipView';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const power = async (device: Device): Promise<number> =>
  Number(await device.page.evaluate(async () => (await peek()).fm.userCtrl.power ?? 0));

test('upgrades of heroes, talents and weapons raise the power, and are stored', async () => {
  const device = await play.device();
  await device.logIn('full-raise');
  await device.tap(HERO_TAB);
  await device.tap(`${PAGE}/btn_hero`);
  // The last card is the hero that is not owned yet.
  await device.see('UI_HeroListView/list_hero', ({ items }) => items === 5);
  for (let i = 1; i < 5; i++) if ((await device.see('UI_HeroListView')).pages.ctrl_right) await device.tap('UI_HeroListView/btn_right');
  await device.see('UI_HeroListView', ({ pages }) => pages.ctrl_state === 0);
  await device.tap('UI_HeroListView/btn_upgrade');
  await device.tap('UI_CoreGetDlg/btn_close');
  await device.tap('UI_HeroListView/btn_wear');
  await device.see('UI_HeroListView', ({ pages }) => pages.ctrl_state === 2);
  const before = await power(device);
  const { text: name } = await device.see('UI_HeroListView/lbl_name');
  await device.tap('UI_HeroListView/btn_upgrade');
  await device.tap('UI_HeroInfoDlg/btn_upgrade');
  await device.see('UI_HeroInfoDlg/lbl_level', ({ text }) => text === '等级 2');
  await device.tap('UI_HeroInfoDlg/com_frame/$btn_close');
  await device.tap('UI_HeroListView/com_bottom/$btn_close');

  await device.tap(`${PAGE}/btn_talent`);
  await device.tap('UI_TalentView2/btn_up');
  await device.page.waitForFunction(async () => (await peek()).fm.heroCtrl.talentLv > 10);
  await device.tap('UI_TalentView2/com_bottom/$btn_close');

  await device.tap(`${PAGE}/btn_umbrix`);
  await device.tap('UI_UmbrixView/list_umbrix/0');
  await device.tap('UI_UmbrixView/btn_load');
  await device.see('UI_UmbrixView', ({ pages }) => pages.ctrl_state === 2);
  await device.tap('UI_UmbrixView/com_bottom/$btn_close');
  const after = await power(device);
  expect(after).toBeGreaterThan(before);

  await device.logIn('full-raise');
  expect(await power(device)).toBe(after);
  await device.tap(HERO_TAB);
  await device.tap(`${PAGE}/btn_hero`);
  await device.see('UI_HeroListView/lbl_name', ({ text }) => text === name);
  expect(device.errors).toEqual([]);

  // Without enough items the game shows where to get them, and sends no request.
  await device.logIn('poor-raise');
  await device.tap(HERO_TAB);
  await device.tap(`${PAGE}/btn_hero`);
  await device.tap('UI_HeroListView/btn_upgrade');
  await device.tap('UI_HeroInfoDlg/btn_upgrade');
  // The shop is a page of the main menu, so all screens above it must close.
  await device.tap('UI_ItemGetWayDlg/list_way/1/btn_jump');
  await device.see('UI_ShopPage');
  expect((await device.views()).filter((name) => name.startsWith('UI_Hero'))).toEqual([]);
  expect(device.errors).toEqual([]);
});
