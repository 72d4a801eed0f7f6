import { afterEach, expect, test, vi } from 'vitest';
import { input, Material, SpriteFrame, screen, step } from '../engine';
import { type Container, type Mesh, type MeshGeometry, type Sprite, Texture, TextureSource, type TilingSprite } from '../engine/core/pixi';
import type { PageRule } from './format';
import { KitComponent, KitImage, KitLoader, type KitObject, KitPackage, root, type SharedStore } from './index';
import { child, component, load } from './kit.fixture';

/** A store whose assets arrive when the test says so. */
function store<T>(make: () => T): SharedStore<T> & { arrive(key: string): void; fail(key: string): void; held: Record<string, number> } {
  const waiting = new Map<string, [done: () => void, failed: () => void][]>();
  const held: Record<string, number> = {};
  return {
    held,
    load: (key, done, failed) => waiting.set(key, [...(waiting.get(key) ?? []), [done, failed]]),
    get: (key) => {
      held[key] = (held[key] ?? 0) + 1;
      return make();
    },
    remove: (key) => {
      held[key] = (held[key] ?? 0) - 1;
    },
    arrive: (key) => {
      for (const [done] of waiting.get(key) ?? []) done();
      waiting.delete(key);
    },
    fail: (key) => {
      for (const [, failed] of waiting.get(key) ?? []) failed();
      waiting.delete(key);
    },
  };
}

const textures = store(() => Texture.WHITE);
const clips = store(() => Array.from({ length: 12 }, () => new SpriteFrame(Texture.WHITE)));
const materials = store(() => new Material('glow'));
KitLoader.source = { textures, clips, materials };
afterEach(() => {
  root.removeChildren(true);
  for (const { held } of [textures, clips, materials]) for (const key of Object.keys(held)) delete held[key];
});

test('a picture that arrives late never replaces a newer one, and all references are released', () => {
  const loader = root.addChild(new KitLoader());
  loader.url = 'old.png';
  loader.url = 'new.png';
  textures.arrive('new.png');
  textures.arrive('old.png');
  expect(textures.held).toEqual({ 'new.png': 1 });
  for (let i = 0; i < 30; i++) step(1 / 60);
  expect(view(loader).alpha).toBe(1);
  loader.playMc('slow');
  loader.url = 'new.png';
  textures.arrive('new.png');
  clips.arrive('slow');
  expect([loader.url, textures.held, clips.held]).toEqual(['new.png', { 'new.png': 1 }, {}]);
  loader.url = 'third.png';
  textures.arrive('third.png');
  loader.url = 'late.png';
  loader.url = '';
  textures.arrive('late.png');
  expect(loader.node.children).toHaveLength(0);
  loader.url = 'late.png';
  loader.dispose();
  textures.arrive('late.png');
  expect(textures.held).toEqual({ 'new.png': 0, 'third.png': 0 });
});

test('pictures leave the memory with the screen that shows them', () => {
  const screen = root.addChild(new KitComponent());
  screen.addChild(new KitComponent()).addChild(new KitLoader()).url = 'hero.png';
  textures.arrive('hero.png');
  screen.dispose();
  expect(textures.held['hero.png']).toBe(0);
});

test('a clip plays the given number of times in real time, and calls back once', () => {
  const loader = root.addChild(new KitLoader());
  loader.setSize(100, 100);
  let ends = 0;
  const play = (seconds: number): void => {
    for (let i = 0; i < Math.round(seconds * 60); i++) step(1 / 60);
  };
  loader.playMc('spark', 2, () => ends++);
  clips.arrive('spark');
  const shown = (): number => loader.spriteFrames.findIndex((frame) => frame.view() === loader.picture.source?.texture);
  play(0.1);
  expect([shown(), view(loader).getBounds().width]).toEqual([6, 100]);
  play(0.25);
  expect(ends).toBe(0);
  play(1);
  expect(shown()).toBe(11);
  expect([ends, clips.held.spark]).toEqual([1, 1]);
  loader.playMc('spark', 2, () => ends++);
  clips.arrive('spark');
  play(0.3);
  expect([shown(), ends]).toEqual([6, 1]);
  play(1);
  expect(ends).toBe(2);
  loader.frameRate = 10;
  loader.playMc('idle', -1, () => ends++);
  clips.arrive('idle');
  play(5);
  expect([ends, clips.held.spark, clips.held.idle]).toEqual([2, 0, 1]);
  loader.url = 'after.png';
  textures.arrive('after.png');
  loader.url = '';
  expect([clips.held.idle, textures.held['after.png']]).toEqual([0, 0]);
});

