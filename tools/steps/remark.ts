import { join } from 'node:path';
import { project, write } from './step';

/** Tells in one line what can be built and will not look right. The list itself lies in a file. */
export async function remark(name: string, what: string, list: readonly string[]): Promise<void> {
  const path = `build/remarks/${name}.txt`;
  await write(join(project, path), `${list.join('\n')}\n`);
  if (list.length) console.log(`content: ${list.length} ${what}, see ${path}`);
}
