// Takes the pictures at the top of README.md and saves them as dev/readme.webp: npx tsx dev/readme.ts
import { execFileSync } from 'node:child_process';
import sharp from 'sharp';
import { Play } from '../tests/browser';

const PHONE = { width: 375, height: 812 };
const WIDTH = 300;
const HEIGHT = Math.round((WIDTH * PHONE.height) / PHONE.width);

/** Battles: the query of the battle page, and the seconds to wait before the picture is taken. */
const battles = [
  ['stage=14&seed=5&after=38', 2],
  // The battle begins with a choice of cards.
  ['stage=14&seed=3', 20],
  ['stage=27&seed=2&after=200&boss', 6],
] as const;
/** Tabs of the main menu. */
const tabs = ['btn_fight', 'btn_base'];

const size = `${PHONE.width}x${PHONE.height}`;
const fileOf = (name: string | number): string => `build/shots/readme-${name}.png`;
for (const [i, [query, seconds]] of battles.entries())
  execFileSync(process.execPath, ['--import', 'tsx', 'dev/shot.ts', `battle.html?${query}`, fileOf(i), String(seconds), size]);

const play = await Play.start();
try {
  const device = await play.device(PHONE, 2);
  await device.logIn('full-readme');
  for (const tab of tabs) {
    await device.tap(`UI_MainMenu/${tab}`);
    await device.page.waitForTimeout(5000);
    await device.shot(`readme-${tab}`);
  }
} finally {
  await play.stop();
}

const files = [...battles.keys(), ...tabs].map(fileOf);
const parts = await Promise.all(files.map((file) => sharp(file).resize(WIDTH, HEIGHT).toBuffer()));
await sharp({ create: { width: WIDTH * parts.length, height: HEIGHT, channels: 3, background: 'white' } })
  .composite(parts.map((input, i) => ({ input, left: i * WIDTH, top: 0 })))
  .webp({ quality: 78 })
  .toFile('dev/readme.webp');