test('a failed picture can be requested again, and a failed clip counts as ended', () => {
  const loader = root.addChild(new KitLoader());
  loader.url = 'lost.png';
  textures.fail('lost.png');
  loader.url = 'lost.png';
  textures.arrive('lost.png');
  expect([loader.url, textures.held['lost.png']]).toEqual(['lost.png', 1]);
  const ends: string[] = [];
  loader.playMc('broken', 1, () => ends.push('broken'));
  loader.playMc('gone', 1, () => ends.push('gone'));
  clips.fail('broken');
  clips.fail('gone');
  expect([ends, loader.url, loader.loaded]).toEqual([['gone'], 'lost.png', true]);
  loader.url = '';
  expect(textures.held['lost.png']).toBe(0);
});

test('a clip takes the place of a component', () => {
  load(component({ name: 'Badge' }));
  const loader = root.addChild(new KitLoader());
  loader.setSize(200, 200);
  loader.grayed = true;
  loader.url = 'ui://Test/Badge';
  expect(loader.url).toBe('ui://Test/Badge');
  const badge = loader.component;
  // It is 100 × 50 large, and fills the loader's width.
  expect([badge?.x, badge?.y, badge?.scaleX, badge?.grayed]).toEqual([0, 50, 2, true]);
  loader.grayed = false;
  expect(badge?.grayed).toBe(false);
  expect(badge?.node.parentNode).toBe(loader.node);
  const taps = vi.fn();
  loader.onClick(taps);
  input.start(0, 100, screen.height - 100);
  input.end(0, 100, screen.height - 100);
  expect(taps).toHaveBeenCalledOnce();
  loader.playMc('spark');
  expect(badge?.isDisposed).toBe(false);
  clips.arrive('spark');
  expect([badge?.isDisposed, loader.component]).toEqual([true, null]);
});

test('a page may give a loader another material through its text', () => {
  const loader = root.addChild(new KitLoader());
  loader.setProperty('text', 'glow');
  loader.customMaterialId = 'glow';
  materials.arrive('glow');
  loader.setProperty('text', 'fire');
  materials.arrive('fire');
  loader.setProperty('text', 'late');
  loader.setProperty('text', 'ice');
  materials.arrive('late');
  materials.arrive('ice');
  expect(materials.held).toEqual({ glow: 0, fire: 0, ice: 1 });
});

test('pictures pulsate until their material is removed', () => {
  const glow = new Material('auto_flur2');
  KitLoader.source = { textures, clips, materials: store(() => glow) };
  const loaders = [0, 1].map(() => {
    const loader = root.addChild(new KitLoader());
    loader.url = 'sign.png';
    loader.customMaterialId = 'pulse';
    return loader;
  });
  textures.arrive('sign.png');
  (KitLoader.source.materials as typeof materials).arrive('pulse');
  for (let i = 0; i < 20; i++) step(1 / 60);
  const alphas = (): number[] => loaders.map((loader) => view(loader).alpha);
  const before = alphas();
  step(1 / 60);
  for (const [i, alpha] of alphas().entries()) expect(alpha).not.toBe(before[i]);
  for (const loader of loaders) loader.customMaterialId = '';
  step(1 / 60);
  expect(alphas()).toEqual([1, 1]);
  KitLoader.source = { textures, clips, materials };
});

test('the pattern of a ground moves with its material', () => {
  const ground = root.addChild(new KitLoader());
  ground.fit = 'tile';
  ground.url = 'paws.png';
  textures.arrive('paws.png');
  ground.picture.material = new Material('uv_move');
  step(1 / 60);
  const { x, y } = view<TilingSprite>(ground).tilePosition;
  for (let i = 0; i < 60; i++) step(1 / 60);
  const now = view<TilingSprite>(ground).tilePosition;
  expect([Math.round(now.x - x), Math.round(now.y - y)]).toEqual([22, 22]);
});

