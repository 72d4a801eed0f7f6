import { readdirSync, readFileSync } from 'node:fs';
import { create, type Font } from 'fontkit';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { clips } from '../../content/clips';
import { particles } from '../../content/particles';
import { drawing } from '../../content/pictures/drawing/core';
import { remotePictures } from '../../content/pictures/remote';
import { first } from '../../content/pictures/ui/login';
import { skeletons } from '../../content/skeletons';
import { effects } from '../../content/sounds/effects';
import { songs } from '../../content/sounds/songs';
import { loadTables, readBuilt } from '../../src/content.fixture';
import { readAtlas, type SkeletonFile } from '../../src/engine/skeleton/format';
import { Cfg } from '../../src/framework';
import { draw } from '../pictures/draw';
import { RATE } from './sounds/synth';

/** Opacity of every pixel of a picture, 0 to 255. */
type Shape = { width: number; height: number; pixels: Uint8Array };
const shapeOf = (pixels: Uint8Array, width: number): Shape => ({
  width,
  height: pixels.length / 4 / width,
  pixels: pixels.filter((_, i) => i % 4 === 3),
});

async function sheetOf(path: string): Promise<Shape> {
  const { data, info } = await sharp(readBuilt(path)).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return shapeOf(data, info.width);
}

/** Adds a part of a sheet to a picture, as the game draws it. */
function put(to: Shape, left: number, top: number, from: Shape, [x, y, width, height]: readonly [number, number, number, number]): void {
  for (let row = 0; row < height; row++)
    for (let column = 0; column < width; column++) {
      const at = (top + row) * to.width + left + column;
      to.pixels[at] = Math.max(to.pixels[at] ?? 0, from.pixels[(y + row) * from.width + x + column] ?? 0);
    }
}

/** Share of the drawn pixels that are clearly more or less opaque than they should be. */
const difference = (one: Shape, other: Shape): number =>
  one.pixels.filter((opacity, i) => Math.abs(opacity - (other.pixels[i] ?? 0)) > 100).length / other.pixels.filter(Boolean).length;

test('the client reads the same rows of the tables as the server', () => {
  loadTables();
  const server: Record<string, Record<string, unknown>[]> = JSON.parse(readFileSync('build/tables.json', 'utf8'));
  for (const [name, rows] of Object.entries(server)) {
    const client = Cfg.cfg[name] ?? {};
    // Some columns are only for the server, and some tables have no others.
    const columns = Object.keys(Object.values(client)[0] ?? {});
    const shared = (row: object) => Object.fromEntries(Object.entries(row).filter(([column]) => columns.includes(column)));
    if (columns.length)
      expect(
        rows.map(({ Id }) => client[String(Id)]),
        name,
      ).toEqual(rows.map(shared));
  }
});

test('every picture that the game loads alone is there, in its size, and all particles', () => {
  const all = Object.entries(remotePictures).flatMap(([folder, list]) => list.map((picture) => ({ ...picture, path: `/zh_cn/${folder}` })));
  for (const { path, name, width, scale = 1 } of [...all, ...first.map((picture) => ({ ...picture, path: '/bundle/first' }))])
    expect(readBuilt(`${path}/${name}.png`).readUInt32BE(16), name).toBe(Math.round(width * scale));
  for (const [name, look] of Object.entries(particles)) {
    expect(JSON.parse(readBuilt(`/bundle/particle/${name}.json`).toString())).toEqual(look);
    expect(readBuilt(`/bundle/particle/${look.picture}.png`).length).toBeGreaterThan(0);
  }
});

test('the frames of a clip look as they were drawn, each at its place', async () => {
  const { gameDoor: frames = [] } = clips;
  const list = readBuilt('/zh_cn/mc/gameDoor/out.plist').toString();
  const sheet = await sheetOf('/zh_cn/mc/gameDoor/out.png');
  for (const picture of frames) {
    const { name, width, height } = picture;
    const entry = list.slice(list.indexOf(`<key>${name}.png</key>`)).split('</dict>', 1)[0] ?? '';
    const [offset, size, rect] = [...entry.matchAll(/<string>([^<]+)/g)].map(([, text = '']) => text.match(/-?[\d.]+/g)?.map(Number) ?? []);
    expect(size).toEqual([width, height]);
    const [x = 0, y = 0, w = 0, h = 0] = rect ?? [];
    const [right = 0, up = 0] = offset ?? [];
    const shown = shapeOf(new Uint8Array(width * height * 4), width);
    put(shown, width / 2 + right - w / 2, height / 2 - up - h / 2, sheet, [x, y, w, h]);
    expect(difference(shown, shapeOf(await draw({ ...picture, form: 'pixels' }), width)), name).toBeLessThan(0.01);
  }
});

