import { execFile } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { promisify } from 'node:util';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { copyProject } from '../project.fixture';

const { pathOf, put, remove } = copyProject();
const { writeSheets }: typeof import('./sheets') = await import(pathOf('tools/pictures/sheets.ts'));
const { renderBitmaps }: typeof import('./render') = await import(pathOf('tools/pictures/render.ts'));
const { writePages }: typeof import('../steps/packages/pictures') = await import(pathOf('tools/steps/packages/pictures.ts'));

const picture = (fill: string) => ({
  name: 'spot',
  width: 8,
  height: 8,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0H8V8H0Z" ${fill}/></svg>`,
});
const red = picture('fill="#F00"');
const glass = picture('fill="#FF6400" fill-opacity=".2"');

/** Colour and opacity of the picture on its sheet. */
async function colour(path: string, { x, y }: { x: number; y: number } | undefined = { x: 0, y: 0 }): Promise<number[]> {
  return [
    ...(await sharp(readFileSync(pathOf(`build/public/${path}`)))
      .ensureAlpha()
      .extract({ left: x, top: y, width: 1, height: 1 })
      .raw()
      .toBuffer()),
  ];
}

test('a sheet follows its pictures', async () => {
  const sheet = async (path: string, one: typeof red) => colour(path, (await writeSheets([{ path, pictures: [one] }]))[0]?.spot);
  expect(await sheet('mc/out.png', red)).toEqual([255, 0, 0, 255]);
  // Another branch of the project may lack the sheet, and its build delete the file.
  remove('build/public/mc/out.png');
  expect(await sheet('mc/out.png', red)).toEqual([255, 0, 0, 255]);
  expect(await sheet('mc/out.png', glass)).toEqual([255, 100, 0, 51]);
  // Where the name says so, colours are multiplied by their opacity.
  expect(await sheet('mc/pma_out.png', glass)).toEqual([51, 20, 0, 51]);
});

test('pictures that do not fit on their sheet are reported', async () => {
  const sheet = { path: 'mc/out.png', pictures: [red, { ...red, name: 'wall', width: 1000 }] };
  await expect(writeSheets([sheet])).rejects.toThrow('mc/out.png: the pictures need 2 pages, but there is only one');
});

test('pictures can have letters', async () => {
  const svg = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><text y="8" font-size="8" fill="#F00">果</text></svg>';
  const [bitmap] = await renderBitmaps([{ ...red, svg }]);
  expect(bitmap?.pixels.some((value) => value > 0)).toBe(true);
});

test('the pages of a package follow its pictures, and those for later come last', async () => {
  const later = [
    { ...glass, name: 'lamp' },
    { ...red, name: 'sea', sheet: 'beach' },
  ];
  const { pages, pictures, later: sizes } = await writePages('Shop', [...later, red], ({ name }) => name !== 'spot');
  expect(pages).toEqual(['Shop_0.png', 'Shop_1.png', 'Shop_2.png']);
  expect(pictures).toMatchObject({ spot: { page: 0 }, lamp: { page: 1 }, sea: { page: 2 } });
  expect(sizes).toEqual({ 1: [10, 10], 2: [10, 10] });
  expect(await colour('zh_cn/ui/Shop_1.png', pictures.lamp)).toEqual([255, 100, 0, 51]);
  await writePages('Shop', [glass], () => false);
  remove('build/public/zh_cn/ui/Shop_0.png');
  await writePages('Shop', [glass], () => false);
  expect(await colour('zh_cn/ui/Shop_0.png', pictures.spot)).toEqual([255, 100, 0, 51]);
});

test('many pictures are drawn side by side and come in their order, then the build ends', async () => {
  put(
    'many.ts',
    `import { renderBitmaps } from './tools/pictures/render';
    for (const count of [30, 40, 1]) {
      const widths = Array.from({ length: count }, (_, i) => count * 10 + i);
      const bitmaps = await renderBitmaps(widths.map((width) => ({ ...${JSON.stringify(red)}, width })));
      console.log(bitmaps.every(({ width, height, pixels }, i) => width === widths[i] && height === width && pixels[0] === 255));
    }`,
  );
  const run = promisify(execFile)(process.execPath, ['--import', 'tsx', pathOf('many.ts')], { timeout: 600_000 });
  expect((await run).stdout).toBe('true\ntrue\ntrue\n');
});

test('a picture that cannot be drawn is named', async () => {
  await expect(renderBitmaps([{ ...red, svg: '<svg' }])).rejects.toThrow('picture spot: ');
});
