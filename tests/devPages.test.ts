import { readdirSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { expect, test } from 'vitest';
import '../tools/browser.mjs';

test('the code of each page of the development server runs in a browser', async () => {
  const server = await createServer({ logLevel: 'error', server: { port: 0, strictPort: false, hmr: false, watch: null } });
  await server.listen();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM, timeout: 0 });
  const errors: string[] = [];
  try {
    for (const file of readdirSync('dev').filter((name) => name.endsWith('.html'))) {
      const page = await browser.newPage();
      page.on('pageerror', (error) => errors.push(`${file}: ${error.message}`));
      await page.goto(new URL(`/dev/${file}`, server.resolvedUrls?.local[0]).href, { timeout: 0 });
      await page.close();
    }
  } finally {
    await browser.close();
    await server.close();
  }
  expect(errors).toEqual([]);
});
