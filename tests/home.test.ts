import { afterAll, beforeAll, expect, test } from 'vitest';
import { Play } from './browser';

const openId = 'returning';
const HOME = 'UI_MainPage/MainView';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

test('the home page of a returning player: stage, chests, patrol, task and tabs', async () => {
  const earlier = await play.server.veteran(openId);
  await earlier.ask('battle.level.start', { StageId: 2 });
  await earlier.ask('battle.level.result', { StageId: 2, Result: 1, Progress: 100, MaxProgress: 100, Blood: 6000, MonsterKill: 40 });
  await earlier.ask('main.change.guid', { NewGuid: -1 });
  await earlier.leave();
  // Three hours later the patrol has rewards.
  await play.server.command({ clock: 3 * 3600 });

  const device = await play.device();
  await device.logIn(openId);
  const messages = await device.listen();

  await device.see(`${HOME}/lbl_name`, ({ text }) => text === '第3关 · 迷雾森林');
  await device.tap(`${HOME}/btn_right`);
  await device.see(`${HOME}/lbl_name`, ({ text }) => text.startsWith('第4关'));
  await device.tap(`${HOME}/btn_play`);
  expect(await messages()).toEqual(['通过第3关解锁']);

  const chests = [0, 1, 2].map((i) => `${HOME}/btn_chest_${i}`);
  const states = (): Promise<number[]> => Promise.all(chests.map(async (chest) => (await device.see(chest)).pages.ctrl_state ?? -1));
  await device.tap(`${HOME}/btn_left`);
  await device.tap(`${HOME}/btn_left`);
  await device.see(`${HOME}/lbl_name`, ({ text }) => text.startsWith('第2关'));
  expect(await states()).toEqual([1, 1, 0]);
  await device.tap(`${HOME}/btn_chest_2`);
  await device.see('UI_StageBoxDetailDlg/list_reward', ({ items }) => items === 2);
  await device.tap('UI_StageBoxDetailDlg/btn_close');
  await device.tap(`${HOME}/btn_chest_0`);
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see(`${HOME}/btn_chest_0`, ({ pages }) => pages.ctrl_state === 2);
  expect(await states()).toEqual([2, 2, 0]);

  await device.tap(`${HOME}/btn_patrol`);
  await device.see('UI_PatrolDlg', ({ pages }) => pages.ctrl_empty === 0);
  await device.tap('UI_PatrolDlg/btn_get');
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_PatrolDlg', ({ pages }) => pages.ctrl_empty === 1);
  await device.tap('UI_PatrolDlg/btnClose');
  // The experience from the patrol raises the player's level.
  await device.see('UI_AccountUpDlg/list_reward', ({ items }) => items === 3);
  // While it opens, the dialog ignores taps.
  const dialog = await device.see('UI_AccountUpDlg/btn_close', ({ coveredBy }) => coveredBy === 'UI_AccountUpDlg');
  await device.page.mouse.click(dialog.x, 0.9 * dialog.height);
  await device.gone('UI_AccountUpDlg');

  const { text } = await device.see(`${HOME}/task/lbl_desc`);
  await device.tap(`${HOME}/task`);
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see(`${HOME}/task/lbl_desc`, (label) => label.text !== text);

  await device.tap('UI_MainMenu/btn_pet');
  await device.see('UI_MainMenu', ({ pages }) => pages.ctrl_page === 0);
  expect((await messages()).at(-1)).toBe('通过4关解锁');
  expect(await device.views()).toContain('UI_MainPage');

  await device.logIn(openId);
  await device.tap(`${HOME}/btn_left`);
  await device.see(`${HOME}/btn_chest_0`, ({ pages }) => pages.ctrl_state === 2);
  expect(await states()).toEqual([2, 2, 0]);
  expect(device.errors).toEqual([]);
});

test('after the browser has taken the graphics context away, the page looks as before', async () => {
  const device = await play.device();
  await device.logIn('full-picture');
  /** The right end of the gold bar, where nothing moves, at moments of three seconds: other parts of the page shine at times. */
  const looks = (): Promise<string[]> =>
    device.page.evaluate(async () => {
      const { draw } = await peek();
      const pen = document.createElement('canvas').getContext('2d') as CanvasRenderingContext2D;
      const seen = new Set<string>();
      for (let i = 0; i < 12; i++) {
        draw();
        pen.drawImage(document.querySelector('canvas') as HTMLCanvasElement, 0, 0);
        seen.add(pen.getImageData(230, 20, 25, 15).data.join());
        await new Promise((done) => setTimeout(done, 250));
      }
      return [...seen];
    });
  let before = await looks();
  // The page may still be opening.
  while (before.length > 1) before = await looks();
  await device.page.evaluate(async () => {
    const canvas = document.querySelector('canvas') as HTMLCanvasElement;
    const context = canvas.getContext('webgl2')?.getExtension('WEBGL_lose_context');
    const returned = new Promise((done) => canvas.addEventListener('webglcontextrestored', done));
    context?.loseContext();
    setTimeout(() => context?.restoreContext(), 100);
    await returned;
  });
  expect(await looks()).toEqual(before);
});
