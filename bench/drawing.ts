import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import '../tools/browser.mjs';
import type { Measure } from './measure';

/** Opens a page (relative to `bench/page`) and lets it measure this many frames. */
async function measureOn<T>(path: string, frames: number, ready = 'globalThis.measure'): Promise<T> {
  // With cross-origin isolation the page's clock has its full resolution.
  const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };
  const server = await createServer({ logLevel: 'error', server: { port: 0, hmr: false, watch: null, headers } });
  const args = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'];
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM, args });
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
    // The tenth percentile counts, because other programs slow many frames down.
    return times[Math.floor(times.length / 10)] as number;
  },
};

/** Measures the frames of a main menu page at rest. */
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
/** Includes ten strolling figures. */
export const island = page('island', 2);
