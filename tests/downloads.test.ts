import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import type { UIMainView } from '../src/modules/Main/view/UIMainView';
import { type Device, Play } from './browser';

let play: Play;
let device: Device;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());
afterEach(() => device?.close());

/** Lets the device's requests for these files fail or stall, or cuts off the answers, until the returned function is called. */
async function breakFiles(files: RegExp, how: 'fail' | 'stall' | 'cut'): Promise<() => void> {
  let broken = true;
  await device.page.route(files, (route) => {
    if (!broken) return route.continue();
    if (how === 'cut') return route.fulfill({ body: '{', contentType: 'text/javascript' });
    // A stalled request is never answered, not even later: the game has to send a new one.
    return how === 'fail' ? route.abort() : undefined;
  });
  return () => {
    broken = false;
  };
}

const notice = (text: string) => device.page.locator('#trouble', { hasText: text }).waitFor();
const answer = (text: string): Promise<void> => device.page.getByRole('button', { name: text }).click();

test.each([
  ['script part that fails', /assets\/script.*js/, 'fail', '网络连接失败'],
  ['main part that fails', /assets\/index.*js/, 'fail', '网络连接失败'],
  ['main part that is cut off', /assets\/index.*js/, 'cut', '网络连接失败'],
  ['script part that stalls', /assets\/script.*js/, 'stall', '网络较慢'],
] as const)('a %s is reported to the player, and a new start works', async (_, files, how, text) => {
  device = await play.device();
  // Proxies add scripts of their own, which blockers stop. That is not reported.
  await device.page.addInitScript(() => {
    const added = Object.assign(document.createElement('script'), { src: 'http://localhost:1/' });
    addEventListener('DOMContentLoaded', () => document.head.append(added));
  });
  const mend = await breakFiles(files, how);
  await device.open();
  await notice(text);
  await device.shot(`start-${how}`);
  mend();
  await answer('重试');
  await device.tap('UI_PrivateDlg/btn_agree');
});

test('a browser that is too old for the code gets a notice, not one about the network', async () => {
  device = await play.device();
  await device.page.addInitScript('Function = () => { throw new SyntaxError(); }');
  await breakFiles(/assets\/index.*js/, 'fail');
  await device.open();
  await notice('浏览器版本过低');
});

test('who has no WebGL, or a proxy that forbids generated code, is told so, and not to update the browser', async () => {
  device = await play.device();
  await device.page.route(/:\d+\/$/, async (route) => {
    const headers = { 'content-type': 'text/html', 'content-security-policy': "script-src 'self' 'unsafe-inline'" };
    await route.fulfill({ response: await route.fetch(), headers });
  });
  await device.open();
  await notice('安全策略');
  await device.page.unrouteAll();
  await device.page.addInitScript('HTMLCanvasElement.prototype.getContext = () => null');
  await device.open();
  await notice('硬件加速');
});

test('packages that fail at the start and after a battle are requested until they are loaded', async () => {
  await (await play.server.veteran('patient')).leave();
  device = await play.device();
  let mend = await breakFiles(/ui\/Login/, 'fail');
  await device.open('?openId=patient');
  await notice('网络连接失败');
  await device.shot('start-package');
  mend();
  await answer('重试');
  await device.tap('UI_PrivateDlg/btn_agree');
  mend = await breakFiles(/ui\/Menu/, 'stall');
  await device.tap('UI_DebugOpenIdDlg/btn_login');
  await notice('网络连接失败');
  await device.shot('home-package');
  mend();
  await answer('重试');
  await device.see('UI_MainMenu');
  await device.gone('UI_LoginPage');
});

test('a page that is open while the server gets a newer build asks to be loaded again, and begins no battle before', async () => {
  await (await play.server.veteran('stayer')).leave();
  device = await play.device();
  await device.logIn('stayer');
  await device.page.route(/:\d+\/$/, (route) => route.fulfill({ body: '<meta name="build" content="newer">' }));
  await device.page.evaluate(async () => {
    const { find, tessel } = await peek();
    tessel.ws?.close();
    (find('UI_MainPage/MainView') as unknown as UIMainView).tap_btn_play();
  });
  await notice('游戏已更新');
  expect((await play.server.state('stayer')).fight?.answer).toBeDefined();
  await device.shot('new-build');
  await device.page.unrouteAll();
  await answer('重新进入');
  await device.tap('UI_DebugOpenIdDlg/btn_login');
  await device.see('UI_MainPage');
  await device.gone('UI_LoginPage');
});
