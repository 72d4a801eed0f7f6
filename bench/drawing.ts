import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import type { Measure } from './measure';

/** Opens a page of the folder beside this file, and has it measure so many frames. */
async function measureOn<T>(path: string, frames: number, ready = 'globalThis.measure'): Promise<T> {
  // Cut off from other pages, this one may read the clock exactly.
  const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };
  const server = await createServer({ logLevel: 'error', server: { port: 0, hmr: false, watch: null, headers } });
  const args = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'];
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM || '/usr/bin/chromium', args });
  try {
    await server.listen();
    const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
    await page.goto(new URL(`/bench/page/${path}`, server.resolvedUrls?.local[0]).href);
    await page.waitForFunction(ready);
    return (await page.evaluate(`measure(${frames})`)) as T;
  } finally {
    await browser.close();
    await server.close();
  }
}

export const frame: Measure = {
  name: '600 moving things, stepped and drawn',
  unit: 'plain loops',
  budget: 2,
  async run() {
    const { engine, plain } = await measureOn<{ engine: number; plain: number }>('', 300);
    return engine / plain;
  },
};

export const drawnBattle: Measure = {
  name: "drawing the same battle's frame in the browser",
  unit: 'ms',
  budget: 4,
  async run() {
    const times = await measureOn<number[]>('battle.html?after=1', 300, 'globalThis.measure && document.body.dataset.ready');
    // What other programs take of the machine's time does not count.
    return times[Math.floor(times.length / 10)] as number;
  },
};

/** A page of the main menu, as it lies there. */
const page = (name: string, budget: number): Measure => ({
  name: `a frame of the page "${name}"`,
  unit: 'ms',
  budget,
  async run() {
    const times = await measureOn<number[]>(`../../dev/common.html?bare=1#${name}`, 300, 'typeof measure === "function"');
    return times[Math.floor(times.length / 10)] as number;
  },
});

export const home = page('home', 1);
/** Ten figures stroll on it. */
export const island = page('island', 2);
