import { afterAll, beforeAll, expect, test } from 'vitest';
import type { LabelStyle } from '../src/engine';
import { type Device, Play } from './browser';

let play: Play;
let device: Device;
beforeAll(async () => {
  play = await Play.start();
  // Two pixels for each one of the page: one for each unit.
  device = await play.device(undefined, 2);
  await device.page.addInitScript(`AudioContext = class extends AudioContext {
    constructor() {
      super();
      globalThis.sound = this;
    }
  }`);
  await device.open();
  await device.see('UI_PrivateDlg');
});
afterAll(() => play?.stop());

/** The outlines of letters differ a little between devices: by up to five units. */
const near = (edges: number[]): unknown[] => edges.map((edge) => expect.closeTo(edge, -1));

test.each<[text: string, style: Partial<LabelStyle>, edges: number[], colors: string[]]>([
  ['口口', { letterSpacing: 20 }, [11, 27, 210, 109], ['ff0']],
  ['口\n口', {}, [11, 27, 90, 239], ['ff0']],
  ['日', { stroke: 10, strokeColor: 0xff0000 }, [5, 13, 96, 120], ['ff0', 'f00']],
  ['日', { stroke: 4, strokeColor: 0xff0000, drop: 10 }, [11, 19, 90, 124], ['ff0', 'f00']],
  ['[color=#00ff00]口[/color]田', {}, [11, 27, 192, 110], ['ff0', '0f0']],
  ['[color=#00ff00]口\n口[/color]田', {}, [11, 27, 192, 239], ['ff0', '0f0']],
  ['[b]口[/b]', {}, [8, 24, 92, 112], ['ff0']],
  ['口[img]Common/fill-green[/img]', {}, [11, 15, 200, 115], ['ff0', '5c3']],
  ['口口口口', { autoSize: 'shrink', single: true }, [5, 13, 195, 54], ['ff0']],
  ['口', { fontSize: 50, autoSize: 'none', align: 'right', valign: 'bottom' }, [155, 48, 195, 89], ['ff0']],
  ['88', { font: 'digits', autoSize: 'none' }, [41, 12, 159, 89], ['ff0']],
])('the text %j is painted in its place and colours', async (words, style, edges, colors) => {
  const ink = await device.page.evaluate(
    async ([source, look]) => {
      const { inkOf, KitRichText } = await peek();
      const text = new KitRichText();
      text.setStyle({ fontSize: 100, autoSize: 'both', ...look });
      text.setSize(200, 100);
      // Nothing of this remains.
      text.text = '[color=#0000ff]田田[/color]田[img]Common/fill-green[/img]';
      text.color = 0x0000ff;
      const write = (): void => {
        text.text = source;
      };
      const change = (): void => {
        text.color = 0xffff00;
        text.setPosition(130, 120);
      };
      return inkOf(text, write, change);
    },
    [words, style] as const,
  );
  expect(ink.edges).toEqual(near(edges));
  expect(ink.colors).toEqual(expect.arrayContaining(colors));
});

test('a text that was written while it was hidden is painted when it appears', async () => {
  const { edges, colors } = await device.page.evaluate(async () => {
    const { inkOf, KitText } = await peek();
    const text = new KitText();
    text.setStyle({ fontSize: 100, autoSize: 'both' });
    text.color = 0xffff00;
    text.visible = false;
    const write = (): void => {
      text.text = '口';
    };
    const show = (): void => {
      text.visible = true;
    };
    return inkOf(text, write, show);
  });
  expect([edges, colors[0]]).toEqual([near([11, 27, 90, 109]), 'ff0']);
});

test('a text is as sharp as a new one after the window has grown', async () => {
  const { page } = device;
  const size = page.viewportSize() as { width: number; height: number };
  const old = await page.evaluateHandle(async () => {
    const { inkOf, KitText } = await peek();
    const text = new KitText();
    text.setStyle({ fontSize: 60, autoSize: 'both' });
    text.text = '田';
    await inkOf(text);
    return text;
  });
  await page.setViewportSize({ width: 2 * size.width, height: 2 * size.height });
  const inks = await page.evaluate(async (text) => {
    const { inkOf, KitText } = await peek();
    const fresh = new KitText();
    fresh.setStyle({ fontSize: 60, autoSize: 'both' });
    fresh.text = '田';
    await inkOf(fresh);
    return [await inkOf(text), await inkOf(fresh)];
  }, old);
  await page.setViewportSize(size);
  expect(inks[0]).toEqual(inks[1]);
});

test('no letter is missing when a page for painted letters is full', async () => {
  const colors = await device.page.evaluate(async () => {
    const { inkOf, KitText } = await peek();
    const seen = [];
    // About twelve such letters fill a page.
    for (let fontSize = 400; fontSize < 415; fontSize++) {
      const text = new KitText();
      text.setStyle({ fontSize, autoSize: 'both' });
      text.text = '口';
      seen.push((await inkOf(text)).colors[0]);
    }
    return seen;
  });
  expect(colors).toEqual(colors.map(() => 'fff'));
});

