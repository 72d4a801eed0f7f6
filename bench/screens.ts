import type { CDPSession } from 'playwright-core';
import { type Device, Play } from '../tests/browser';
import type { Measure } from './measure';

/** An account that owns much: its lists are full. */
const RICH = 'full-bench';
const BUDGET = 50;
const RUNS = 3;
/** In these a screen opens, and is filled by the server's answer. */
const FRAMES = 12;

/** Screens by package, with a script that brings their data where they need some. */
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

/** Milliseconds that scripts of the page have taken so far. */
async function scriptTime(session: CDPSession): Promise<number> {
  const { metrics } = await session.send('Performance.getMetrics');
  return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? 0);
}

const frames = (device: Device): Promise<void> =>
  device.page.evaluate(async (count) => {
    for (let i = 0; i < count; i++) await new Promise(requestAnimationFrame);
  }, FRAMES);

/** What opening takes beyond the frames of the screen once it lies there. */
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
      // Time that the machine spends on other programs does not count.
      await session.send('Performance.enable', { timeDomain: 'threadTicks' });
      let worst = 0;
      for (const [packageName, views] of Object.entries(screens)) {
        // It stays while its screens come and go.
        await device.page.evaluate(async (name) => {
          const { pkgMgr } = await peek();
          await new Promise((done) => pkgMgr.loadPkg(name, done));
        }, packageName);
        for (const [name, data] of Object.entries(views)) {
          // The first time is the slowest as a rule, and the one that players feel.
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
