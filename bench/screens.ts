import type { CDPSession } from 'playwright-core';
import { type Device, Play } from '../tests/browser';
import type { Measure } from './measure';

/** Test account that owns much, so that its lists are full. */
const RICH = 'full-bench';
const BUDGET = 50;
const RUNS = 3;
/** Frames in which a screen opens and the server's answer fills it. */
const FRAMES = 12;

/** Screens by package, each with a script that returns its data ('' for none). */
const screens: { readonly [packageName: string]: { readonly [screen: string]: string } } = {
  System: { UI_UserDlg: '', UI_SettingDlg: '', UI_MailDlg: '' },
  Hero: {
    UI_HeroListView: '',
    UI_HeroInfoDlg: '{ hero: fm.heroCtrl.getHeroInfo(fm.heroCtrl.useHeroId) }',
    UI_TalentView2: '',
    UI_TalentTotalDlg: '',
    UI_UmbrixView: '',
  },
  Equip: { UI_EquipPage: '', UI_EquipSmithView: '', UI_EquipDecomposeView: '', UI_EquipSuitAttrDlg: '', UI_GemTotalAttrDlg: '' },
  Pet: { UI_PetPage: '', UI_PetListView: '', UI_CoreTeamChangeDlg: '', UI_PetLibraryDlg: '{ list: [...fm.coreCtrl.coreMap.values()] }' },
};

/** Script time of the page so far in milliseconds. */
async function scriptTime(session: CDPSession): Promise<number> {
  const { metrics } = await session.send('Performance.getMetrics');
  return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? 0);
}

const frames = (device: Device): Promise<void> =>
  device.page.evaluate(async (count) => {
    for (let i = 0; i < count; i++) await new Promise(requestAnimationFrame);
  }, FRAMES);

/** Script time for opening a screen, without the cost of its frames at rest. */
async function open(device: Device, session: CDPSession, name: string, data: string): Promise<number> {
  const before = await scriptTime(session);
  await device.page.evaluate(
    async ({ name, data }) => {
      const { fm, uiMgr } = await peek();
      const show = uiMgr.show as (name: string, data: unknown) => void;
      show.call(uiMgr, name, new Function('fm', `return ${data || 'undefined'}`)(fm));
    },
    { name, data },
  );
  await frames(device);
  const opened = await scriptTime(session);
  await device.see(name);
  const idle = await scriptTime(session);
  await frames(device);
  const after = await scriptTime(session);
  await device.page.evaluate(async (screen) => {
    const { find, uiMgr } = await peek();
    uiMgr.close(find(screen) as never);
  }, name);
  await device.gone(name);
  return opened - before - (after - idle);
}

export const openingScreens: Measure = {
  name: 'the slowest screen of heroes, equipment and pets',
  unit: 'ms',
  budget: BUDGET,
  async run() {
    const play = await Play.start();
    try {
      const earlier = await play.server.join(RICH);
      await earlier.ask('main.change.guid', { NewGuid: -1 });
      await earlier.leave();
      const device = await play.device();
      await device.open();
      await device.tap('UI_PrivateDlg/btn_agree');
      await device.logIn(RICH);
      const session = await device.page.context().newCDPSession(device.page);
      // Counts thread time, so that other programs do not matter.
      await session.send('Performance.enable', { timeDomain: 'threadTicks' });
      let worst = 0;
      for (const [packageName, views] of Object.entries(screens)) {
        // Keeps the package loaded while its screens open and close.
        await device.page.evaluate(async (name) => {
          const { pkgMgr } = await peek();
          await new Promise((done) => pkgMgr.loadPkg(name, done));
        }, packageName);
        for (const [name, data] of Object.entries(views)) {
          // The slowest run counts. It is usually the first one, which players notice.
          let slowest = 0;
          for (let i = 0; i < RUNS; i++) slowest = Math.max(slowest, await open(device, session, name, data));
          console.log(`${name.padEnd(30)}${slowest.toFixed(1).padStart(6)} ms of ${BUDGET}`);
          worst = Math.max(worst, slowest);
        }
      }
      return worst;
    } finally {
      await play.stop();
    }
  },
};
