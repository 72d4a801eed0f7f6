import { spawn } from 'node:child_process';
import { chmodSync, cpSync, existsSync, mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, dirname, join } from 'node:path';
import { afterAll, expect, test } from 'vitest';

/** A project whose programs only tell that they run. */
const root = mkdtempSync(join(tmpdir(), 'run-'));
afterAll(() => rmSync(root, { recursive: true, force: true }));

function put(path: string, text: string): void {
  mkdirSync(dirname(join(root, path)), { recursive: true });
  writeFileSync(join(root, path), text);
}

for (const name of ['run.mjs', 'browser.mjs']) cpSync(`tools/${name}`, join(root, 'tools', name));
put('package.json', '{ "type": "module" }');
put('package-lock.json', '1');
put('tools/content.ts', "console.log('content');");
put(
  'server/main.ts',
  `process.on('SIGTERM', () => { console.log('closed'); process.exit(); });
  setInterval(() => {}, 1000);
  console.log('server', ...process.argv.slice(2));`,
);
put('node_modules/vite/bin/vite.js', "console.log('vite', process.argv[2]);");
symlinkSync(join(process.cwd(), 'node_modules/tsx'), join(root, 'node_modules/tsx'), 'junction');
const npm = (script: string) => {
  put('bin/npm', `#!/bin/sh\n${script}`);
  chmodSync(join(root, 'bin/npm'), 0o755);
};

/** Runs a command to its end. Returns what its programs printed, and its exit code. The server is ended as soon as it runs. */
const run = (...args: string[]): Promise<(string | number | null)[]> =>
  new Promise((done) => {
    const env = { ...process.env, PATH: `${join(root, 'bin')}${delimiter}${process.env.PATH}`, npm_lifecycle_event: undefined };
    const child = spawn(process.execPath, [join(root, 'tools/run.mjs'), ...args], { env, stdio: ['ignore', 'pipe', 'ignore'] });
    let output = '';
    child.stdout.on('data', (text) => {
      output += text;
      if (String(text).includes('server')) child.kill();
    });
    child.on('close', (code) => done([...output.trim().split('\n'), code]));
  });

// On Windows npm is another kind of file, and signals do not exist.
test.skipIf(process.platform === 'win32')('the commands install what is missing, and stop at the first failure', async () => {
  // With NODE_ENV npm would leave out packages.
  npm('echo "npm $1$NODE_ENV"');
  expect(await run('build')).toEqual(['npm ci', 'content', 'vite build', 0]);
  expect(await run('start', '--test')).toEqual(['content', 'vite build', 'server --test', 'closed', 0]);

  put('server/main.ts', 'process.exit(5);');
  expect(await run('start')).toEqual(['content', 'vite build', 5]);

  // Without a network, the packages of the earlier version stay.
  put('package-lock.json', '2');
  npm('rm -rf node_modules; exit 7');
  expect(await run('build')).toEqual(['', 7]);
  expect(existsSync(join(root, 'node_modules/vite'))).toBe(true);

  put('package-lock.json', '1');
  put('tools/content.ts', 'process.exit(3);');
  expect(await run('start')).toEqual(['', 3]);
});
