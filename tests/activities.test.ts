import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../content/vocabulary';
import { type Device, Play } from './browser';

const openId = 'full-regular';
const DAY = 24 * 3600;
const LEFT = 'UI_MainPage/MainView/list_act';
const RIGHT = 'UI_MainPage/MainView/list_right';
/** Positions of the entrances on the home page. */
const SIGN = `${RIGHT}/4`;
const WHEEL = `${RIGHT}/3`;
const CHAIN = `${LEFT}/4`;

let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const held = async (id: number): Promise<number> => (await play.server.state(openId)).items[id] ?? 0;

/** Waits until the entrance has no red dot, because everything behind it was claimed. */
const dark = (device: Device, entrance: string) => expect.poll(() => device.look(`${entrance}/red`)).toBeNull();

test('the activities of the home page: daily sign-in, lucky wheel, chain of gifts', async () => {
  const device = await play.device();
  await device.logIn(openId);

  await device.see(`${SIGN}/red`);
  await device.tap(`${SIGN}/btn_act`);
  const days = 'UI_SevenDaySignDlg/list_six';
  const states = async () =>
    (await Promise.all([0, 1, 2, 3, 4].map((day) => device.see(`${days}/${day}`)))).map(({ pages }) => pages.ctrl_state).join('');
  await device.see(`${days}/2`, ({ pages }) => pages.ctrl_state === 1);
  expect(await states()).toBe('21100');
  await device.tap(`${days}/2/btn_get`);
  await device.tap('UI_GetItemDlg2/btnClose');
  // The player owns the hero of the second day already and gets shards.
  await device.tap('UI_GetItemDlg/btnClose');
  await device.see(`${days}/2`, ({ pages }) => pages.ctrl_state === 2);
  await device.tap('UI_SevenDaySignDlg/com_frame/$btn_close');
  await dark(device, SIGN);

  await device.tap(`${WHEEL}/btn_act`);
  const tickets = await held(E_ItemId.LuckyWheelTicket);
  await device.tap('UI_LuckyWheelView/btn_ten');
  await device.see('UI_GetItemDlg/list_item', ({ items }) => items === 10);
  expect(await held(E_ItemId.LuckyWheelTicket)).toBe(tickets - 10);
  await device.tap('UI_GetItemDlg/btnClose');
  await device.tap('UI_LuckyWheelView/com_bottom/$btn_close');

  await device.tap(`${CHAIN}/btn_act`);
  const gifts = 'UI_FreeRewardDlg/list_reward';
  await device.tap(`${gifts}/0/btn_get`);
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.tap(`${gifts}/1/btn_video`);
  await device.tap('UI_WatchVideoDlg/btn_ok');
  await device.tap('UI_GetItemDlg2/btnClose');
  // The list is snake-shaped: the third gift is below the second.
  await device.see(`${gifts}/3`, ({ pages }) => pages.ctrl_state === 1);

  await play.server.command({ clock: DAY });
  await device.logIn(openId);
  await device.tap('UI_PatrolDlg/btnClose');
  await device.tap(`${SIGN}/btn_act`);
  await device.see(`${days}/3`, ({ pages }) => pages.ctrl_state === 1);
  expect(await states()).toBe('22210');
  await device.tap(`${days}/3/btn_get`);
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see(`${days}/3`, ({ pages }) => pages.ctrl_state === 2);
  await device.tap('UI_SevenDaySignDlg/com_frame/$btn_close');
  await dark(device, SIGN);
  await device.tap(`${CHAIN}/btn_act`);
  await device.see(`${gifts}/3`, ({ pages }) => pages.ctrl_state === 1);
  expect(device.errors).toEqual([]);
});
