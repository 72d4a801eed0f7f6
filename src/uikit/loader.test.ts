import { afterEach, expect, test } from 'vitest';
import { Material, SpriteFrame, step } from '../engine';
import { Texture } from '../engine/core/pixi';
import { component, load } from './fixture';
import { KitLoader, root, type SharedStore } from './index';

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
  loader.url = 'late.png';
  loader.dispose();
  textures.arrive('late.png');
  expect(textures.held).toEqual({ 'new.png': 0, 'third.png': 0 });
});

test('a clip plays the given number of times in real time, and calls back once', () => {
  const loader = root.addChild(new KitLoader());
  let ends = 0;
  const play = (seconds: number): void => {
    for (let i = 0; i < Math.round(seconds * 60); i++) step(1 / 60);
  };
  loader.playMc('spark', 2, () => ends++);
  clips.arrive('spark');
  play(0.35);
  expect(ends).toBe(0);
  play(1);
  expect([ends, clips.held.spark]).toEqual([1, 1]);
  loader.frameRate = 10;
  loader.playMc('idle', -1, () => ends++);
  clips.arrive('idle');
  play(5);
  expect([ends, clips.held.spark, clips.held.idle]).toEqual([1, 0, 1]);
  loader.url = '';
  expect(clips.held.idle).toBe(0);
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
  loader.url = 'ui://Test/Badge';
  const badge = loader.component;
  expect(badge?.node.parentNode).toBe(loader.node);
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
  expect(materials.held).toEqual({ glow: 0, fire: 1 });
});
