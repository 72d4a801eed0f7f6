import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { PictureData } from '../../src/uikit/format';
import type { Picture } from './picture';
import { encode } from './png';
import { type Bitmap, renderBitmaps } from './render';

export interface Atlas {
  /** PNG files. */
  pages: Uint8Array[];
  /** Places on the pages and slices, in pixels. */
  pictures: Record<string, PictureData>;
}

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
  picture: Picture;
  bitmap: Bitmap;
}

/** Draws pictures and packs them onto as few pages as they need. The same pictures always give the same pages. */
export async function packPictures(pictures: readonly Picture[], options: { maxSize?: number } = {}): Promise<Atlas> {
  const size = options.maxSize ?? 2048;
  const bitmaps = await renderBitmaps(pictures);
  const packer = new MaxRectsPacker<Box>(size, size, 2, { smart: true, pot: false, square: false, allowRotation: false, border: 1 });
  const boxes = pictures.map((picture, i): Box => {
    const bitmap = bitmaps[i] as Bitmap;
    if (Math.max(bitmap.width, bitmap.height) > size - 2) throw new Error(`picture ${picture.name} does not fit on a page of ${size}`);
    return { width: bitmap.width, height: bitmap.height, x: 0, y: 0, picture, bitmap };
  });
  packer.addArray(boxes);

  const atlas: Atlas = { pages: [], pictures: {} };
  for (const [page, bin] of packer.bins.entries()) {
    const sheet: Bitmap = { width: bin.width, height: bin.height, pixels: new Uint8Array(bin.width * bin.height * 4) };
    for (const { x, y, width, height, picture, bitmap } of bin.rects) {
      if (atlas.pictures[picture.name]) throw new Error(`two pictures are named ${picture.name}`);
      place(bitmap, sheet, x, y);
      const { scale, tile } = picture;
      const slice = picture.slice?.map((border) => border * (scale ?? 1)) as PictureData['slice'];
      atlas.pictures[picture.name] = { page, x, y, width, height, ...(scale && { scale }), ...(slice && { slice }), ...(tile && { tile }) };
    }
    atlas.pages.push(await encode(sheet.pixels, sheet.width, sheet.height, true));
  }
  return atlas;
}

/** Copies a picture and repeats its edge once all around, so that a stretched or turned picture has no seam. */
function place(from: Bitmap, to: Bitmap, left: number, top: number): void {
  const line = from.width * 4;
  for (let row = -1; row <= from.height; row++) {
    const source = Math.min(Math.max(row, 0), from.height - 1) * line;
    const target = ((top + row) * to.width + left) * 4;
    to.pixels.set(from.pixels.subarray(source, source + line), target);
    to.pixels.set(from.pixels.subarray(source, source + 4), target - 4);
    to.pixels.set(from.pixels.subarray(source + line - 4, source + line), target + line);
  }
}
