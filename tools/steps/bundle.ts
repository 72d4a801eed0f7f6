import { readdir } from 'node:fs/promises';
import { join, relative } from 'node:path';
import { publicPath, write } from './step';

const root = publicPath('bundle');

/** Writes a list of the files in the game's bundle, because a page cannot list a folder. */
export async function run(): Promise<void> {
  const entries = await readdir(root, { recursive: true, withFileTypes: true });
  const files = entries.filter((entry) => entry.isFile()).map((entry) => relative(root, join(entry.parentPath, entry.name)));
  await write(join(root, 'index.json'), JSON.stringify(files.filter((file) => file !== 'index.json').sort()));
}
