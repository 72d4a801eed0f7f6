import { type Device, Play } from '../tests/browser';
import type { Measure } from './measure';

const PAGES = ['shop', 'hero', 'pet', 'base', 'fight'];
const SCREENS = ['UI_LoongView', 'UI_HeroListView', 'UI_UmbrixView', 'UI_FoodView', 'UI_ActPassView', 'UI_RankView'] as const;
/** Stages of different regions. */
const STAGES = [1, 25];
/** Milliseconds for which a screen stays open, and for which a battle lasts. */
const STAY = 1500;
const FIGHT = 10_000;

/** Megabytes of all pictures: on the graphics card with their smaller copies, and decoded in main memory. */
const held = (device: Device): Promise<number> =>
  device.page.evaluate(async () => {
    const { app } = await peek();
    let bytes = 0;
    for (const source of app.renderer?.texture.managedTextures ?? []) {
      if (!source) continue;
      const { pixelWidth, pixelHeight, mipLevelCount, resource } = source;
      const isKeptTwice = resource instanceof ImageBitmap || resource instanceof HTMLCanvasElement;
      bytes += pixelWidth * pixelHeight * 4 * ((mipLevelCount > 1 ? 4 / 3 : 1) + (isKeptTwice ? 1 : 0));
    }
    return bytes / 2 ** 20;
  });

export const pictures: Measure = {
  name: 'pictures in memory, at most, during screens and battles',
  unit: 'MB',
  budget: 280,
  async run() {
    const play = await Play.start();
    try {
      const device = await play.device({ width: 375, height: 812 }, 2);
      await device.logIn('full-pictures');
      let most = 0;
      const note = async (place: string): Promise<void> => {
        const now = await held(device);
        console.log(`${place.padEnd(20)}${now.toFixed(0).padStart(5)} MB`);
        most = Math.max(most, now);
      };
      for (const page of PAGES) {
        await device.tap(`UI_MainMenu/btn_${page}`);
        await device.page.waitForTimeout(STAY);
        await note(page);
      }
      for (const screen of SCREENS) {
        await device.page.evaluate(async (name) => void (await peek()).uiMgr.show(name), screen);
        await device.see(screen);
        await device.page.waitForTimeout(STAY);
        await note(screen);
        await device.page.evaluate(async (name) => {
          const { find, uiMgr } = await peek();
          uiMgr.close(find(name) as never);
        }, screen);
      }
      for (const stage of STAGES) {
        await device.page.evaluate(async (number) => (await peek()).fm.debugCtrl.enterMission(number), stage);
        await device.enterBattle();
        await device.page.waitForTimeout(FIGHT);
        await note(`stage ${stage}`);
        await device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.outcome.openFail());
        await device.tap('UI_LevelResultDlg/btn_cancel');
        await device.see('UI_MainPage');
      }
      return most;
    } finally {
      await play.stop();
    }
  },
};
