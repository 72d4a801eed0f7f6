import { execFile } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, parse } from 'node:path';
import { afterAll, expect, test } from 'vitest';

/** A small project with the real build, whose steps do nothing, except those that a test writes. */
const root = mkdtempSync(join(tmpdir(), 'content-'));
afterAll(() => rmSync(root, { recursive: true, force: true }));

function put(path: string, text: string): void {
  mkdirSync(dirname(join(root, path)), { recursive: true });
  writeFileSync(join(root, path), text);
}

put('package.json', '{ "type": "module" }');
for (const name of readdirSync('tools/steps')) put(`tools/steps/${parse(name).name}.ts`, 'export const run = async () => {};');
for (const path of ['tools/content.ts', 'tools/steps/step.ts', 'tools/steps/agreements.ts']) cpSync(path, join(root, path));

/** Builds the content. Returns the steps that ran, and the message if the build failed. */
const build = (): Promise<{ steps: string[]; failure: string }> =>
  new Promise((done) => {
    execFile(process.execPath, ['--import', 'tsx', join(root, 'tools/content.ts')], (error, output, message) => {
      done({ steps: [...output.matchAll(/content: (\w+)/g)].map(([, name = '']) => name).sort(), failure: error ? message.trim() : '' });
    });
  });

test('only what changed is built again, and what failed', async () => {
  put('content/agreements/rules.txt', 'Be kind.');
  put('content/sounds/songs.ts', "import { tempo } from '../tempo';\nexport const song = { tempo };");
  put('content/tempo.ts', 'export const tempo = 100;');
  put('build/public/zh_cn/sound/song.mp3', 'slow');
  const version = () => JSON.parse(readFileSync(join(root, 'build/public/manifest_3.json'), 'utf8')).zh_cn.sound['song.mp3'];

  expect((await build()).steps).toContain('packages');
  expect(readFileSync(join(root, 'build/public/bundle/other/rules.txt'), 'utf8')).toBe('Be kind.');
  const first = version();
  expect(first).toMatch(/^\w{8}$/);
  expect(await build()).toEqual({ steps: [], failure: '' });

  // The fonts need the letters of all texts, and the bundle a list of its files.
  put('content/agreements/more.txt', 'Share.');
  expect((await build()).steps).toEqual(['agreements', 'bundle', 'fonts']);

  // A step also depends on what its sources import.
  put('content/tempo.ts', 'export const tempo = 120;');
  put('build/public/zh_cn/sound/song.mp3', 'fast');
  expect((await build()).steps).toContain('sounds');
  expect(version()).not.toBe(first);

  put('tools/steps/sounds.ts', "export const run = async () => { throw new Error('nobody plays the flute'); };");
  expect((await build()).failure).toBe('nobody plays the flute');
  expect((await build()).failure).toBe('nobody plays the flute');
  // What it has left fits the old sources no more.
  put('tools/steps/sounds.ts', 'export const run = async () => {};');
  expect(await build()).toEqual({ steps: ['sounds'], failure: '' });

  // Nor does what it leaves when the build is killed.
  put('tools/steps/sounds.ts', 'export const run = () => process.exit(1);');
  await build();
  put('tools/steps/sounds.ts', 'export const run = async () => {};');
  expect((await build()).steps).toContain('sounds');
});
