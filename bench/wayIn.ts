import { rm } from 'node:fs/promises';
import { buildPage, Play } from '../tests/browser';
import type { Measure } from './measure';

interface Way {
  seconds: number;
  megabytes: number;
}

/** The fastest run counts, because other programs slow some down. */
const RUNS = 3;

/** Measures a new player with an empty cache, from opening the address until the hero runs. */
async function walk(play: Play, openId: string): Promise<Way> {
  const device = await play.device();
  await device.open(`?openId=${openId}`);
  await device.tap('UI_PrivateDlg/btn_agree');
  await device.tap('UI_DebugOpenIdDlg/btn_login');
  const way = await device.page.evaluate(async () => {
    const { fm } = await peek();
    while (!fm.GameCtrl.GameMgr?.game?.heroIn) await new Promise(requestAnimationFrame);
    const files = [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')];
    const bytes = files.reduce((sum, file) => sum + (file as PerformanceResourceTiming).transferSize, 0);
    return { seconds: performance.now() / 1000, megabytes: bytes / 1e6 };
  });
  await device.close();
  return way;
}

async function walks(): Promise<Way> {
  const page = await buildPage({ minify: true });
  const play = await Play.start(page);
  try {
    const ways: Way[] = [];
    for (let i = 0; i < RUNS; i++) ways.push(await walk(play, `stranger${i}`));
    return ways.sort((a, b) => a.seconds - b.seconds)[0] as Way;
  } finally {
    await play.stop();
    await rm(page, { recursive: true });
  }
}

let way: Promise<Way> | undefined;
const once = (): Promise<Way> => {
  way ??= walks();
  return way;
};

export const megabytes: Measure = {
  name: "a stranger's way into his first battle: load",
  unit: 'MB',
  budget: 4,
  run: async () => (await once()).megabytes,
};

export const seconds: Measure = {
  name: "a stranger's way into his first battle: time",
  unit: 's',
  budget: 5,
  run: async () => (await once()).seconds,
};
