import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterAll, expect, test, vi } from 'vitest';
import { writePages } from '../steps/packages/pictures';
import { writeSheets } from './sheets';

const project = vi.hoisted(() => ({ folder: '' }));
project.folder = mkdtempSync(join(tmpdir(), 'sheets-'));
afterAll(() => rmSync(project.folder, { recursive: true, force: true }));
vi.mock('../steps/step', async (original) => ({
  ...(await original<typeof import('../steps/step')>()),
  get project() {
    return project.folder;
  },
  publicPath: (path: string) => join(project.folder, path),
}));

const picture = (fill: string) => ({
  name: 'spot',
  width: 8,
  height: 8,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0H8V8H0Z" ${fill}/></svg>`,
});
const red = picture('fill="#F00"');
const glass = picture('fill="#F00" fill-opacity=".5"');

/** Colour and opacity of the picture on its sheet. */
async function colour(path: string, { x, y }: { x: number; y: number } | undefined = { x: 0, y: 0 }): Promise<number[]> {
  return [
    ...(await sharp(readFileSync(join(project.folder, path)))
      .ensureAlpha()
      .extract({ left: x, top: y, width: 1, height: 1 })
      .raw()
      .toBuffer()),
  ];
}

test('a sheet follows its pictures', async () => {
  const sheet = async (path: string, one: typeof red) => colour(path, (await writeSheets([{ path, pictures: [one] }]))[0]?.spot);
  expect(await sheet('mc/out.png', red)).toEqual([255, 0, 0, 255]);
  expect(await sheet('mc/out.png', red)).toEqual([255, 0, 0, 255]);
  expect(await sheet('mc/out.png', glass)).toEqual([255, 0, 0, 128]);
  // Where the name says so, colours are multiplied by their opacity.
  expect(await sheet('mc/pma_out.png', glass)).toEqual([128, 0, 0, 128]);
});

test('the pages of a package follow its pictures, and those for later come last', async () => {
  const late = { ...glass, name: 'late' };
  const pages = await writePages('Shop', [late, red], ({ name }) => name === 'late');
  expect(pages).toMatchObject({ pages: ['Shop_0.png', 'Shop_1.png'], later: { 1: [10, 10] } });
  expect(pages.pictures).toMatchObject({ spot: { page: 0 }, late: { page: 1 } });
  expect(await colour('zh_cn/ui/Shop_1.png', pages.pictures.late)).toEqual([255, 0, 0, 128]);
  await writePages('Shop', [glass], () => false);
  expect(await colour('zh_cn/ui/Shop_0.png', pages.pictures.spot)).toEqual([255, 0, 0, 128]);
});