test('the pictures on the bones of a skeleton make up the figure as it was drawn', async () => {
  const [key, { layers, size }] = Object.entries(skeletons)[0] as [string, (typeof skeletons)[string]];
  const { bones, slots, animations } = JSON.parse(readBuilt(`/zh_cn/spine/${key}.skel`).toString()) as SkeletonFile;
  const { regions } = readAtlas(readBuilt(`/zh_cn/spine/${key}.atlas`).toString());
  const sheet = await sheetOf(`/zh_cn/spine/${key}.png`);
  const hidden = Object.values(animations)[0]?.hidden ?? [];
  const [width, middle, ground] = [600, 300, 500];
  const shown = shapeOf(new Uint8Array(width * width * 4), width);
  for (const [i, { name, bone }] of slots.entries()) {
    if (hidden.includes(i)) continue;
    const region = regions.find((one) => one.name === name);
    if (!region) throw new Error(`${name} is not on the sheet`);
    let [x, y] = [middle + region.left, ground + region.top];
    for (let at: number | undefined = bone; at !== undefined; at = bones[at]?.parent) {
      x += (bones[at]?.x ?? 0) * region.scale;
      y += (bones[at]?.y ?? 0) * region.scale;
    }
    put(shown, Math.round(x), Math.round(y), sheet, [region.x, region.y, region.width, region.height]);
  }
  const density = (regions[0]?.scale ?? 1) * size;
  const all = Object.values(layers);
  const visible = all.filter((layer) => layer.lasting || layer === all.find(({ lasting }) => !lasting));
  const whole = drawing(-middle / density, -ground / density, width / density, width / density, () =>
    visible.map((layer) => layer.draw()).join(''),
  );
  const drawn = shapeOf(await draw({ name: key, svg: whole, width, form: 'pixels' }), width);
  expect(difference(shown, drawn)).toBeLessThan(0.01);
});

test('every effect is as loud as its composer wants', () => {
  for (const [key, { volume }] of Object.entries(effects)) {
    const file = readBuilt(`/zh_cn/sound/${key}.wav`);
    const words = [0, 8, 12, 36].map((at) => file.toString('latin1', at, at + 4));
    expect(words, key).toEqual(['RIFF', 'WAVE', 'fmt ', 'data']);
    // Lengths: of the file, of the form, of the samples.
    expect(
      [4, 16, 40].map((at) => file.readUInt32LE(at)),
      key,
    ).toEqual([file.length - 8, 16, file.length - 44]);
    // Plain samples, one channel, and for each sample 2 bytes, that is 16 bits.
    expect(
      [20, 22, 32, 34].map((at) => file.readUInt16LE(at)),
      key,
    ).toEqual([1, 1, 2, 16]);
    expect(
      [24, 28].map((at) => file.readUInt32LE(at)),
      key,
    ).toEqual([RATE, 2 * RATE]);
    const samples = Array.from({ length: (file.length - 44) / 2 }, (_, i) => Math.abs(file.readInt16LE(44 + 2 * i)));
    const loudest = samples.reduce((most, sample) => Math.max(most, sample), 0);
    expect(loudest / 2 ** 15, key).toBeCloseTo(volume, 2);
  }
});

test('songs last as long as their notes, and go on a little, so that they can loop', () => {
  for (const [key, { tempo, order, parts }] of Object.entries(songs)) {
    const file = readBuilt(`/zh_cn/sound/${key}.mp3`);
    const length = Number(/^ID3.*TLEN.{7}(\d+)/s.exec(file.toString('latin1', 0, 100))?.[1]) / 1000;
    const bars = order.split(' ').flatMap((name) => parts[name]?.chords.split('|') ?? []).length;
    expect(length, key).toBeCloseTo((bars * 240) / tempo, 2);
    // 96 kilobits per second.
    const whole = file.length / 12_000;
    expect(whole - length, key).toBeGreaterThan(0.15);
    expect(whole - length, key).toBeLessThan(0.5);
  }
});

test('the fonts have all letters of the game, and those of players names', () => {
  const [own, rare] = ['default_font', 'rare_font'].map((name) => create(readBuilt(`/bundle/font/${name}.woff2`)) as Font);
  const has = (font: Font | undefined, letter: string) => font?.hasGlyphForCodePoint(letter.codePointAt(0) as number);
  const screens = readdirSync('build/public/zh_cn/ui').filter((name) => name.endsWith('.bin'));
  const texts = [readFileSync('build/tables.json'), ...screens.map((name) => readBuilt(`/zh_cn/ui/${name}`))].join('');
  const shown = new Set(`${texts.match(/\p{Script=Han}/gu)?.join('')}Aéz09，。！（）…`);
  expect([...shown].filter((letter) => !has(own, letter))).toEqual([]);
  // The first and the last of each row in the list of common characters, as far as the game itself does not use them.
  const common = '啊剥薄炳病猖逮怠丁贰羹埂哈骸弧箕肌健浸峻俊傀馈俐痢窿隆漫谩摸摹宁拧毗啤掐恰叁伞绳省漱恕獭烃汀威巍牺晓玄瑶誉浴轧铡政筑座';
  expect([...common].filter((letter) => !has(own, letter) && !has(rare, letter))).toEqual([]);
});
