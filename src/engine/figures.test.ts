import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  GameNode,
  Layout,
  Material,
  MotionTrail,
  type ParticleLook,
  ParticleSystem,
  ProgressBar,
  Skeleton,
  SkeletonData,
  type SkeletonFile,
  Sprite,
  SpriteFrame,
  screen,
  step,
  world,
} from '.';
import { type Container, Mesh, type MeshGeometry, Sprite as Picture, Texture, TextureSource } from './core/pixi';

// Without a page nothing is drawn. The drawing library itself gets by without one.
beforeEach(() => vi.stubGlobal('document', {}));
afterEach(() => {
  for (const node of [...world.childNodes]) node.destroy();
  vi.unstubAllGlobals();
});

const frames = (count: number): void => {
  for (let i = 0; i < count; i++) step(1 / 60);
};
function placed(x: number, y: number): GameNode {
  const node = new GameNode();
  node.setPosition(x, y);
  world.addChild(node);
  return node;
}

/** The visible pictures below a node, from back to front: the middle of each in the world, its width and height. */
function pictures(above: Container): number[][] {
  return (above.children as Container[]).flatMap((child) => {
    if (!child.visible || !child.alpha || !child.scale.x) return [];
    if (!(child instanceof Picture)) return pictures(child);
    const { x, y, width, height } = child.getBounds();
    return [[x + width / 2, screen.height - y - height / 2, width, height].map(Math.round)];
  });
}

const skeleton = (animations: SkeletonFile['animations']): SkeletonData => {
  const file: SkeletonFile = {
    bones: [
      { x: 0, y: 0 },
      { parent: 0, x: 30, y: -40 },
      { parent: 1, x: 20, y: -10, angle: 90 },
    ],
    slots: [
      { name: 'body', bone: 0 },
      { name: 'hand', bone: 2 },
    ],
    skins: { default: { body: 'big', hand: 'small' }, red: { hand: 'big' } },
    animations,
  };
  // The big picture lies around its bone. The small one begins there, and has two pixels for each unit.
  return new SkeletonData(file, 'page.png\nbig 0 0 16 16 -8 -8 1\nsmall 0 0 16 8 0 0 2', Texture.WHITE);
};

const body = [100, 200, 16, 16];
const hand = [148, 246, 4, 8];

test.each([
  // The figure as a whole, its arm, and its hand
  [0, 'x', 10, [110, 200, 16, 16], [158, 246, 4, 8]],
  [0, 'y', 10, [100, 190, 16, 16], [148, 236, 4, 8]],
  [0, 'angle', 90, [100, 200, 16, 16], [146, 152, 8, 4]],
  [0, 'scaleX', 2, [100, 200, 32, 16], [196, 246, 8, 8]],
  [0, 'scaleY', 2, [100, 200, 16, 32], [148, 292, 4, 16]],
  [1, 'x', 10, body, [158, 246, 4, 8]],
  [1, 'y', 10, body, [148, 236, 4, 8]],
  [1, 'angle', 90, body, [136, 222, 8, 4]],
  [1, 'scaleX', 2, body, [166, 246, 8, 8]],
  [1, 'scaleY', 2, body, [148, 252, 4, 16]],
  [2, 'scaleX', 2, body, [148, 242, 4, 16]],
  [2, 'scaleY', 2, body, [146, 246, 8, 8]],
] as const)('when bone %i of a figure changes its %s to %i, what hangs on it goes with it', (bone, value, to, ...moved) => {
  const figure = placed(100, 200).addComponent(Skeleton);
  const from = value.startsWith('scale') ? 1 : 0;
  figure.skeletonData = skeleton({
    wave: {
      duration: 1,
      bones: [
        {
          bone,
          value,
          keys: [
            [0, from],
            [0.5, to],
          ],
        },
      ],
      slots: [],
    },
  });
  expect(pictures(figure.node)).toEqual([body, hand]);
  figure.setAnimation(0, 'wave');
  frames(40);
  expect(pictures(figure.node)).toEqual(moved);
});

