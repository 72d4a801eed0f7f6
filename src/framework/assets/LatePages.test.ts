import { afterEach, expect, test } from 'vitest';
import { setFileReader } from '../../engine';
import { LatePages } from './LatePages';

afterEach(() => setFileReader());

/** Header of a PNG file of 64 by 32 pixels. */
const png = new Uint8Array(32);
new DataView(png.buffer).setUint32(0, 0x89504e47);
new DataView(png.buffer).setUint32(16, 64);
new DataView(png.buffer).setUint32(20, 32);

test('a late page is loaded when it is requested, again after a failure, and all others in use with `fetchAll`', async () => {
  const fetched: string[] = [];
  const arrived: string[] = [];
  let isDown = true;
  setFileReader(async (url) => {
    fetched.push(url);
    if (isDown) throw new Error('no line');
    return png;
  });
  const late = new LatePages();
  for (const url of ['/a.png', '/b.png', '/c.png']) late.add(url, [64, 32], () => arrived.push(url));
  late.add(
    '/unused.png',
    [64, 32],
    () => {},
    () => false,
  );
  expect(fetched).toEqual([]);
  await expect(late.fetch('/b.png')).rejects.toThrow('/b.png');
  isDown = false;
  await Promise.all([late.fetch('/b.png'), late.fetch('/b.png')]);
  expect(arrived).toEqual(['/b.png']);
  await late.fetchAll();
  expect(fetched).toEqual(['/b.png', '/b.png', '/a.png', '/c.png']);
  expect(arrived).toEqual(['/b.png', '/a.png', '/c.png']);
});
