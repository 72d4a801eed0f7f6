import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../content/vocabulary';
import { type Device, Play } from './browser';

const page = 'UI_EquipPage/EquipView';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

/** The hero's attack in a battle. */
async function attack(device: Device): Promise<number> {
  await device.tap('UI_MainPage/MainView/btn_play');
  await device.see('UI_ChooseDlg');
  return device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.skills.stats.PlayerAtk);
}

test('worn and enhanced equipment and a socketed gem are stored, and strengthen the hero in battle', async () => {
  const earlier = await play.server.join('full-hatter');
  await earlier.ask('main.change.guid', { NewGuid: -1 });
  // For two battles.
  await earlier.ask('test.add.item', { Items: [{ ItemId: E_ItemId.Energy, ItemCount: 50 }] });
  await earlier.leave();
  const device = await play.device();
  await device.logIn('full-hatter');
  const power = (await device.see('UI_MainPage/MainView/lbl_power')).text;
  const weak = await attack(device);
  await device.logIn('full-hatter');

  await device.tap('UI_MainMenu/btn_hero');
  await device.see(`${page}/red_smith`);
  await device.tap(`${page}/btn_tab_1`);
  // Opens the best piece in the bag.
  await device.tap(`${page}/list_equip/list_equip/0/comp_equip/btn_img`);
  await device.see('UI_EquipInfoDlg1/equipInfoItem2/comp_equip_attr', ({ pages }) => pages.ctrl_better === 1);
  await device.tap('UI_EquipInfoDlg1/equipInfoItem2/btn_change');
  await device.gone('UI_EquipInfoDlg1');

  await device.tap(`${page}/btn_smith`);
  await device.tap('UI_EquipSmithView/btn_qianghua');
  await device.tap('UI_EquipEnhanceResultDlg/btn_close');
  await device.see('UI_EquipSmithView/lbl_lv', ({ text }) => text === '+92');
  await device.tap('UI_EquipSmithView/com_bottom/$btn_close');

  // All sockets of the other slots are full.
  await device.tap(`${page}/btn_tab_0`);
  await device.tap(`${page}/btn_filter`);
  await device.tap(`${page}/btn_filter_1`);
  await device.tap(`${page}/list_gem/list_gem/0/btn_img`);
  await device.tap(`${page}/btn_wear`);
  await device.see(page, ({ pages }) => pages.ctrl_gem_wear === 1);
  await device.tap(`${page}/btn_close2`);
  const slots = await device.page.evaluate(async () => JSON.stringify([...(await peek()).fm.equipCtrl.partInfo]));

  await device.logIn('full-hatter');
  await device.see('UI_MainPage/MainView/lbl_power', ({ text }) => text !== power);
  expect(await device.page.evaluate(async () => JSON.stringify([...(await peek()).fm.equipCtrl.partInfo]))).toBe(slots);
  expect(await attack(device)).toBeGreaterThan(weak);
  expect(device.errors).toEqual([]);
  await device.close();
});

test('if the player cannot pay, the game shows where to get the missing items', async () => {
  const earlier = await play.server.join('poor-hatter');
  await earlier.ask('main.change.guid', { NewGuid: -1 });
  await earlier.leave();
  const device = await play.device();
  await device.logIn('poor-hatter');
  await device.tap('UI_MainMenu/btn_hero');
  await device.tap(`${page}/btn_smith`);
  await device.tap('UI_EquipSmithView/btn_qianghua');
  await device.see('UI_ItemGetWayDlg');
  expect(device.errors).toEqual([]);
  await device.close();
});