test('a figure glides into its next animation, which can hide and fade parts, and wears a skin', () => {
  const figure = placed(100, 200).addComponent(Skeleton);
  const lifted = (y: number) => [{ bone: 1, value: 'y' as const, keys: [[0, y]] as [number, number][] }];
  figure.skeletonData = skeleton({
    low: { duration: 1, bones: lifted(0), slots: [] },
    high: { duration: 1, bones: lifted(-60), slots: [] },
    headless: { duration: 1, bones: [], slots: [], hidden: [0] },
    fading: {
      duration: 1,
      bones: [],
      slots: [
        {
          slot: 1,
          keys: [
            [0, 1],
            [0.5, 0],
          ],
        },
      ],
    },
  });
  figure.setMix('low', 'high', 0.5);
  const height = (): number | undefined => pictures(figure.node).at(-1)?.[1];
  figure.setAnimation(0, 'low', true);
  frames(1);
  figure.setAnimation(0, 'high', true);
  frames(15);
  expect(height()).toBe(276);
  frames(30);
  expect(height()).toBe(306);
  figure.setAnimation(0, 'headless', true);
  expect(pictures(figure.node)).toEqual([hand]);
  figure.setSkin('red');
  expect(pictures(figure.node)).toEqual([[150, 250, 16, 16]]);
  figure.setAnimation(0, 'fading');
  frames(40);
  expect(pictures(figure.node)).toEqual([body]);
});

test('parts of a figure can be transparent, or shine', () => {
  const figure = placed(100, 200).addComponent(Skeleton);
  const slots = [
    { name: 'shadow', bone: 0, opacity: 0.5 },
    { name: 'glow', bone: 0, additive: true },
  ];
  const file: SkeletonFile = { bones: [{ x: 0, y: 0 }], slots, skins: { default: { shadow: 'dot', glow: 'dot' } }, animations: {} };
  figure.skeletonData = new SkeletonData(file, 'page.png\ndot 0 0 8 8 0 0 1', Texture.WHITE);
  const parts = figure.node.children[0]?.children.map(({ alpha, blendMode }) => [alpha, blendMode]);
  expect(parts).toEqual([
    [0.5, 'inherit'],
    [1, 'add'],
  ]);
});

test('a figure that is used again begins like a new one, and can be slowed, coloured and switched off', () => {
  const figure = placed(100, 200).addComponent(Skeleton);
  const lift = {
    duration: 1,
    bones: [
      {
        bone: 1,
        value: 'y',
        keys: [
          [0, 0, 'linear'],
          [1, -60],
        ],
      },
    ],
    slots: [],
  } as SkeletonFile['animations'][string];
  const rest = [body, hand];
  figure.skeletonData = skeleton({ lift });
  figure.setSkin('red');
  figure.addAnimation(0, 'lift');
  figure.timeScale = 0.5;
  frames(60);
  expect(pictures(figure.node)).toEqual([body, [150, 280, 16, 16]]);
  figure.skeletonData = null;
  frames(1);
  expect(pictures(figure.node)).toEqual([]);
  figure.skeletonData = skeleton({ lift });
  frames(10);
  expect([pictures(figure.node), figure.animation]).toEqual([rest, '']);

  const red = new Material('fix_red');
  figure.setMaterial(red);
  red.setProperty('percent', 1);
  expect(figure.node.children[0]?.tint).toBe(0xff0000);
  figure.setMaterial(null);
  expect(figure.node.children[0]?.tint).toBe(0xffffff);
  const { node } = figure;
  node.color = 0x00ff00;
  expect(node.children[0]?.tint).toBe(0x00ff00);
  const changes: [hide: () => void, show: () => void][] = [
    [() => (figure.enabled = false), () => (figure.enabled = true)],
    [() => (node.active = false), () => (node.active = true)],
    [() => (node.opacity = 0), () => (node.opacity = 255)],
  ];
  for (const [hide, show] of changes) {
    hide();
    expect(pictures(world)).toEqual([]);
    show();
    expect(pictures(world)).toEqual(rest);
  }
  figure.destroy();
  expect(pictures(figure.node)).toEqual([]);
  figure.node.destroy();
  frames(1);
  // A late answer may still call it.
  figure.setAnimation(0, 'lift');
});

