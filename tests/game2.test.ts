import { afterAll, beforeAll, expect, test } from 'vitest';
import type { UIGame2 } from '../src/game2/view/UIGame2';
import { Play } from './browser';

let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

test('the second battle mode opens from the desk, and victory, defeat and exit lead home', async () => {
  await (await play.server.veteran('runner')).leave();
  const device = await play.device();
  const loaded: string[] = [];
  device.page.on('request', (request) => /enterGame2|ui\/Game2|bgImg\/2/.test(request.url()) && loaded.push(request.url()));
  const battle = <T>(look: (view: UIGame2) => T): Promise<T> =>
    device.page.evaluate(`peek().then(({ find }) => (${look})(find('UI_Game2')))`) as Promise<T>;
  const enter = async (): Promise<void> => {
    await device.page.evaluate(async () => (await peek()).fm.debugCtrl.showGM());
    await device.tap('UI_GMDlg/btn_pvp');
    await device.see('UI_Game2');
    await device.gone('UI_TransitionView2');
  };
  await device.logIn('runner');
  expect(loaded).toEqual([]);

  await enter();
  expect(loaded.length).toBeGreaterThan(2);
  const { mouse } = device.page;
  await mouse.move(180, 500);
  await mouse.down();
  await mouse.move(180, 420, { steps: 4 });
  await expect.poll(() => battle(({ battle }) => battle.hero?.y ?? 0)).toBeLessThan(-150);
  await mouse.up();
  const foes = await battle(({ battle }) => battle.roleMap.size);
  await expect.poll(() => battle(({ battle }) => battle.roleMap.size)).toBeLessThan(foes);
  await device.shot('game2');
  await device.tap('UI_Game2/btn_pause');
  const time = await battle(({ battle }) => battle.time);
  await device.shot('game2-pause');
  expect(await battle(({ battle }) => battle.time)).toBe(time);
  await device.tap('UI_Game2/btn_pause');
  await battle(({ battle }) => battle.hero?.getDamage(battle.hero.hp));
  await device.tap('UI_Game2/btn_leave');
  await device.see('UI_MainPage');

  await enter();
  expect(await battle(({ battle }) => battle.hero?.hp)).toBe(100);
  await device.tap('UI_Game2/btn_exit');
  await device.see('UI_MainPage');
  expect(device.errors).toEqual([]);
  await device.close();
});
