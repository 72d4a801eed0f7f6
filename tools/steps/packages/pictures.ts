import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { PackageData } from '../../../src/uikit/format';
import { GAP, packPictures } from '../../pictures/atlas';
import type { Picture } from '../../pictures/picture';
import { project, publicPath, write } from '../step';

type Sheets = Pick<PackageData, 'pages' | 'pictures' | 'later'>;

/** Writes the pages of a package, unless they stand there already. */
export async function writePages(packageName: string, pictures: readonly Picture[]): Promise<Sheets> {
  if (!pictures.length) return { pages: [], pictures: {} };
  const key = createHash('sha1')
    .update(JSON.stringify([GAP, pictures]))
    .digest('hex');
  const notes = join(project, `build/cache/packages/${packageName}.json`);
  const page = (name: string): string => publicPath(`zh_cn/ui/${name}`);
  if (existsSync(notes)) {
    const last = JSON.parse(await readFile(notes, 'utf8')) as { key: string; sheets: Sheets };
    if (last.key === key && last.sheets.pages.every((name) => existsSync(page(name)))) return last.sheets;
  }
  const atlas = await packPictures(pictures);
  const pages = atlas.pages.map((_, i) => `${packageName}_${i}.png`);
  await Promise.all(atlas.pages.map((file, i) => write(page(pages[i] as string), file)));
  const sheets = { pages, pictures: atlas.pictures, ...(Object.keys(atlas.later).length && { later: atlas.later }) };
  await write(notes, JSON.stringify({ key, sheets }));
  return sheets;
}
