import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { PackageData } from '../../../src/uikit/format';
import { GAP, NARROW, packPictures } from '../../pictures/atlas';
import type { Picture } from '../../pictures/picture';
import { project, publicPath, write } from '../step';

type Sheets = Pick<PackageData, 'pages' | 'pictures' | 'later'>;

/** Writes the pages of a package, unless they are unchanged. Late pictures are on separate pages at the end. */
export async function writePages(
  packageName: string,
  pictures: readonly Picture[],
  isLate: (picture: Picture) => boolean,
): Promise<Sheets> {
  if (!pictures.length) return { pages: [], pictures: {} };
  const first = pictures.filter((picture) => !isLate(picture));
  const late = pictures.filter(isLate);
  const key = createHash('sha1')
    .update(JSON.stringify([GAP, NARROW, first, late]))
    .digest('hex');
  const notes = join(project, `build/cache/packages/${packageName}.json`);
  const page = (name: string): string => publicPath(`zh_cn/ui/${name}`);
  if (existsSync(notes)) {
    const last = JSON.parse(await readFile(notes, 'utf8')) as { key: string; sheets: Sheets };
    if (last.key === key && last.sheets.pages.every((name) => existsSync(page(name)))) return last.sheets;
  }
  const [atlas, lateAtlas] = await Promise.all([packPictures(first), packPictures(late)]);
  const start = atlas.pages.length;
  const files = [...atlas.pages, ...lateAtlas.pages];
  const pages = files.map((_, i) => `${packageName}_${i}.png`);
  await Promise.all(files.map((file, i) => write(page(pages[i] as string), file)));
  const sheets: Sheets = { pages, pictures: atlas.pictures };
  for (const [name, place] of Object.entries(lateAtlas.pictures)) sheets.pictures[name] = { ...place, page: start + place.page };
  if (late.length) sheets.later = Object.fromEntries(lateAtlas.sizes.map((size, i) => [start + i, size]));
  await write(notes, JSON.stringify({ key, sheets }));
  return sheets;
}