test('a picture keeps the room of the border that was cut off, and a bar shows a part of it', () => {
  const node = placed(100, 200);
  const sprite = node.addComponent(Sprite);
  sprite.sizeMode = 'custom';
  node.anchorX = node.anchorY = 0.25;
  const frame = new SpriteFrame(new Texture({ source: new TextureSource({ width: 100, height: 100 }) }));
  // Only the lower right quarter has been kept.
  Object.assign(frame.rect, { width: 50, height: 50 });
  frame.offset.set(25, -25);
  sprite.spriteFrame = frame;
  node.width = 200;
  node.height = 400;
  expect(node.bounds).toEqual({ minX: 50, minY: -100, maxX: 150, maxY: 100 });
  sprite.trim = true;
  expect(node.bounds).toEqual({ minX: -50, minY: -300, maxX: 150, maxY: 100 });
  sprite.trim = false;
  sprite.enabled = false;
  expect(node.skin).toBeNull();
  sprite.enabled = true;
  expect(node.skin).not.toBeNull();

  const health = node.addComponent(ProgressBar);
  health.bar = sprite;
  const bar = node.children[0] as Mesh;
  expect([bar.getBounds().width, node.skin]).toEqual([0, null]);
  health.progress = 0.5;
  const { x, y, width, height } = bar.getBounds();
  expect([x, screen.height - y, width, height]).toEqual([150, 300, 50, 200]);
  // It fills with the picture, not with the border.
  const { mapCoord } = bar.texture.textureMatrix;
  const [start, end] = [0, 1].map((share) => mapCoord.apply({ x: share, y: share }));
  expect([start?.x, start?.y, end?.x, end?.y]).toEqual([0, 0, 0.5, 0.5]);
  sprite.enabled = false;
  expect(bar.visible).toBe(false);
  sprite.enabled = true;
  expect(bar.visible).toBe(true);
});

test('a node is as large as its picture, with the border or without it', () => {
  const sprite = placed(0, 0).addComponent(Sprite);
  const frame = new SpriteFrame(new Texture({ source: new TextureSource({ width: 100, height: 80 }) }));
  Object.assign(frame.rect, { width: 50, height: 40 });
  sprite.spriteFrame = frame;
  const sizes = (['raw', 'trimmed'] as const).map((mode) => {
    sprite.sizeMode = mode;
    return [sprite.node.width, sprite.node.height];
  });
  expect(sizes).toEqual([
    [100, 80],
    [50, 40],
  ]);
});

test('a picture reddens with its material, and has its own colour without it', () => {
  const sprite = placed(0, 0).addComponent(Sprite);
  sprite.spriteFrame = new SpriteFrame(Texture.WHITE);
  const red = new Material('fix_red');
  /** Blue, green, red. */
  const colorAfter = (change: () => void): string => {
    change();
    return ((sprite.node.skin?.color ?? 0) & 0xffffff).toString(16).padStart(6, '0');
  };
  expect(colorAfter(() => sprite.setMaterial(red))).toBe('ffffff');
  expect(colorAfter(() => red.setProperty('percent', 1))).toBe('0000ff');
  expect(colorAfter(() => sprite.setMaterial(null))).toBe('ffffff');
});

test('the visible nodes of a row stand side by side', () => {
  const row = placed(0, 0);
  row.addComponent(Layout).spacing = 10;
  const [first, hidden, last] = [1, 1, 2].map((scale) => {
    const node = new GameNode();
    node.setSize(20, 20);
    node.setScale(scale);
    row.addChild(node);
    return node;
  }) as [GameNode, GameNode, GameNode];
  hidden.active = false;
  frames(1);
  expect([row.width, first.x, last.x]).toEqual([70, -25, 15]);
});

const plain: ParticleLook = {
  picture: '',
  texture: Texture.WHITE,
  rate: 60,
  duration: 0,
  life: [0.1, 0.1],
  area: [0, 0],
  angle: [60, 60],
  speed: [0, 0],
  gravity: [0, 0],
  size: [10, 10],
  spin: [0, 0],
  colors: [0xff0000],
};

