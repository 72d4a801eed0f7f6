import { cpSync, existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll } from 'vitest';

/** A copy of the content and its build, in which a test can change the content, and look at what the build writes. */
export function copyProject() {
  const root = mkdtempSync(join(tmpdir(), 'content-'));
  afterAll(() => rmSync(root, { recursive: true, force: true }));
  for (const name of ['tools', 'content', 'package.json']) cpSync(name, join(root, name), { recursive: true });
  mkdirSync(join(root, 'src'));
  // The build writes into `auto`.
  const shared = readdirSync('src', { withFileTypes: true }).filter((entry) => entry.isDirectory() && entry.name !== 'auto');
  for (const name of ['node_modules', ...shared.map((entry) => `src/${entry.name}`)])
    symlinkSync(join(process.cwd(), name), join(root, name), 'junction');
  const pathOf = (path: string): string => join(root, path);
  return {
    pathOf,
    read: (path: string): string => (existsSync(pathOf(path)) ? readFileSync(pathOf(path), 'utf8') : ''),
    remove: (path: string): void => rmSync(pathOf(path), { recursive: true }),
    put(path: string, text: string): void {
      mkdirSync(dirname(pathOf(path)), { recursive: true });
      writeFileSync(pathOf(path), text);
    },
  };
}
