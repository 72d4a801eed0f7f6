import sharp from 'sharp';
import { expect, test } from 'vitest';
import { packPictures } from './atlas';
import type { Picture } from './picture';

const square = (name: string, width: number, height: number, colour: string, extras: Partial<Picture> = {}): Picture => ({
  name,
  width,
  height,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><path d="M0 0H${width}V${height}H0Z" fill="${colour}"/></svg>`,
  ...extras,
});

test('every picture is at its place in the atlas, with its edge repeated around it', async () => {
  const pictures = [
    square('red', 20, 12, '#FF0000'),
    square('green', 9, 30, '#00FF00', { scale: 2, slice: [3, 4, 3, 4] }),
    square('blue', 40, 40, '#0000FF', { tile: true }),
  ];
  const atlas = await packPictures(pictures, { maxSize: 64 });
  const pages = await Promise.all(atlas.pages.map((page) => sharp(page).raw().toBuffer({ resolveWithObject: true })));

  for (const [name, colour] of Object.entries({ red: [255, 0, 0, 255], green: [0, 255, 0, 255], blue: [0, 0, 255, 255] })) {
    const place = atlas.pictures[name];
    if (!place) throw new Error(`${name} is missing`);
    const { data, info } = pages[place.page] as (typeof pages)[number];
    const pixel = (x: number, y: number) => [...data.subarray((y * info.width + x) * 4, (y * info.width + x) * 4 + 4)];
    const [right, bottom] = [place.x + place.width, place.y + place.height];
    for (const [x, y] of [
      [place.x, place.y],
      [right - 1, bottom - 1],
      [place.x - 1, place.y - 1],
      [right, bottom],
    ] as const)
      expect(pixel(x, y)).toEqual(colour);
  }
  expect(atlas.pictures.green).toMatchObject({ width: 18, height: 60, scale: 2, slice: [6, 8, 6, 8] });
});

test('a large background has a page of its own', async () => {
  const { pages, sizes, pictures } = await packPictures([square('wall', 1000, 900, '#FF0000'), square('lamp', 20, 12, '#00FF00')]);
  expect(pictures.wall).toEqual({ page: 0, x: 0, y: 0, width: 1000, height: 900 });
  expect(pictures.lamp).toMatchObject({ page: 1, width: 20, height: 12 });
  const written = await Promise.all(pages.map((page) => sharp(page).metadata()));
  expect(written.map(({ width, height }) => [width, height])).toEqual(sizes);
});
