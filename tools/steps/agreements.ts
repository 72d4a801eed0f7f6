import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { keepOnly, project, publicPath, write } from './step';

const source = 'content/agreements';

/** Writes the agreements that players accept. */
export async function run(): Promise<void> {
  const files = await readdir(join(project, source));
  for (const file of files) await write(publicPath(`bundle/other/${file}`), await readFile(join(project, source, file)));
  await keepOnly('bundle/other', files);
}