test('particles fly and fall until they die, and those of a tail stay where their node was', () => {
  const node = placed(100, 200);
  const particles = node.addComponent(new ParticleSystem());
  const places = (): number[][] => pictures(node).map(([x, y]) => [x, y] as number[]);
  const flight = { life: [1, 1], speed: [100, 100], gravity: [20, -100], size: [10, 30] } satisfies Partial<ParticleLook>;
  const burst: ParticleLook = { ...plain, rate: 11, duration: 0.25, spin: [90, 90], additive: true, ...flight };
  for (const again of [burst, { ...burst }]) {
    particles.look = again;
    frames(40);
    expect(places()).toEqual([
      [133, 233],
      [128, 230],
    ]);
    // They grow, turn, and fade in the second half of their life.
    const dots = node.children as Picture[];
    const looks = dots.map((dot) => [dot.tint, dot.blendMode, Math.round(dot.scale.x), Math.round(dot.alpha * 10)]);
    expect(looks).toEqual([
      [0xff0000, 'add', 22, 8],
      [0xff0000, 'add', 20, 10],
    ]);
    const angles = dots.map((dot) => dot.angle);
    frames(2);
    expect(dots.map((dot, i) => Math.round(dot.angle - (angles[i] ?? 0)))).toEqual([3, 3]);
  }
  frames(40);
  expect(places()).toEqual([]);

  particles.look = { ...plain, tail: true };
  for (let i = 0; i < 60; i++) {
    node.x += 10;
    node.y += 5;
    frames(1);
  }
  expect(places().sort()).toEqual([0, 1, 2, 3, 4, 5].map((i) => [650 + i * 10, 475 + i * 5]));
  // The pictures of dead ones are used again.
  expect(node.children.length).toBeLessThan(10);
  particles.destroy();
  expect(places()).toEqual([]);
});

const trailed = (x: number, y: number): MotionTrail => {
  const trail = placed(x, y).addComponent(MotionTrail);
  trail.spriteFrame = new SpriteFrame(Texture.WHITE);
  return trail;
};
const ribbon = (): Mesh | undefined => world.children.find((child): child is Mesh => child instanceof Mesh && child.visible);

test.each([60, 30])('a trail follows the last places of its node at %i frames a second, and narrows towards its end', (rate) => {
  const { node } = trailed(0, 100);
  for (let i = 0; i < rate / 3; i++) {
    node.setPosition(node.x + 480 / rate, node.y + 360 / rate);
    step(1 / rate);
  }
  /** Whether the ribbon covers a place that lies so far behind the node, and so far beside its way. */
  const covers = (behind: number, beside: number): boolean | undefined =>
    ribbon()?.containsPoint({ x: node.x - behind * 0.8 - beside * 0.6, y: -(node.y - behind * 0.6 + beside * 0.8) });
  expect([covers(5, 11), covers(5, -11), covers(100, 2), covers(100, -2)]).toEqual([true, true, true, true]);
  // There are no holes in it.
  for (let behind = 2; behind < 108; behind += 3) expect([covers(behind, 1.5), covers(behind, -1.5)], `${behind}`).toEqual([true, true]);
  expect([covers(5, 13), covers(5, -13), covers(100, 5), covers(-5, 0), covers(115, 0)]).toEqual([false, false, false, false, false]);
});

test('a trail is as long as the number of places that it keeps', () => {
  const trail = trailed(0, 100);
  const lengths = [12, 5].map((length) => {
    trail.length = length;
    for (let i = 0; i < 20; i++) {
      trail.node.x += 10;
      frames(1);
    }
    return ribbon()?.getBounds().width;
  });
  expect(lengths).toEqual([110, 40]);
  // The picture lies once along the whole trail.
  const { uvs } = (ribbon() as Mesh).geometry as MeshGeometry;
  expect([...uvs.slice(0, 4), ...uvs.slice(-4)]).toEqual([0, 1, 0, 0, 1, 1, 1, 0]);
});

test('a trail starts anew where its node appears again, and vanishes with it', () => {
  const trail = trailed(0, 100);
  const { node } = trail;
  const reach = (): number => ribbon()?.getBounds().width ?? 0;
  frames(1);
  node.x = 100;
  frames(1);
  expect(reach()).toBeGreaterThan(90);
  trail.active = true;
  node.x = 500;
  frames(1);
  expect(reach()).toBeLessThan(30);
  node.opacity = 51;
  frames(1);
  expect(ribbon()?.alpha).toBeCloseTo(0.2);
  node.active = false;
  expect(ribbon()).toBeUndefined();
  node.x = 900;
  node.active = true;
  frames(1);
  expect(ribbon()).toBeDefined();
  expect(reach()).toBeLessThan(30);
  node.destroy();
  expect(ribbon()).toBeUndefined();
});
