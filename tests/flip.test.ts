import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../content/vocabulary';
import { type Device, Play } from './browser';

const ENTRANCE = 'UI_MainPage/MainView/list_act/3/btn_act';
const EVENT = 'UI_ActFlipMainView';
const BOARD = `${EVENT}/cont/UI_ActFlipMain/`;
const SHOP = `${EVENT}/cont/UI_ActFlipShop/`;
const TASKS = `${EVENT}/cont/UI_ActFlipTask/`;
const PASS = `${EVENT}/cont/UI_ActFlipPass/`;
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const pageIs = (name: string, page: number) => (seen: { pages: Record<string, number> }) => seen.pages[name] === page;
const says = (text: string) => (seen: { text: string }) => seen.text === text;

/** Taps a button that claims or buys something, and closes the dialog with the rewards. */
async function take(device: Device, button: string): Promise<void> {
  await device.tap(button);
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.gone('UI_GetItemDlg2');
}

test('cards can be turned until the big prize is found, and targets, tasks, gifts and pass can be claimed', async () => {
  const openId = 'full-finder';
  const state = () => play.server.state(openId);
  const tickets = async () => (await state()).items[E_ItemId.FlipTicket];
  const earlier = await play.server.join(openId);
  const ActivityId = 'flipCard';
  for (let i = 0; i < 4; i++) {
    const { MapList } = await earlier.ask('flip.card.page', { ActivityId });
    await earlier.ask('flip.card.open', { ActivityId, MapId: MapList.find(({ RewardId }) => !RewardId)?.MapId ?? 0 });
  }
  await earlier.leave();

  const device = await play.device({ width: 375, height: 812 });
  await device.logIn(openId);
  await device.tap(ENTRANCE);
  const { cards, turned, stage } = (await state()).flip;
  const big = cards.indexOf(0);
  const other = cards.findIndex((_, i) => i !== big && !turned.includes(i + 1));
  await device.tap(`${BOARD}/list_flip/${other}/btn_get`);
  await device.see(`${BOARD}/list_flip/${other}`, pageIs('ctrl_open', 1));
  await take(device, `${BOARD}/list_progress/0/btn_get`);
  await device.see(`${BOARD}/list_progress/0`, pageIs('ctrl_state', 2));
  await device.tap(`${BOARD}/list_flip/${big}/btn_get`);
  await device.tap('UI_GetItemDlg/btnClose');
  await device.see(`${BOARD}/lbl_stage`, says(`第${stage + 1}关`));
  expect(await tickets()).toBe(94);

  await device.tap(`${EVENT}/list_tab/2`);
  await take(device, `${TASKS}/list_task/0/btn_get`);
  await device.see(`${TASKS}/list_task/6`, pageIs('ctrl_state', 2));
  await device.tap(`${EVENT}/list_tab/1`);
  await take(device, `${SHOP}/list_material/0/btn_free`);
  await device.see(`${SHOP}/list_material/0`, pageIs('ctrl_sell', 1));
  await device.tap(`${SHOP}/list_material/3/btn_buy`);
  await take(device, 'UI_ShopBuyConfirmDlg2/btn_buy');
  expect(await tickets()).toBe(106);

  await device.tap(`${EVENT}/list_tab/3`);
  await take(device, `${PASS}/list_pass/0/btn_get`);
  await device.tap(`${PASS}/btn_buy1`);
  await device.page.locator('.pay button', { hasText: /^支付$/ }).click();
  await take(device, `${PASS}/list_pass/0/btn_get2`);

  await device.logIn(openId);
  await device.tap(ENTRANCE);
  await device.see(`${BOARD}/lbl_stage`, says(`第${stage + 1}关`));
  await device.see(`${BOARD}/list_progress/0`, pageIs('ctrl_state', 2));
  await device.tap(`${EVENT}/list_tab/3`);
  await device.see(`${PASS}/list_pass/0`, pageIs('ctrl_paid', 3));

  // Without tickets no card is turned, and without diamonds no tickets are sold.
  await device.logIn('poor-finder');
  const messages = await device.listen();
  await device.tap(ENTRANCE);
  await device.tap(`${BOARD}/list_flip/0/btn_get`);
  await expect.poll(messages).toEqual(['翻牌券不足']);
  await device.see(`${BOARD}/list_flip/0`, pageIs('ctrl_open', 0));
  await device.tap(`${EVENT}/list_tab/1`);
  await device.tap(`${SHOP}/list_material/2/btn_buy`);
  await device.tap('UI_ShopBuyConfirmDlg2/btn_buy');
  await device.see('UI_ItemGetWayDlg');
  expect(device.errors).toEqual([]);
  await device.close();
});
