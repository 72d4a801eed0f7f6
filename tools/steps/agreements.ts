import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { project, publicPath, write } from './step';

const source = 'content/agreements';

/** Writes the agreements that players accept. */
export async function run(): Promise<void> {
  for (const file of await readdir(join(project, source))) {
    await write(publicPath(`bundle/other/${file}`), await readFile(join(project, source, file)));
  }
}
