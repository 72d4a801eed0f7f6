import { expect, test } from 'vitest';
import { bundle, GameNode, Sprite, setFileReader, step, type Texture } from '../../engine';
import { Cfg } from '../data/Cfg';
import { Color } from './Color';
import { distanceField, EDT } from './distance';
import { Material } from './Material';

test('colours are converted between RGB and HSV', () => {
  expect([Color.rgb2hsv(255, 0, 0), Color.rgb2hsv(0, 0, 0), Color.rgb2hsv(255, 0, 255)]).toEqual([
    { h: 0, s: 1, v: 1 },
    { h: 0, s: 0, v: 0 },
    { h: 300, s: 1, v: 1 },
  ]);
  expect([Color.hsv2rgb(120, 1, 1), Color.hsv2rgb(77, 0, 0.5)]).toEqual([
    { r: 0, g: 1, b: 0 },
    { r: 0.5, g: 0.5, b: 0.5 },
  ]);
});

test('distance fields follow the outline of a shape', () => {
  const far = 1e10;
  const row = Float64Array.of(far, far, 0, far, far);
  EDT(row, 5, 1);
  expect([...row]).toEqual([2, 1, 0, 1, 2]);
  const grid = Float64Array.of(0, far, far, far, far, far, far, far, far);
  EDT(grid, 3, 3);
  expect(grid[8]).toBeCloseTo(Math.hypot(2, 2));
  expect([...distanceField(Uint8Array.of(0, 0, 255, 255, 255), 5, 1)]).toEqual([128, 159, 223, 255, 255]);
});

test('a row of the table Material changes how a sprite is drawn', async () => {
  setFileReader(() => new TextEncoder().encode('["materials/fix_red.mtl","materials/notes.txt"]'));
  const materials = new Material();
  materials.loadMats(bundle('/effects'));
  step(1 / 60);
  await new Promise((resolve) => setImmediate(resolve));
  setFileReader();
  Cfg.loadJson({ Material: [{ Id: 3, name: 'fix_red', params: '{"percent":0.5,"textrue":1}' } as { Id: number }] });
  const sprite = new GameNode().addComponent(Sprite);
  const texture = {} as Texture;
  materials.setMat(sprite, 3, texture);
  expect(Object.keys(materials.matMap)).toEqual(['fix_red']);
  expect(['percent', 'textrue'].map((name) => sprite.getMaterial()?.getProperty(name))).toEqual([0.5, texture]);
});
