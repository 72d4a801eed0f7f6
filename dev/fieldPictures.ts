import { at, box, drawing, ellipse, fill, random, shadow } from '../content/pictures/drawing/core';
import { fireShot, foeBall, iceShot, orb } from '../content/pictures/drawing/effects';
import { acornHeroBack } from '../content/pictures/drawing/heroes';
import { beetle, fog, mushroom, stump, toadKing } from '../content/pictures/drawing/monsters';
import { bush, grassTuft, pine, rock, toadstool, tree } from '../content/pictures/drawing/scenery';
import { Texture } from '../src/engine/core/pixi';
import { SpriteFrame } from '../src/engine/draw/SpriteFrame';

const TILE = 740;

/** The ground tile: a path with grass at both sides. Its upper and lower edges match. */
function ground(): string {
  const next = random(4242);
  const between = (low: number, high: number): number => +(low + next() * (high - low)).toFixed(1);
  let drawn = `<rect width="750" height="${TILE}" fill="#5A9F88"/>`;
  for (const [half, colour] of [
    [330, '#7FBE98'],
    [284, '#A5D8A6'],
    [270, '#B9AE7C'],
    [266, '#E2DBAE'],
  ] as const) {
    drawn += `<rect x="${375 - half}" width="${half * 2}" height="${TILE}" fill="${colour}"/>`;
  }
  for (let row = 0; row < 10; row++) {
    for (let column = 0; column < 5; column++) {
      const x = 150 + column * 108 + (row % 2 ? 40 : 0) + between(-10, 10);
      if (next() < 0.3 || x > 600) continue;
      const slab = box(x - 40, 12 + row * 74, between(70, 92), between(38, 48), 15);
      drawn += fill(slab, '#C8BE8C', 'transform="translate(0 5)"') + fill(slab, '#EEE8C4');
    }
  }
  for (let i = 0; i < 26; i++) drawn += fill(ellipse(between(118, 632), between(10, 730), between(3, 8), between(2, 5)), '#CBC292');
  for (let i = 0; i < 18; i++) drawn += grassTuft(i % 2 ? between(96, 124) : between(626, 654), between(30, 720), 0.8);
  return drawn;
}

const woods = (): string =>
  [
    tree(20, 190, 1.15, { seed: 2 }),
    pine(726, 200, 1.1),
    pine(34, 400, 1.15),
    tree(738, 420, 1.2, { seed: 6 }),
    bush(70, 460, 0.8),
    rock(690, 470, 0.8),
    tree(8, 640, 1.3, { seed: 9 }),
    pine(728, 650, 1.2),
    toadstool(84, 690, 1),
    toadstool(664, 700, 0.9),
  ].join('');

interface Source {
  /** Left, top, width and height of the drawing. The figure stands at 0,0. */
  view: [number, number, number, number];
  draw: () => string;
}

const foe = (figure: () => string, wide = 42): Source => ({ view: [-80, -140, 160, 160], draw: () => shadow(0, 0, wide) + figure() });

const sources = {
  ground: { view: [0, 0, 750, TILE], draw: ground },
  woods: { view: [-80, 0, 910, TILE], draw: woods },
  hero: { view: [-110, -250, 220, 280], draw: () => shadow(0, -4, 60) + acornHeroBack() },
  fog: foe(() => fog()),
  mushroom: foe(mushroom, 48),
  stump: foe(stump, 48),
  beetle: foe(beetle, 48),
  king: { view: [-130, -210, 260, 240], draw: () => shadow(0, 0, 92) + toadKing() },
  fire: { view: [-80, -80, 160, 240], draw: () => fireShot(0, 0) },
  ice: { view: [-70, -70, 140, 220], draw: () => iceShot(0, 0) },
  foeShot: { view: [-30, -30, 60, 60], draw: () => foeBall() },
  orb: { view: [-32, -32, 64, 64], draw: () => at(0, 0, 1, orb(0, 0)) },
} satisfies Record<string, Source>;

export type PictureName = keyof typeof sources;
const SHARPNESS = 2;

/** Draws every picture of the field in the browser itself, so that the page needs no content build. */
export async function paint(): Promise<Record<PictureName, SpriteFrame>> {
  const frames = Object.entries(sources).map(async ([name, { view, draw }]) => {
    const [x, y, width, height] = view;
    const image = new Image(width * SHARPNESS, height * SHARPNESS);
    const svg = drawing(x, y, width, height, draw).replace('<svg', `<svg width="${image.width}" height="${image.height}"`);
    image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
    await image.decode();
    const canvas = new OffscreenCanvas(image.width, image.height);
    canvas.getContext('2d', { willReadFrequently: true })?.drawImage(image, 0, 0);
    return [name, new SpriteFrame(Texture.from({ resource: canvas, resolution: SHARPNESS }))];
  });
  return Object.fromEntries(await Promise.all(frames));
}

/** Where the figure's 0,0 lies in its picture, as an anchor. */
export function standing(name: PictureName): { x: number; y: number } {
  const [x, y, width, height] = sources[name].view;
  return { x: -x / width, y: (height + y) / height };
}
