import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { project, write } from '../steps/step';
import type { Drawing } from './draw';
import type { Picture } from './picture';
import { drawAll } from './pool';

/** Part of the cache key. Increase it when a change of the renderer changes the pictures. */
const version = 1;
const cachePath = (key: string): string => join(project, 'build/cache/pictures', key);

/** PNG files in the order of the pictures. Unchanged ones come from the cache. */
export const renderPictures = (pictures: readonly Picture[]): Promise<Uint8Array[]> => drawn(pictures, 'png');

/** Pixels: RGBA, row by row, not premultiplied. */
export interface Bitmap {
  width: number;
  height: number;
  pixels: Uint8Array;
}

export async function renderBitmaps(pictures: readonly Picture[]): Promise<Bitmap[]> {
  const all = await drawn(pictures, 'pixels');
  return all.map((pixels, i) => {
    const width = pixelWidth(pictures[i] as Picture);
    return { width, height: pixels.length / 4 / width, pixels };
  });
}

const pixelWidth = (picture: Picture): number => Math.round(picture.width * (picture.scale ?? 1));

async function drawn(pictures: readonly Picture[], form: Drawing['form']): Promise<Uint8Array[]> {
  const results = new Array<Uint8Array>(pictures.length);
  const missing: { index: number; key: string; drawing: Drawing }[] = [];
  await Promise.all(
    pictures.map(async (picture, index) => {
      const drawing = { name: picture.name, svg: picture.svg, width: pixelWidth(picture), form };
      const key = createHash('sha1').update(`${version} ${form} ${drawing.width} ${drawing.svg}`).digest('hex');
      const cached = await readFile(cachePath(key)).catch(() => undefined);
      if (cached) results[index] = cached;
      else missing.push({ index, key, drawing });
    }),
  );
  const fresh = await drawAll(missing.map((m) => m.drawing));
  await Promise.all(
    missing.map(async ({ index, key }, i) => {
      const data = fresh[i] as Uint8Array;
      results[index] = data;
      await write(cachePath(key), data);
    }),
  );
  return results;
}
