import { afterAll, beforeAll, expect, test } from 'vitest';
import type { LabelStyle } from '../src/engine';
import { type Device, Play } from './browser';

let play: Play;
let device: Device;
beforeAll(async () => {
  play = await Play.start();
  // Two pixels for each one of the page: one for each unit.
  device = await play.device(undefined, 2);
  await device.open();
  await device.see('UI_PrivateDlg');
});
afterAll(() => play?.stop());

/** The outlines of letters differ a little between devices: by up to five units. */
const near = (edges: number[]): unknown[] => edges.map((edge) => expect.closeTo(edge, -1));

test.each<[text: string, style: Partial<LabelStyle>, edges: number[], colors: string[]]>([
  ['口口', { letterSpacing: 20 }, [11, 27, 210, 109], ['fff']],
  ['口\n口', {}, [11, 27, 90, 239], ['fff']],
  ['日', { stroke: 4, strokeColor: 0xff0000 }, [11, 19, 90, 114], ['fff', 'f00']],
  ['日', { stroke: 4, strokeColor: 0xff0000, drop: 10 }, [11, 19, 90, 124], ['fff', 'f00']],
  ['[color=#00ff00]口[/color]田', {}, [11, 27, 192, 110], ['fff', '0f0']],
  ['口口口口', { autoSize: 'shrink', single: true }, [5, 13, 195, 54], ['fff']],
  ['口', { fontSize: 50, autoSize: 'none', align: 'right', valign: 'bottom' }, [155, 48, 195, 89], ['fff']],
  ['88', { font: 'digits', autoSize: 'none' }, [41, 12, 159, 89], ['fff']],
])('the text %j is painted in its place and colours', async (words, style, edges, colors) => {
  const ink = await device.page.evaluate(
    async ([source, look]) => {
      const { inkOf, KitRichText } = await peek();
      const text = new KitRichText();
      text.setStyle({ fontSize: 100, autoSize: 'both', ...look });
      text.setSize(200, 100);
      text.text = '1';
      return inkOf(text, () => {
        text.text = source;
      });
    },
    [words, style] as const,
  );
  expect(ink.edges).toEqual(near(edges));
  expect(ink.colors).toEqual(expect.arrayContaining(colors));
});

test('letters are still painted when the first pages for them are full', async () => {
  const ink = await device.page.evaluate(async () => {
    const { inkOf, KitText } = await peek();
    const text = new KitText();
    text.setStyle({ fontSize: 300, autoSize: 'both' });
    text.text = '用户协议与隐私同意切换进入游戏';
    await inkOf(text);
    text.text = '口';
    return inkOf(text);
  });
  expect(ink.edges).toEqual(near([32, 80, 269, 250]));
});

test('a picture shows its colours, turns grey, and can be tinted and exchanged on a node of a battle', async () => {
  const colors = await device.page.evaluate(async () => {
    const { GameNode, inkOf, KitLoader, Sprite, SpriteFrame } = await peek();
    const load = (name: string) => {
      const loader = new KitLoader();
      loader.setSize(100, 100);
      loader.url = `ui://Common/${name}`;
      return loader;
    };
    const frameOf = (name: string) => {
      const texture = load(name).picture.source?.texture;
      if (!texture) throw new Error(`there is no picture ${name}`);
      const frame = new SpriteFrame(texture);
      frame.rect.copyFrom(texture.frame);
      return frame;
    };
    const loader = load('fill-green');
    const seen = [await inkOf(loader)];
    loader.grayed = true;
    seen.push(await inkOf(loader));
    const holder = new KitLoader();
    const node = new GameNode();
    holder.node.addChild(node);
    const sprite = node.addComponent(Sprite);
    sprite.spriteFrame = frameOf('fill-green');
    seen.push(await inkOf(holder));
    // The first change comes together with a new node, for which everything is collected again.
    const redden = (): void => {
      node.color = 0xff0000;
      node.addChild(new GameNode());
    };
    const tint = (): void => {
      node.color = 0x00ff00;
    };
    seen.push(await inkOf(holder, redden, tint));
    const exchange = (): void => {
      node.color = 0xffffff;
      sprite.spriteFrame = frameOf('ribbon-orange');
    };
    seen.push(await inkOf(holder, exchange));
    return seen.map((ink) => ink.colors[0]);
  });
  expect(colors).toEqual(['5c3', 'aaa', '5c3', '0c0', 'f92']);
});
