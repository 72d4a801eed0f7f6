import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { E_SystemRedType } from '../content/enums';
import type { Fault } from '../server/Faults';
import { type Device, Play } from './browser';

let play: Play;
let device: Device;
/** Each test has its own account. */
let openId = '';
let count = 0;

beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());
afterEach(() => device?.close());

/** Opens the game on a new device, up to the dialog for the account id. */
async function begin(faults: Fault[] = []): Promise<void> {
  device = await play.device();
  openId = `player${++count}`;
  await (await play.server.veteran(openId)).leave();
  await fault(faults);
  // As on a slow network. If the notice stayed, it would get the player's taps.
  await device.page.addInitScript(`document.addEventListener('readystatechange', () => say('网络较慢'), { once: true })`);
  await device.open(`?openId=${openId}`);
  await device.tap('UI_PrivateDlg/btn_agree');
}

const fault = (faults: Fault[]): Promise<unknown> => Promise.all(faults.map((one) => play.server.command({ fault: one })));
const typeId = (): Promise<void> => device.tap('UI_DebugOpenIdDlg/btn_login');
const home = async (): Promise<void> => {
  await device.see('UI_MainPage');
  await device.gone('UI_LoginPage');
};
const requests = (route: string): number => device.log.filter((line) => line.includes(`发送请求: ${route} `)).length;

test('a player reaches the home page as the same character each time', async () => {
  await begin();
  // It shows the short messages, such as the reason why nobody can log in.
  await device.see('UI_MsgView');
  const loaded = await device.page.evaluate(() => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return files.reduce((bytes, file) => bytes + file.transferSize, 0);
  });
  expect(loaded).toBeLessThan(4_000_000);
  await typeId();
  await home();
  await device.page.locator('#splash').waitFor({ state: 'detached' });
  const { userId } = await play.server.state(openId);
  await device.open(`?openId=${openId}`);
  await device.tap('UI_DebugOpenIdDlg/input');
  await device.page.keyboard.press('Enter');
  await home();
  expect(await device.page.evaluate(async () => (await peek()).fm.userCtrl.UserId)).toBe(userId);
  expect(device.errors).toEqual([]);
});

test('texts are laid out again when the font arrives after them', async () => {
  device = await play.device();
  let deliver = (): void => {};
  const asked = new Promise<void>((resolve) => {
    deliver = resolve;
  });
  await device.page.route('**/default_font*', async (route) => {
    await asked;
    await route.continue();
  });
  await device.open();
  await device.see('UI_PrivateDlg/btn_agree');
  const room = (text: string): Promise<number> => device.page.evaluate(async (letters) => (await peek()).room(letters), text);
  await room('橡果');
  deliver();
  await expect.poll(() => room('橡果')).toBeCloseTo(2);
});

test('the game is drawn with the pixels of the screen that it is on, up to those of a 4K screen', async () => {
  device = await play.device();
  await device.open();
  await device.see('UI_PrivateDlg');
  const devtools = await device.page.context().newCDPSession(device.page);
  const drawn = (): Promise<number[]> =>
    device.page.evaluate(() => {
      const { width = 0, height = 0 } = document.querySelector('canvas') ?? {};
      return [width, height];
    });
  for (const [width, height, pixels] of [
    [375, 667, [750, 1334]],
    [2560, 1440, [3840, 2160]],
  ] as const) {
    await devtools.send('Emulation.setDeviceMetricsOverride', { width, height, deviceScaleFactor: 2, mobile: false });
    await expect.poll(drawn, { timeout: 60_000 }).toEqual(pixels);
  }
});

test('the client tries again while the login server is not available', async () => {
  await begin([{ do: 'noConnect', route: '/', times: 3 }]);
  await typeId();
  await home();
});

test('a connection that is lost at every step of the login does not prevent it', async () => {
  await begin();
  await device.page.evaluate(async () => {
    (await peek()).tessel.Consts.TimeOut.REQUEST = 1500;
  });
  const routes = ['account.login', 'account.get.server', 'account.enter.server', 'login.login', 'login.get.time', 'main.scene'];
  await fault(routes.map((route) => ({ do: 'dropBefore', route, openId })));
  await typeId();
  await home();
});

test('after a kick the player can log in again, and two taps enter the game once', async () => {
  await begin();
  await typeId();
  await home();
  await fault([{ do: 'kick', route: 'login.get.time', text: '其他用户登录' }]);
  await device.page.evaluate(async () => {
    const { fm, uiMgr } = await peek();
    // Waits for the next home page, which belongs to another session.
    uiMgr.waitInLine('UI_UnlockDlg', { id: 8 });
    fm.GameCtrl.config.OpenAutoHeroMove = true;
    fm.SystemCtrl.CS_Test_getTime();
  });
  await device.tap('UI_ConfirmDlg/btn_confirm');
  await typeId();
  await device.see('UI_LoginPage/lbl_server', ({ text }) => text === '橡果森林');
  expect(requests('login.login')).toBe(1);
  const enter = await device.see('UI_LoginPage/btn_enter', ({ coveredBy }) => !coveredBy);
  await device.page.mouse.dblclick(enter.x, enter.y);
  await home();
  expect(requests('login.login')).toBe(2);
  expect(await device.views()).not.toContain('UI_UnlockDlg');
  // Another player may have logged in.
  expect(await device.page.evaluate(async () => (await peek()).fm.GameCtrl.config.OpenAutoHeroMove)).toBe(false);
});

test('after a lost connection or a changed device clock the player continues without a tap', async () => {
  await begin();
  await typeId();
  await home();
  const { userId } = await play.server.state(openId);
  const friend = await play.server.veteran('friend');
  await fault([{ do: 'noConnect', route: '/game/1', times: 2 }]);
  const told = await device.listen();
  await device.page.evaluate(async () => (await peek()).tessel.ws?.close());
  await friend.ask('friend.add.friend', { PlayerId: String(userId) });
  await device.page.waitForFunction(async (red) => (await peek()).fm.SystemCtrl.hasRed(red), E_SystemRedType.FriendAdd);
  expect(await told()).toEqual([]);

  await device.page.evaluate(() => {
    const { now } = Date;
    Date.now = () => now() + 26 * 3_600_000;
  });
  const error = () => device.page.evaluate(async () => Math.abs((await peek()).DATE.now - performance.timeOrigin - performance.now()));
  await expect.poll(error, { timeout: 100_000 }).toBeLessThan(3000);
});

test('when a game server cannot be reached, or takes no newcomers, the player enters another one', async () => {
  await begin([{ do: 'noConnect', route: '/game/1', times: 99 }]);
  await typeId();
  for (const server of [4, 2]) {
    await device.tap('UI_LoginPage/btn_server');
    await device.tap('UI_ServerDlg/list_group/2');
    await device.tap(`UI_ServerDlg/list_server/${server - 1}`);
    await device.tap('UI_LoginPage/btn_enter');
  }
  // On this server the player is new, so the game begins with a battle.
  await device.see('UI_TransitionView');
  expect(await device.page.evaluate(async () => (await peek()).fm.userCtrl.UserData?.ServerId)).toBe(2);
});
