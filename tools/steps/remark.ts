import { join } from 'node:path';
import { project, write } from './step';

/** Writes a list of things that will not look right to a file, and prints their number. */
export async function remark(name: string, what: string, list: readonly string[]): Promise<void> {
  const path = `build/remarks/${name}.txt`;
  await write(join(project, path), `${list.join('\n')}\n`);
  if (list.length) console.log(`content: ${list.length} ${what}, see ${path}`);
}