/** The picture that an object shows. */
const view = <T extends Container>({ node }: KitObject): T => node.children[0] as T;

test.each([
  // look, place and size in a loader of 100 × 60, and the part of the picture of 40 × 40 that shows
  [{ fit: 'scale' }, [20, 0, 60, 60], [0, 0, 40, 40]],
  [{ fit: 'scale', align: 'left' }, [0, 0, 60, 60], [0, 0, 40, 40]],
  [{ fit: 'shrink' }, [30, 10, 40, 40], [0, 0, 40, 40]],
  [{ fit: 'none', valign: 'bottom' }, [30, 20, 40, 40], [0, 0, 40, 40]],
  [{ fit: 'stretch' }, [0, 0, 100, 60], [0, 0, 40, 40]],
  [{ fit: 'cover' }, [0, 0, 100, 60], [0, 8, 40, 24]],
  [{ fit: 'cover', valign: 'bottom' }, [0, 0, 100, 60], [0, 16, 40, 24]],
  [{ fit: 'cover', height: 160 }, [0, 0, 100, 160], [8, 0, 25, 40]],
  [{ fit: 'tile' }, [0, 0, 100, 60], [0, 0, 40, 40]],
] as const)('a picture lies in its loader as %j says, whenever it arrives', (look, place, part) => {
  const square = store(() => new Texture({ source: new TextureSource({ width: 40, height: 40 }) }));
  KitLoader.source = { textures: square, clips, materials };
  for (const isLate of [false, true]) {
    const loader = root.addChild(new KitLoader());
    loader.fit = look.fit;
    loader.url = 'square.png';
    const dress = (): void => {
      Object.assign(loader, look, { color: 0x00ff00, additive: true });
      loader.setSize(100, 'height' in look ? look.height : 60);
    };
    if (isLate) dress();
    square.arrive('square.png');
    if (!isLate) dress();
    const shown = view<Sprite>(loader);
    const { x, y, width, height } = shown.getBounds();
    const { frame } = shown.texture;
    expect([x, y, width, height]).toEqual(place);
    expect([frame.x, frame.y, frame.width, frame.height].map(Math.round)).toEqual(part);
    expect([shown.tint, shown.blendMode]).toEqual([0x00ff00, 'add']);
    // A pattern is repeated, not enlarged.
    expect('tileScale' in shown).toBe(look.fit === 'tile');
  }
  KitLoader.source = { textures, clips, materials };
});

test('pictures of a package have the size for which they were drawn, and patterns are repeated at theirs', () => {
  const page = new Texture({ source: new TextureSource({ width: 80, height: 80 }) });
  const sharp = { page: 0, x: 0, y: 0, width: 80, height: 80, scale: 2 };
  KitPackage.add(
    { id: 'pictures', name: 'Pictures', pages: ['page'], pictures: { sign: sharp, dots: { ...sharp, tile: true } }, components: [] },
    [page],
  );
  const loader = root.addChild(new KitLoader());
  loader.setSize(100, 100);
  loader.fit = 'none';
  loader.url = 'ui://Pictures/sign';
  expect([view(loader).getBounds().width, view(loader).getBounds().height]).toEqual([40, 40]);
  loader.fit = 'tile';
  loader.url = 'ui://Pictures/dots';
  const { width, texture, tileScale } = view<TilingSprite>(loader);
  expect([width, texture.width * tileScale.x]).toEqual([100, 40]);
  KitPackage.remove('Pictures');
});

