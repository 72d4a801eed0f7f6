import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { project, write } from '../steps/step';
import { type Drawing, draw } from './draw';
import type { Picture } from './picture';

/** Bump it when a change of the renderer changes the pictures. */
const version = 1;
const cachePath = (key: string): string => join(project, 'build/cache/pictures', key);

/** PNG files, in the order of the pictures. What was drawn before comes from the cache. */
export const renderPictures = (pictures: readonly Picture[]): Promise<Uint8Array[]> => drawAll(pictures, 'png');

/** Pixels: RGBA, row by row, not premultiplied. */
export interface Bitmap {
  width: number;
  height: number;
  pixels: Uint8Array;
}

export async function renderBitmaps(pictures: readonly Picture[]): Promise<Bitmap[]> {
  const drawn = await drawAll(pictures, 'pixels');
  return drawn.map((pixels, i) => {
    const width = pixelWidth(pictures[i] as Picture);
    return { width, height: pixels.length / 4 / width, pixels };
  });
}

const pixelWidth = (picture: Picture): number => Math.round(picture.width * (picture.scale ?? 1));

async function drawAll(pictures: readonly Picture[], form: Drawing['form']): Promise<Uint8Array[]> {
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
  const drawn = await share(missing.map((m) => m.drawing));
  await Promise.all(
    missing.map(async ({ index, key }, i) => {
      const data = drawn[i] as Uint8Array;
      results[index] = data;
      await write(cachePath(key), data);
    }),
  );
  return results;
}

/** A few are drawn here; for more it pays to start workers. */
async function share(drawings: Drawing[]): Promise<Uint8Array[]> {
  const count = Math.min(availableParallelism(), Math.ceil(drawings.length / 12));
  if (count < 2) return Promise.all(drawings.map(draw));
  const results: Uint8Array[] = [];
  let next = 0;
  const work = () =>
    new Promise<void>((done, fail) => {
      const worker = new Worker(new URL('./worker.mjs', import.meta.url));
      let current = -1;
      const advance = () => {
        current = next++;
        const drawing = drawings[current];
        if (drawing) worker.postMessage(drawing);
        else void worker.terminate().then(() => done());
      };
      worker.on('message', (data: Uint8Array) => {
        results[current] = data;
        advance();
      });
      worker.on('error', fail);
      advance();
    });
  await Promise.all(Array.from({ length: count }, work));
  return results;
}
