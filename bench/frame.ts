import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import type { Measure } from './measure';

export const frame: Measure = {
  name: '600 moving things, stepped and drawn',
  unit: 'plain loops',
  budget: 2,
  async run() {
    // Cut off from other pages, this one may read the clock exactly.
    const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };
    const server = await createServer({ logLevel: 'error', server: { port: 0, hmr: false, watch: null, headers } });
    const args = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'];
    const browser = await chromium.launch({ executablePath: process.env.CHROMIUM || '/usr/bin/chromium', args });
    try {
      await server.listen();
      const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
      await page.goto(new URL('/bench/page/', server.resolvedUrls?.local[0]).href);
      await page.waitForFunction('globalThis.measure');
      const { engine, plain } = (await page.evaluate('measure(300)')) as { engine: number; plain: number };
      return engine / plain;
    } finally {
      await browser.close();
      await server.close();
    }
  },
};
