import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../content/vocabulary';
import { type Device, Play } from './browser';

const openId = 'full-payer';
const CARD = 'UI_MonthCardDlg/card1';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const diamonds = async (): Promise<number> => (await play.server.state(openId)).items[E_ItemId.Diamond] ?? 0;
/** Taps a button of the test payment page. */
const press = (device: Device, text: string) => device.page.locator('.pay button', { hasText: new RegExp(`^${text}$`) }).click();
const says = (text: string) => (seen: { text: string }) => seen.text === text;

test('a month card and the first recharge can be cancelled, bought and claimed, and are stored', async () => {
  const device = await play.device({ width: 375, height: 812 });
  await device.logIn(openId);
  const before = await diamonds();

  await device.tap('UI_MainPage/MainView/btn_month_card');
  await device.tap(`${CARD}/btn_buy`);
  await press(device, '取消');
  await device.tap(`${CARD}/btn_buy`);
  expect(await diamonds()).toBe(before);
  await press(device, '重复通知');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see(CARD, ({ pages }) => pages.ctrl_state === 1);
  expect(await diamonds()).toBe(before + 300);
  await device.tap('UI_MonthCardDlg/com_traffic/btn_get');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_MonthCardDlg/com_traffic', ({ pages }) => pages.ctrl_state === 2);
  await device.tap('UI_MonthCardDlg/card2/btn_buy');
  await press(device, '支付');
  await device.tap('UI_GetItemDlg2/btnClose');
  // A tap beside the cards closes them, once the dialog above has closed.
  await expect
    .poll(async () => {
      await device.page.mouse.click(187, 790);
      return device.views();
    })
    .not.toContain('UI_MonthCardDlg');

  // The daily rewards came by mail. The cards also give stamina without a video, and a higher limit for it.
  const show = (view: 'UI_MailDlg' | 'UI_PowerBuyDlg') => device.page.evaluate(async (name) => void (await peek()).uiMgr.show(name), view);
  await show('UI_MailDlg');
  await device.tap('UI_MailDlg/btn_get');
  await device.tap('UI_GetItemDlg2/btnClose');
  expect(await diamonds()).toBe(before + 300 + 100 + 680 + 50 + 80 + 120);
  await device.tap('UI_MailDlg/com_frame/$btn_close');
  await device.gone('UI_MailDlg');
  await show('UI_PowerBuyDlg');
  await device.tap('UI_PowerBuyDlg/btn_video');
  await device.tap('UI_GetItemDlg2/btnClose');
  expect(await device.views()).not.toContain('UI_WatchVideoDlg');
  await device.tap('UI_PowerBuyDlg/com_frame/$btn_close');
  await device.see('UI_MainPage/MainView/comp_header/topResCom/list_res/2/lbl_cnt', ({ text }) => text.endsWith('/40'));

  await device.tap('UI_MainPage/MainView/list_act/0/btn_act');
  await device.see('UI_FirstRechargeDlg/btn_buy/title', says('¥6'));
  await device.tap('UI_FirstRechargeDlg/btn_buy');
  await press(device, '支付');
  // The first day is claimed automatically.
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_FirstRechargeDlg', ({ pages }) => pages.ctrl_buy === 1 && pages.ctrl_state === 0);

  await device.logIn(openId);
  await device.tap('UI_MainPage/MainView/btn_month_card');
  await device.see(`${CARD}/lbl_day`, says('剩余 29天23小时'));
  await device.see('UI_MonthCardDlg/com_traffic', ({ pages }) => pages.ctrl_state === 2);
  expect(device.errors).toEqual([]);
  await device.close();
});