test('letters share their textures', async () => {
  const added = await device.page.evaluate(async () => {
    const { app, inkOf, KitText } = await peek();
    const count = (): number => app.renderer?.texture.managedTextures.length ?? 0;
    const before = count();
    const text = new KitText();
    text.text = '天地玄黄宇宙洪荒';
    await inkOf(text);
    return count() - before;
  });
  expect(added).toBeLessThan(3);
});

test('a picture appears when its page, which the start leaves out, has been loaded', async () => {
  const look = (): Promise<string | undefined> =>
    device.page.evaluate(async () => {
      const { inkOf, KitLoader } = await peek();
      const loader = new KitLoader();
      loader.setSize(100, 100);
      loader.url = 'ui://Common/fill-red';
      return (await inkOf(loader)).colors[0];
    });
  await expect.poll(look).toBe('e44');
});

test.each([
  ['glass.png', '999'],
  // Its colours are already multiplied by their alpha.
  ['pma_glass.png', 'ccc'],
])('the transparent picture %s is neither too dark nor too bright', async (name, color) => {
  const { edges, colors } = await device.page.evaluate(async (url) => {
    const { inkOf, KitLoader, pictureFile } = await peek();
    const loader = new KitLoader();
    loader.picture.source = { texture: await pictureFile(url, 100, 'rgba(200, 200, 200, 0.8)') };
    loader.picture.setArea(0, 0, 100, 100);
    return inkOf(loader);
  }, name);
  expect([edges, colors]).toEqual([[0, 0, 100, 100], [color]]);
});

test('a pattern is cut out of its page and repeated, also if the page arrives late', async () => {
  const { edges, colors } = await device.page.evaluate(async () => {
    const { inkOf, KitLoader, KitPackage, pictureFile, promiseImage } = await peek();
    const page = promiseImage('page.png', [30, 10]);
    const stripes = { page: 0, x: 10, y: 0, width: 20, height: 10, scale: 1, tile: true };
    KitPackage.add({ id: 'patterns', name: 'Patterns', pages: ['page'], pictures: { stripes }, components: [] }, [page]);
    const loader = new KitLoader();
    loader.fit = 'tile';
    loader.setSize(100, 20);
    loader.url = 'ui://Patterns/stripes';
    await inkOf(loader);
    await pictureFile('page.png', 10, '#f00', '#0f0', 'transparent');
    return inkOf(loader);
  });
  expect([edges, colors]).toEqual([[0, 0, 90, 20], ['0f0']]);
});

test('a light runs over the play button now and then', async () => {
  const colors = (): Promise<number> =>
    device.page.evaluate(async () => {
      const { inkOf, KitLoader, pictureFile } = await peek();
      const loader = new KitLoader();
      loader.picture.source = { texture: await pictureFile('button.png', 100, '#0b0') };
      loader.picture.setArea(0, 0, 100, 100);
      loader.customMaterialId = 'auto_flur1';
      return (await inkOf(loader)).colors.length;
    });
  await expect.poll(colors).toBe(2);
  await expect.poll(colors).toBe(1);
});

test('pictures, shapes and coloured words turn grey with their object', async () => {
  const looks = await device.page.evaluate(async () => {
    const { inkOf, KitGraph, KitLoader, KitRichText } = await peek();
    const loader = new KitLoader();
    loader.url = 'ui://Common/fill-green';
    const shape = new KitGraph();
    shape.setShape('rect');
    const paint = (): void => {
      shape.color = 0x00ff00;
    };
    const words = new KitRichText();
    words.setStyle({ fontSize: 100 });
    words.text = '[color=#00ff00]口[/color]';
    const colors = [];
    for (const object of [loader, shape, words]) {
      object.setSize(100, 100);
      const turnGrey = (): void => {
        object.grayed = true;
      };
      colors.push([(await inkOf(object, paint)).colors[0], (await inkOf(object, turnGrey)).colors[0]]);
    }
    return colors;
  });
  expect(looks).toEqual([
    ['5c3', 'aaa'],
    ['0f0', 'aaa'],
    ['0f0', 'aaa'],
  ]);
});

test('a greyed picture has its own outline, also if its file arrives late', async () => {
  const looks = await device.page.evaluate(async () => {
    const { inkOf, KitLoader, pictureFile, promiseImage } = await peek();
    const sign = new KitLoader();
    sign.picture.source = { texture: promiseImage('late.png', [100, 50]) };
    sign.picture.setArea(0, 0, 100, 50);
    sign.grayed = true;
    const before = await inkOf(sign);
    await pictureFile('late.png', 50, '#0f0', 'transparent');
    return [before.colors, (await inkOf(sign)).edges];
  });
  expect(looks).toEqual([[], near([0, 0, 50, 50])]);
});

