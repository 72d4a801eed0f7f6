import { createHash } from 'node:crypto';
import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';
import type { PictureData } from '../../src/uikit/format';
import { project, publicPath, write } from '../steps/step';
import { packPictures } from './atlas';
import type { Picture } from './picture';
import { renderBitmaps } from './render';

/** Pictures that share one PNG file. */
export interface Sheet {
  /** Path of the PNG file below `build/public`. */
  path: string;
  pictures: readonly Picture[];
}

type Places = Record<string, PictureData>;

/** Writes sheets that are missing or have changed. Returns the positions of the pictures for each sheet. */
export async function writeSheets(sheets: readonly Sheet[]): Promise<Places[]> {
  const known = await Promise.all(sheets.map(lastPlaces));
  // Draws the pictures of all sheets at once, so that the worker threads start only once.
  await renderBitmaps(sheets.filter((_, i) => !known[i]).flatMap((sheet) => sheet.pictures));
  return Promise.all(sheets.map((sheet, i) => known[i] ?? writeSheet(sheet)));
}

const notes = (sheet: Sheet): string => join(project, 'build/cache/sheets', `${sheet.path}.json`);
const keyOf = (sheet: Sheet): string => createHash('sha1').update(JSON.stringify(sheet.pictures)).digest('hex');

async function lastPlaces(sheet: Sheet): Promise<Places | null> {
  if (!existsSync(notes(sheet)) || !existsSync(publicPath(sheet.path))) return null;
  const last = JSON.parse(await readFile(notes(sheet), 'utf8')) as { key: string; places: Places };
  return last.key === keyOf(sheet) ? last.places : null;
}

async function writeSheet(sheet: Sheet): Promise<Places> {
  const { pages, pictures } = await packPictures(sheet.pictures, { flat: true });
  const [page] = pages;
  if (!page || pages.length > 1) throw new Error(`${sheet.path}: the pictures need ${pages.length} pages, but there is only one`);
  // Files with "pma_" in their path must have premultiplied colours.
  await write(publicPath(sheet.path), sheet.path.includes('pma_') ? await premultiplied(page) : page);
  await write(notes(sheet), JSON.stringify({ key: keyOf(sheet), places: pictures }));
  return pictures;
}

async function premultiplied(page: Uint8Array): Promise<Uint8Array> {
  const { data, info } = await sharp(page).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  for (let i = 0; i < data.length; i += 4)
    for (let c = i; c < i + 3; c++) data[c] = Math.round(((data[c] as number) * (data[i + 3] as number)) / 255);
  return sharp(data, { raw: { width: info.width, height: info.height, channels: 4 } })
    .png({ compressionLevel: 9 })
    .toBuffer();
}
