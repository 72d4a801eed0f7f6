import { afterAll, beforeAll, expect, test } from 'vitest';
import type { RandomGiftInfo } from '../src/auto/messages';
import { Play } from './browser';

const ISLAND = 'UI_IslandPage/IslandView';
const FINDER = `${ISLAND}/ground/hero_0`;
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

test('on the island a building opens its screen, and the first hero offers the random gift', async () => {
  // Searches for an account whose random gift is free.
  let openId = '';
  let gift: RandomGiftInfo | null | undefined;
  for (let i = 1; !gift?.Id || gift.Type; i++) {
    openId = `full-island-${i}`;
    const earlier = await play.server.veteran(openId);
    await earlier.ask('main.scene');
    await play.server.command({ clock: 2000 * i });
    await earlier.ask('main.scene');
    gift = earlier.pushed('random.gift.push').at(-1)?.GiftInfo;
    await earlier.leave();
  }
  const [reward] = gift.Reward;

  const device = await play.device();
  await device.logIn(openId);
  await device.tap('UI_MainMenu/btn_base');
  await device.tap(`${ISLAND}/btn_food`);
  await device.see('UI_FoodView');
  await device.tap('UI_FoodView/com_bottom/$btn_close');
  await device.gone('UI_FoodView');

  // The button moves with the hero.
  const surprise = await device.see(`${FINDER}/btn_event`);
  await device.page.mouse.click(surprise.x, surprise.y);
  const owned = () => device.page.evaluate(async (id) => (await peek()).fm.itemCtrl.getItemNum(id), reward?.ItemId ?? 0);
  const before = await owned();
  await device.tap('UI_TriggerGiftView2/btn_buy');
  await device.gone('UI_TriggerGiftView2');
  await device.tap('UI_GetItemDlg2/btnClose');
  expect(await owned()).toBe(before + (reward?.ItemCount ?? 0));

  await device.logIn(openId);
  await device.tap('UI_MainMenu/btn_base');
  await device.see(FINDER);
  expect(await device.look(`${FINDER}/btn_event`)).toBeNull();
  expect(await owned()).toBe(before + (reward?.ItemCount ?? 0));
  expect(device.errors).toEqual([]);
});
