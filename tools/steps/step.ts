import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';

export const project = join(import.meta.dirname, '../..');
/** Path of a file that the server delivers: `publicPath('zh_cn/ui/Common.bin')`. */
export const publicPath = (path: string): string => join(project, 'build/public', path);
/** Path of code that the build writes: `autoPath('messages.ts')`. */
export const autoPath = (path: string): string => join(project, 'src/auto', path);

/** Writes a file only if it has changed, so that the development server does not reload without need. */
export async function write(path: string, data: string | Uint8Array): Promise<void> {
  const old = await readFile(path).catch(() => undefined);
  if (old?.equals(typeof data === 'string' ? Buffer.from(data) : data)) return;
  await mkdir(dirname(path), { recursive: true });
  await writeFile(path, data);
}
