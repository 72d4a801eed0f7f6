import { join } from 'node:path';
import { filesBelow, publicPath, write } from './step';

const root = publicPath('bundle');

/** Writes a list of the files in the game's bundle, because a page cannot list a folder. */
export async function run(): Promise<void> {
  const files = await filesBelow(root);
  await write(join(root, 'index.json'), JSON.stringify(files.filter((file) => file !== 'index.json')));
}
