import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../content/vocabulary';
import type { KitList } from '../src/uikit';
import { type Device, Play } from './browser';

const openId = 'full-customer';
const STALLS = 'UI_ShopPage/ShopView/list_shop';
const BOXES = `${STALLS}/0`;
/** Section with a daily gift and materials for diamonds. */
const MATERIALS = `${STALLS}/3/list_material`;
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const goTo = (device: Device, pos: number) =>
  device.page.evaluate(async (section) => void (await peek()).uiMgr.show('UI_ShopPage', { pos: section }), pos);
const left = (text: string) => (seen: { text: string }) => seen.text === text;

test('gifts, goods and boxes of the shop can be bought up to their daily limit, and the plus buttons open the shop', async () => {
  const device = await play.device({ width: 375, height: 812 });
  await device.logIn(openId);
  const held = async (id: number): Promise<number> => (await play.server.state(openId)).items[id] ?? 0;

  for (const [place, dialog] of [
    [0, 'UI_GemShopDlg'],
    [2, 'UI_PowerBuyDlg'],
  ] as const) {
    await device.tap(`UI_MainPage/MainView/comp_header/topResCom/list_res/${place}`);
    await device.tap(`${dialog}/com_frame/$btn_close`);
    await device.gone(dialog);
  }

  await device.tap('UI_MainMenu/btn_shop');
  await device.see(`${BOXES}/comp_box_2/lbl_cnt`, left('今日剩余 100 次'));
  const keys = await held(E_ItemId.AdvancedBoxKey);
  await device.tap(`${BOXES}/comp_box_2/btn_ten`);
  await device.see('UI_ShopBoxGetItemDlg/lbl_cnt', left('今日剩余 90 次'));
  await device.tap('UI_ShopBoxGetItemDlg/btn_one');
  await device.see('UI_ShopBoxGetItemDlg/lbl_cnt', left('今日剩余 89 次'));
  expect(await held(E_ItemId.AdvancedBoxKey)).toBe(keys - 11);
  // The first tap beside the dialog shows the remaining rewards, the next one closes it.
  await expect
    .poll(async () => {
      await device.page.mouse.click(20, 790);
      return device.views();
    })
    .not.toContain('UI_ShopBoxGetItemDlg');

  await goTo(device, 2);
  await device.tap(`${MATERIALS}/0/btn_free`);
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see(`${MATERIALS}/0`, ({ pages }) => pages.ctrl_sell === 1);
  const diamonds = await held(E_ItemId.Diamond);
  for (const bought of [1, 2, 3]) {
    await device.tap(`${MATERIALS}/1/btn_buy`);
    await device.tap('UI_ShopBuyConfirmDlg2/btn_buy');
    await device.tap('UI_GetItemDlg2/btnClose');
    await device.see(`${MATERIALS}/1/lbl_limit`, left(`限购 ${bought}/3`));
  }
  await device.see(`${MATERIALS}/1`, ({ pages }) => pages.ctrl_sell === 1);
  expect(await held(E_ItemId.Diamond)).toBe(diamonds - 120);

  await device.logIn(openId);
  await device.tap('UI_MainMenu/btn_shop');
  await device.see(`${BOXES}/comp_box_2/lbl_cnt`, left('今日剩余 89 次'));
  await goTo(device, 2);
  for (const place of [0, 1]) await device.see(`${MATERIALS}/${place}`, ({ pages }) => pages.ctrl_sell === 1);

  await device.logIn('poor-customer');
  await device.tap('UI_MainMenu/btn_shop');
  await goTo(device, 2);
  await device.tap(`${MATERIALS}/1/btn_buy`);
  await device.see('UI_ItemGetWayDlg');
  expect(device.errors).toEqual([]);
  await device.close();
});

test('limited offers can be bought until they are sold out, disappear after their time, and return in the next round', async () => {
  const OFFERS = 'UI_LimitBuyDlg/list_limit';
  const device = await play.device({ width: 375, height: 812 });
  await device.logIn(openId);
  const tickets = async () => (await play.server.state(openId)).items[E_ItemId.AdvancedCard] ?? 0;
  const openOffers = async () => {
    const entrances = 'UI_MainPage/MainView/list_act';
    const last = (await device.see(entrances, ({ items }) => items > 0)).items - 1;
    await device.page.evaluate(async ([path, row]) => ((await peek()).find(path) as KitList).scrollToItem(row), [entrances, last] as const);
    await device.tap(`${entrances}/${last}/btn_act`);
  };
  await openOffers();
  const before = await tickets();
  for (const bought of [1, 2]) {
    await device.tap(`${OFFERS}/1/btn_buy`);
    await device.tap('UI_GetItemDlg2/btnClose');
    await device.see(`${OFFERS}/1/lbl_limit`, left(`限购 ${bought}/2`));
  }
  await device.see(`${OFFERS}/1`, ({ pages }) => pages.ctrl_sell_out === 1);
  expect(await tickets()).toBe(before + 2);

  await play.server.command({ clock: 3 * 24 * 3600 });
  await device.page.evaluate(async () => (await peek()).fm.SystemCtrl.CS_Test_getTime());
  await device.see('UI_LimitBuyDlg/lbl_time', left('剩余 0天00:00:00'));

  await device.page.evaluate(async () => (await peek()).fm.SystemCtrl.checkCrossDay());
  await device.see('UI_LimitBuyDlg/lbl_time', ({ text }) => text.startsWith('剩余 2天'));
  await device.tap('UI_LimitBuyDlg/btnClose');
  await openOffers();
  await device.see(`${OFFERS}/1/lbl_limit`, left('限购 0/2'));
  await device.logIn('poor-latecomer');
  await openOffers();
  const refusals = await device.listen();
  await device.tap(`${OFFERS}/0/btn_buy`);
  await expect.poll(refusals).toContain('钻石不足');
  expect(device.errors).toEqual([]);
  await device.close();
});
