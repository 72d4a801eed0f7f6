import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { PictureData } from '../../src/uikit/format';
import type { Picture } from './picture';
import { encode } from './png';
import { type Bitmap, renderBitmaps } from './render';

export interface Atlas {
  /** PNG files. */
  pages: Uint8Array[];
  /** Width and height of each page. */
  sizes: [number, number][];
  /** Position of each picture on the pages, and its slices, in pixels. */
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

/** Pixels between pictures. Enough to keep them apart when they are drawn at a third of their size. */
export const GAP = 6;
/** Pictures that are narrower than this, in pixels, are colour gradients, which screens stretch. */
export const NARROW = 32;

/** Draws pictures and packs them onto as few pages as they need. The same pictures always give the same pages. */
export async function packPictures(pictures: readonly Picture[], options: { maxSize?: number; flat?: boolean } = {}): Promise<Atlas> {
  const size = options.maxSize ?? 2048;
  const bitmaps = await renderBitmaps(pictures);
  const atlas: Atlas = { pages: [], sizes: [], pictures: {} };
  const sheets = new Map<string, Box[]>();
  for (const [i, picture] of pictures.entries()) {
    const bitmap = bitmaps[i] as Bitmap;
    const { width, height } = bitmap;
    if (Math.max(width, height) > size - 2) throw new Error(`picture ${picture.name} does not fit on a page of ${size}`);
    if (picture.name in atlas.pictures) throw new Error(`two pictures are named ${picture.name}`);
    atlas.pictures[picture.name] = dataOf(picture, { page: atlas.pages.length, x: 0, y: 0, width, height });
    // A large background gets a page of its own, where 256 colours are enough.
    if (!picture.slice && !picture.tile && width * height > 800_000) {
      atlas.sizes.push([width, height]);
      atlas.pages.push(await encode(bitmap.pixels, width, height));
    } else {
      // Pictures that may be stretched need pages with all colours.
      const exact = !options.flat && (picture.slice || picture.tile || Math.min(width, height) < NARROW);
      const sheet = `${exact ? 'exact' : 'flat'} ${picture.sheet ?? ''}`;
      const boxes = sheets.get(sheet) ?? [];
      sheets.set(sheet, boxes);
      boxes.push({ x: 0, y: 0, width, height, picture, bitmap });
    }
  }

  for (const [name, boxes] of sheets) {
    const packer = new MaxRectsPacker<Box>(size, size, GAP, { smart: true, pot: false, square: false, allowRotation: false, border: 1 });
    packer.addArray(boxes);
    for (const bin of packer.bins) {
      const sheet: Bitmap = { width: bin.width, height: bin.height, pixels: new Uint8Array(bin.width * bin.height * 4) };
      for (const { x, y, width, height, picture, bitmap } of bin.rects) {
        place(bitmap, sheet, x, y);
        atlas.pictures[picture.name] = dataOf(picture, { page: atlas.pages.length, x, y, width, height });
      }
      atlas.sizes.push([sheet.width, sheet.height]);
      atlas.pages.push(await encode(sheet.pixels, sheet.width, sheet.height, name.startsWith('exact')));
    }
  }
  return atlas;
}

function dataOf({ scale, slice, tile }: Picture, place: PictureData): PictureData {
  const borders = slice?.map((border) => border * (scale ?? 1)) as PictureData['slice'];
  return { ...place, ...(scale && { scale }), ...(borders && { slice: borders }), ...(tile && { tile }) };
}

/** Copies a picture and repeats its outer pixels once all around, so that it shows no seams when stretched or rotated. */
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
