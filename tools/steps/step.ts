import { randomUUID } from 'node:crypto';
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { dirname, join, relative, sep } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

export const project = join(import.meta.dirname, '../..');
/** Path of a file that the server delivers: `publicPath('zh_cn/ui/Common.bin')`. */
export const publicPath = (path: string): string => join(project, 'build/public', path);
/** Path of code that the build writes: `autoPath('messages.ts')`. */
export const autoPath = (path: string): string => join(project, 'src/auto', path);

/** Paths of all files below a folder, sorted, with slashes on every system. */
export async function filesBelow(folder: string): Promise<string[]> {
  const entries = (await readdir(folder, { recursive: true, withFileTypes: true })).filter((entry) => entry.isFile());
  return entries.map((entry) => relative(folder, join(entry.parentPath, entry.name)).replaceAll(sep, '/')).sort();
}

/** Removes all other files below a folder of `build/public`: nothing can go on using what was deleted from the content. */
export async function keepOnly(folder: string, files: readonly string[]): Promise<void> {
  const old = (await filesBelow(publicPath(folder))).filter((file) => !files.includes(file));
  await Promise.all(old.map((file) => rm(publicPath(`${folder}/${file}`), { force: true })));
}

/** Writes a file only if it has changed, so that the development server does not reload without need. */
export async function write(path: string, data: string | Uint8Array): Promise<void> {
  const old = await readFile(path).catch(() => undefined);
  if (old?.equals(typeof data === 'string' ? Buffer.from(data) : data)) return;
  // Nobody reads half a file, even if the build is killed or the disk is full: the next build trusts what it finds.
  const unfinished = join(project, 'build/unfinished', randomUUID());
  await Promise.all([dirname(path), dirname(unfinished)].map((folder) => mkdir(folder, { recursive: true })));
  await writeFile(unfinished, data);
  await replace(path, unfinished);
}

/** On Windows a file cannot be replaced while it is read, for instance by another step, a server or a virus scanner. */
async function replace(path: string, by: string): Promise<void> {
  for (let pause = 1; ; pause *= 2) {
    try {
      return await rename(by, path);
    } catch (error) {
      if (process.platform !== 'win32' || pause > 5000) throw error;
      await wait(pause);
    }
  }
}
