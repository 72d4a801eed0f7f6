import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const openId = 'newcomer';

const guided = (device: Device): Promise<boolean> => device.page.evaluate(async () => (await peek()).fm.guideCtrl.hasGuide);

test('a new player completes the guide by tapping its targets, and it does not start again', async () => {
  await (await play.server.veteran(openId)).leave();
  const device = await play.device();
  await device.logIn(openId);
  const tips: string[] = [];
  while (await guided(device)) {
    await device.see('UI_Guide/chat/lbl_info', ({ text }) => !tips.includes(text));
    // A tap beside the target must have no effect.
    const more = await device.see('UI_MainPage/MainView/btn_more');
    await device.page.mouse.click(more.x, more.y);
    const { text } = await device.see('UI_Guide/chat/lbl_info');
    tips.push(text);
    await device.shot(`guide-${tips.length}`);
    await device.tap('UI_Guide/btn_guide');
  }
  expect(tips).toHaveLength(3);
  expect(await device.views()).not.toContain('UI_MoreMenu');
  expect(await device.look('UI_Guide/btn_guide')).toBe(null);
  await expect.poll(async () => (await play.server.state(openId)).guide).toBe(-1);

  await device.logIn(openId);
  expect(await guided(device)).toBe(false);
  await device.tap('UI_MainPage/MainView/btn_more');
  expect(device.errors).toEqual([]);
  await device.close();
});