test('a stretched picture keeps its corners, and a bar or a pie shows its share', () => {
  // It is drawn with two pixels for each unit.
  const panel = { page: 0, x: 0, y: 0, width: 60, height: 60, scale: 2 };
  const pictures = { panel: { ...panel, slice: [20, 20, 20, 20] as [number, number, number, number] }, pie: panel };
  const page = new Texture({ source: new TextureSource({ width: 60, height: 60 }) });
  KitPackage.add({ id: 'pictures', name: 'Pictures', pages: ['page'], pictures, components: [] }, [page]);
  const image = root.addChild(new KitImage());
  image.icon = 'Pictures/panel';
  image.setSize(60, 30);
  image.width = 100;
  expect(view(image).getBounds().width).toBe(100);
  image.height = 50;
  const { positions, uvs } = view<Mesh>(image).geometry as MeshGeometry;
  const at = (values: Float32Array, places: number[]): number[] => places.map((i) => Math.round(100 * (values[i] ?? 0)) / 100);
  const [topRow, lastColumn] = [
    [0, 2, 4, 6],
    [7, 15, 23, 31],
  ];
  expect([at(positions, topRow), at(positions, lastColumn)]).toEqual([
    [0, 10, 90, 100],
    [0, 10, 40, 50],
  ]);
  expect([at(uvs, topRow), at(uvs, lastColumn)]).toEqual([
    [0, 0.33, 0.67, 1],
    [0, 0.33, 0.67, 1],
  ]);
  // A narrow panel has narrower borders.
  image.width = 10;
  expect(at(positions, topRow)).toEqual([0, 5, 5, 10]);
  image.width = 100;
  const shown = (): string =>
    [
      [5, 5],
      [95, 5],
      [95, 45],
      [5, 45],
    ]
      .map(([x = 0, y = 0]) => Number(view<Mesh>(image).containsPoint({ x, y })))
      .join('');
  // No part of it is missing.
  for (const x of [3, 7, 30, 70, 93, 97])
    for (const y of [3, 7, 20, 30, 43, 47]) expect(view<Mesh>(image).containsPoint({ x, y }), `${x}, ${y}`).toBe(true);
  expect(view(image).blendMode).toBe('inherit');
  image.fillAmount = 0.5;
  image.fillMethod = 'horizontal';
  expect([shown(), at(positions, topRow), at(uvs, topRow)]).toEqual(['1001', [0, 10, 50, 50], [0, 0.33, 0.5, 0.5]]);
  image.fillMethod = 'vertical';
  expect(shown()).toBe('0011');
  image.icon = 'Pictures/pie';
  expect(shown()).toBe('0011');
  // The visible part is cut out of the picture, not squeezed.
  const { positions: places, uvs: parts } = view<Mesh>(image).geometry as MeshGeometry;
  expect(at(places, [1, 3, 5])).toEqual([25, 25, 50]);
  expect(at(parts, [1, 3, 5])).toEqual([0.5, 0.5, 1]);
  image.fillMethod = 'horizontal';
  expect(shown()).toBe('1001');
  image.fillMethod = 'radial';
  image.fillAmount = 0.1;
  expect(view<Mesh>(image).containsPoint({ x: 80, y: 1 })).toBe(true);
  image.fillAmount = 0.25;
  expect(shown()).toBe('0100');
  image.fillAmount = 0.75;
  expect(shown()).toBe('0111');
  image.fillAmount = 0.95;
  expect(shown()).toBe('1111');
  KitPackage.remove('Pictures');
});

test('a picture that a page replaces returns with the page before', () => {
  const picture = { page: 0, x: 0, y: 0, width: 30, height: 30, scale: 1 };
  const rules: PageRule[] = [{ controller: 0, property: 'icon', values: [null, 'Signs/closed'] }];
  const components = [
    component({
      name: 'Door',
      controllers: [{ name: 'state', pages: 2 }],
      children: [child('image', { name: 'sign', picture: 'open', rules })],
    }),
  ];
  KitPackage.add({ id: 'packsign', name: 'Signs', pages: [], pictures: { open: picture, closed: { ...picture, x: 30 } }, components });
  const door = KitPackage.create('Signs', 'Door') as KitComponent;
  const sign = door.gCA<KitImage>(0);
  const places = [0, 1, 0].map((page) => {
    door.gClA(0).selectedIndex = page;
    return sign.picture.source?.texture.frame.x;
  });
  expect(places).toEqual([0, 30, 0]);
  KitPackage.remove('Signs');
});
