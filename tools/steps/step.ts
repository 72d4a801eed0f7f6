import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';

export const project = join(import.meta.dirname, '../..');
/** What the server hands out: `publicPath('zh_cn/ui/Common.bin')`. */
export const publicPath = (path: string): string => join(project, 'build/public', path);
/** Code that the build writes: `autoPath('messages.ts')`. */
export const autoPath = (path: string): string => join(project, 'src/auto', path);

/** What is the same as before stays untouched, so that the development server reloads no more than it must. */
export async function write(path: string, data: string | Uint8Array): Promise<void> {
  const old = await readFile(path).catch(() => undefined);
  if (old?.equals(typeof data === 'string' ? Buffer.from(data) : data)) return;
  await mkdir(dirname(path), { recursive: true });
  await writeFile(path, data);
}