test('a figure turns grey or white with its material', async () => {
  const looks = await device.page.evaluate(async () => {
    const { GameNode, inkOf, KitLoader, Material, Skeleton, SkeletonData } = await peek();
    const loader = new KitLoader();
    loader.url = 'ui://Common/fill-green';
    const texture = loader.picture.source?.texture;
    if (!texture) throw new Error('there is no picture');
    const { x, y, width, height } = texture.frame;
    const file = { bones: [{ x: 0, y: 0 }], slots: [{ name: 'body', bone: 0 }], skins: { default: { body: 'body' } }, animations: {} };
    const holder = new KitLoader();
    const figure = holder.node.addChild(new GameNode()).addComponent(Skeleton);
    figure.skeletonData = new SkeletonData(file, `page.png\nbody ${x} ${y} ${width} ${height} 0 0 1`, texture);
    const wear = (id: string) => inkOf(holder, () => figure.setMaterial(new Material(id)));
    return [await inkOf(holder), await wear('gray'), await wear('white')];
  });
  expect(looks.map(({ colors }) => colors[0])).toEqual(['5c3', 'aaa', 'efe']);
});

test('the picture of a node in a battle follows changes of colour, size and content', async () => {
  const looks = await device.page.evaluate(async () => {
    const { GameNode, inkOf, KitLoader, Material, Sprite, SpriteFrame } = await peek();
    const frameOf = (name: string) => {
      const loader = new KitLoader();
      loader.url = `ui://Common/${name}`;
      const texture = loader.picture.source?.texture;
      if (!texture) throw new Error(`there is no picture ${name}`);
      const frame = new SpriteFrame(texture);
      frame.rect.copyFrom(texture.frame);
      return frame;
    };
    const holder = new KitLoader();
    const node = new GameNode();
    holder.node.addChild(node);
    const sprite = node.addComponent(Sprite);
    sprite.sizeMode = 'custom';
    sprite.spriteFrame = frameOf('fill-green');
    node.setSize(80, 80);
    const lookAfter = async (...changes: (() => void)[]) => {
      const { colors, edges } = await inkOf(holder, ...changes);
      return [colors[0], Math.round(((edges[2] ?? 0) - (edges[0] ?? 0)) / 10) * 10];
    };
    const paint = (color: number) => (): void => {
      node.color = color;
      // Another node appears at the same time, for which everything is collected again.
      if (color === 0xff0000) node.addChild(new GameNode());
    };
    const exchange = (): void => {
      sprite.spriteFrame = frameOf('ribbon-orange');
    };
    const hide = (): void => {
      sprite.enabled = false;
    };
    return [
      await lookAfter(),
      await lookAfter(paint(0xff0000), paint(0x00ff00)),
      await lookAfter(paint(0xffffff), () => node.setSize(40, 40)),
      await lookAfter(() => sprite.setMaterial(new Material('gray'))),
      await lookAfter(() => sprite.setMaterial(null), exchange),
      (await lookAfter(hide))[0] ?? 'nothing',
    ];
  });
  expect(looks).toEqual([['5c3', 80], ['0c0', 80], ['5c3', 40], ['aaa', 40], ['f92', 40], 'nothing']);
});

test('changed bars, frames, lists and trails are drawn as they are now, and nothing of what is hidden', async () => {
  const looks = await device.page.evaluate(async () => {
    const { GameNode, inkOf, KitComponent, KitLoader, MotionTrail, pictureFile, SpriteFrame } = await peek();
    const texture = await pictureFile('plain.png', 100, '#0f0');
    const picture = (source = {}) => {
      const loader = new KitLoader();
      loader.picture.source = { texture, ...source };
      loader.picture.setArea(0, 0, 100, 100);
      return loader;
    };
    const bar = picture();
    bar.fillMethod = 'horizontal';
    bar.fillAmount = 1;
    const frame = picture({ slice: [10, 10, 10, 10] });
    const list = new KitComponent();
    list.makeScrollable('y');
    list.setSize(20, 20);
    list.addChild(picture());
    const page = new KitComponent();
    const [, hidden, faded] = [0, 100, 200].map((x) => {
      const part = page.addChild(picture());
      part.setPosition(x, 0);
      return part;
    });
    const field = new KitLoader();
    const missile = field.node.addChild(new GameNode());
    missile.setPosition(0, -20);
    const trail = missile.addComponent(MotionTrail);
    trail.spriteFrame = new SpriteFrame(texture);
    trail.headWidth = trail.tailWidth = 20;
    const inks = [
      await inkOf(bar, () => {
        bar.fillAmount = 0.3;
      }),
      await inkOf(frame, () => frame.picture.setArea(0, 0, 100, 40)),
      await inkOf(list, () => list.setSize(80, 50)),
      await inkOf(page, () => {
        if (hidden) hidden.visible = false;
        if (faded) faded.alpha = 0;
      }),
      await inkOf(field, () => {
        missile.setPosition(100, -20);
        trail.record(1);
        trail.active = false;
      }),
    ];
    return inks.map(({ edges }) => edges);
  });
  expect(looks).toEqual(
    [
      [0, 0, 30, 100],
      [0, 0, 100, 40],
      [0, 0, 80, 50],
      [0, 0, 100, 100],
      [0, 10, 100, 30],
    ].map(near),
  );
});

test('sound that the device has stopped, as phones do for a call, comes back with the next input', async () => {
  const state = (): Promise<unknown> => device.page.evaluate('sound.state');
  await device.page.evaluate('sound.suspend()');
  expect(await state()).toBe('suspended');
  await device.page.keyboard.press('Shift');
  await expect.poll(state).toBe('running');
});
