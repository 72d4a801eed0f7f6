import { afterEach, expect, test, vi } from 'vitest';
import type { EffectRow } from '../../auto/tables';
import { GameNode, MotionTrail, SpriteFrame, step } from '../../engine';
import { Texture } from '../../engine/core/pixi';
import { mcMgr, spineMgr, textureMgr } from '../../framework';
import { E_EffectKind } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { changeEffect } from '../manager/effectRow';
import { CLoader } from './CLoader';
import { CSpine } from './CSpine';

afterEach(() => void Object.assign(GameConfig.instance, { IsPause: false, TimeScale: 1 }));

test.each([
  // columns: passes, speed, clock, frame shown after 0.2 s, calls of `endCb` after 0.4 s
  [1, 1, { IsPause: false, TimeScale: 1 }, 6, 1],
  [1, 2, { IsPause: false, TimeScale: 1 }, 9, 1],
  [1, 1, { IsPause: false, TimeScale: 0.5 }, 3, 0],
  [1, 1, { IsPause: true, TimeScale: 1 }, 0, 0],
  [-1, 2, { IsPause: false, TimeScale: 1 }, 2, 0],
])('a clip of ten frames: %i passes at speed %i, clock %o', (times, speed, clock, frame, ends) => {
  const pictures = Array.from({ length: 10 }, () => new SpriteFrame(Texture.EMPTY));
  vi.spyOn(mcMgr, 'loadMc').mockImplementation((key, done) => done(key));
  vi.spyOn(mcMgr, 'getRes').mockReturnValue({ atlas: { getSpriteFrames: () => pictures } } as never);
  const end = vi.fn();
  const clip = new GameNode().addComponent(new CLoader());
  Object.assign(GameConfig.instance, clock);
  clip.playSpeed = speed;
  clip.playMc('hit', times, end);
  for (let i = 0; i < 12; i++) clip.update(1 / 60);
  expect(clip.spriteFrame).toBe(pictures[frame]);
  for (let i = 0; i < 12; i++) clip.update(1 / 60);
  expect(end).toHaveBeenCalledTimes(ends);
  clip.playMc('hit', times);
  for (let i = 0; i < 12; i++) clip.update(1 / 60);
  expect(clip.spriteFrame, 'the second time').toBe(pictures[frame]);
  // Each showing has taken a reference.
  const released = vi.spyOn(mcMgr, 'remove').mockImplementation(() => {});
  released.mockClear();
  clip.node.destroy();
  step(0);
  expect(released).toHaveBeenCalledOnce();
});

test.each([
  ['clip', E_EffectKind.Animation],
  ['picture', E_EffectKind.Sprite],
])('a %s has the size and the place of its row', (_, Type) => {
  vi.spyOn(mcMgr, 'loadMc').mockImplementation((key, done) => done(key));
  vi.spyOn(textureMgr, 'loadRes').mockImplementation(() => {});
  const image = new GameNode().addComponent(new CLoader());
  changeEffect({ Type, Path: 'shot', Scale: 15_000, Offset: [3, 4] } as unknown as EffectRow, null, image, '');
  expect([image.node.scaleX, image.node.x, image.node.y]).toEqual([1.5, 3, 4]);
});

test('a shot can have a tail', () => {
  const picture = new SpriteFrame(Texture.EMPTY);
  vi.spyOn(mcMgr, 'loadMc').mockImplementation((key, done) => done(key));
  vi.spyOn(mcMgr, 'getRes').mockReturnValue({ atlas: { getSpriteFrames: () => [picture] } } as never);
  const ribbon = new GameNode().addComponent(new MotionTrail());
  changeEffect({ Path: 'shot', Type: E_EffectKind.Sprite, MotionStreak: 'tail' } as EffectRow, null, null, '', ribbon);
  expect(ribbon.spriteFrame).toBe(picture);
});

test('a picture appears when it is loaded, unless another one was wanted meanwhile', () => {
  const loaded: (() => void)[] = [];
  vi.spyOn(textureMgr, 'loadRes').mockImplementation((_, done) => void loaded.push(done as () => void));
  const pictures = [new SpriteFrame(Texture.EMPTY), new SpriteFrame(Texture.EMPTY)];
  vi.spyOn(textureMgr, 'getTex').mockImplementation((url) => ({ sf: pictures[Number(url)] }) as never);
  const image = new GameNode().addComponent(new CLoader());
  image.url = '0';
  image.url = '1';
  for (const done of loaded.reverse()) done();
  expect(image.spriteFrame).toBe(pictures[1]);
});

test('a skeleton is released with its node', () => {
  vi.spyOn(spineMgr, 'loadSpine').mockImplementation((_, done) => done('hero'));
  vi.spyOn(spineMgr, 'getSpine').mockReturnValue(undefined);
  const released = vi.spyOn(spineMgr, 'remove').mockImplementation(() => {});
  const figure = new GameNode().addComponent(new CSpine());
  figure.url = 'hero';
  figure.node.destroy();
  step(0);
  expect(released.mock.calls).toEqual([['hero']]);
});
