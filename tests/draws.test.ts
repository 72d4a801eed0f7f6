import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../content/vocabulary';
import { type Device, Play } from './browser';

const WHEEL = 'UI_DrawView/cont/UI_Draw2View/';
const PETS = 'UI_DrawView/cont/UI_DrawPetView/';
const HEROES = 'UI_DrawView/cont/UI_DrawHeroView/';
const GAINS = 'UI_GetItemDlg2';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

async function enter(device: Device, openId: string): Promise<void> {
  await device.logIn(openId);
  await device.page.evaluate(async () => void (await peek()).uiMgr.show('UI_DrawView'));
}

/** Draws, and waits until the animation has ended. Returns the number of gains. */
async function draw(device: Device, page: string, button: string): Promise<number> {
  await device.tap(`${page}/${button}`);
  const { items } = await device.see(`${GAINS}/get_item_comp/list_item`);
  return items;
}

async function close(device: Device): Promise<void> {
  await device.tap(`${GAINS}/btnClose`);
  await device.gone(GAINS);
}

test('each kind of draw works once and ten times, the wish is granted, and the results are stored', async () => {
  const openId = 'full-drawer';
  const device = await play.device();
  await enter(device, openId);
  expect(await draw(device, WHEEL, 'btn_get')).toBe(1);
  await close(device);
  await device.see(WHEEL, ({ pages }) => pages.ctrl_state === 1);

  await device.tap('UI_DrawView/list_tab/2');
  expect(await draw(device, HEROES, 'btn_one')).toBe(1);
  await close(device);
  expect(await draw(device, HEROES, 'btn_ten')).toBe(10);
  await close(device);

  await device.tap('UI_DrawView/list_tab/1');
  await device.tap(`${PETS}/btn_wish`);
  await device.tap('UI_Draw2WishDlg/list_pet/2');
  await device.tap('UI_Draw2WishDlg/btn_save');
  await device.gone('UI_Draw2WishDlg');
  expect(await draw(device, PETS, 'btn_ten')).toBe(10);
  await close(device);
  expect(await draw(device, PETS, 'btn_ten')).toBe(11);
  await device.see(`${GAINS}/lbl_tip`, ({ text }) => text.startsWith('心愿达成'));
  await close(device);
  expect(await draw(device, PETS, 'btn_one')).toBe(1);

  const { items } = await play.server.state(openId);
  expect([E_ItemId.Draw2Ticket, E_ItemId.AdvancedCard, E_ItemId.Gacha2].map((ticket) => items[ticket])).toEqual([99, 89, 79]);
  await device.logIn(openId);
  await device.page.evaluate(async () => void (await peek()).uiMgr.show('UI_DrawView', { tab: 1 }));
  await device.see(`${PETS}/btn_wish`, ({ pages }) => pages.ctrl_wish === 1);
  await device.see(`${PETS}/btn_wish/lbl_draw`, ({ text }) => text === '1/20');
  await device.see(`${PETS}/lbl_cnt`, ({ text }) => text === '今日剩余 79 次');
  expect((await play.server.state(openId)).items).toEqual(items);
  expect(device.errors).toEqual([]);
  await device.close();
});

test('without tickets the game offers some, and shows where to get diamonds', async () => {
  const device = await play.device();
  await enter(device, 'poor-drawer');
  for (const [tab, button] of [
    [0, `${WHEEL}/btn_get`],
    [1, `${PETS}/btn_ten`],
    [2, `${HEROES}/btn_one`],
  ] as const) {
    await device.tap(`UI_DrawView/list_tab/${tab}`);
    await device.tap(button);
    await device.tap('UI_ShopBuyConfirmDlg2/btn_buy');
    await device.tap('UI_ItemGetWayDlg/com_frame/$btn_close');
    await device.tap('UI_ShopBuyConfirmDlg2/com_frame/$btn_close');
    await device.gone('UI_ShopBuyConfirmDlg2');
  }
  expect(device.errors).toEqual([]);
  await device.close();
});
