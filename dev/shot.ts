// Takes a picture of a page of the development server, a second after it is ready, and prints its errors and warnings:
// npx tsx dev/shot.ts 'battle.html?stage=1&seed=7&after=20' [file] [seconds] [size]
import { mkdir } from 'node:fs/promises';
import { dirname } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import '../tools/browser.mjs';
import '../tools/content';

const [page = 'battle.html', file = 'build/shots/page.png', seconds = '1', size = '375x812'] = process.argv.slice(2);
const [width = 375, height = 812] = size.split('x').map(Number);

// Without watching or reloading, and on any free port, because another server may be running.
const server = await createServer({ logLevel: 'error', server: { port: 0, strictPort: false, hmr: false, watch: null } });
await server.listen();
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM,
  args: ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
});
try {
  const tab = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: 2 });
  tab.on('pageerror', (error) => console.error(String(error.stack ?? error)));
  tab.on('console', (message) => {
    if (message.type() === 'error' || message.type() === 'warning') console.error(message.text());
  });
  await tab.goto(new URL(`/dev/${page}`, server.resolvedUrls?.local[0]).href, { waitUntil: 'networkidle', timeout: 0 });
  await tab.waitForSelector('body[data-ready]', { timeout: 600_000 });
  await wait(Number(seconds) * 1000);
  await mkdir(dirname(file), { recursive: true });
  await tab.screenshot({ path: file });
  console.log(file);
} finally {
  await browser.close();
  await server.close();
}
