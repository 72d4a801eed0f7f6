import { Resvg } from '@resvg/resvg-js';
import { bodies, drawing, type Figure, partsOf, silhouettes } from '../../../content/pictures/drawing/core';
import type { Picture } from '../../pictures/picture';
import type { Layer, SkeletonSource } from './skeleton';

/** A picture that is attached to a bone. */
export interface Piece {
  layer: string;
  bone: string;
  additive: boolean;
  picture: Picture;
  /** Position of the picture's upper left corner in the drawing. */
  left: number;
  top: number;
}

/** Cuts drawings into one picture for each run of parts on the same bone. The outline of a bone's parts is a picture behind them. */
export function cut(key: string, source: SkeletonSource): Piece[] {
  const pieces: Piece[] = [];
  const scale = source.sharpness ?? source.size;
  for (const [name, layer] of Object.entries(source.layers)) {
    const { parts, outline } = partsOf(layer.draw);
    const bones = bonesOf(`${key}, ${name}`, layer, parts.length);
    for (const bone of bones) if (!source.bones[bone]) throw new Error(`skeleton ${key}, layer ${name}: there is no bone "${bone}"`);
    const add = (bone: string, draw: () => string): void => {
      const box = boxOf(draw);
      if (!box) return;
      const [left, top, width, height] = box;
      const picture = { name: `p${pieces.length}`, width, height, scale, svg: drawing(left, top, width, height, draw) };
      pieces.push({ layer: name, bone, additive: layer.additive ?? false, picture, left, top });
    };
    for (const bone of new Set(bones)) {
      const own = parts.filter((_, i) => bones[i] === bone);
      if (outline) add(bone, () => silhouettes(own, outline));
    }
    let run: Figure['parts'] = [];
    for (const [i, part] of parts.entries()) {
      run = [...run, part];
      if (bones[i + 1] === bones[i]) continue;
      const taken = run;
      add(bones[i] as string, () => bodies(taken));
      run = [];
    }
  }
  return pieces;
}

function bonesOf(name: string, layer: Layer, count: number): string[] {
  const bones = layer.bones.split(' ').flatMap((entry) => {
    const [bone = '', times = '1'] = entry.split('*');
    return Array<string>(Number(times)).fill(bone);
  });
  if (bones.length === 1) return Array<string>(count).fill(bones[0] as string);
  if (bones.length !== count) throw new Error(`skeleton ${name}: the drawing has ${count} parts, but ${bones.length} bones are named`);
  return bones;
}

/** Left, top, width and height of a drawing in whole units; null if it is empty. */
function boxOf(draw: () => string): [number, number, number, number] | null {
  const box = new Resvg(drawing(0, 0, 100, 100, draw), { font: { loadSystemFonts: false } }).getBBox();
  if (!box) return null;
  const left = Math.floor(box.x) - 1;
  const top = Math.floor(box.y) - 1;
  return [left, top, Math.ceil(box.x + box.width) + 1 - left, Math.ceil(box.y + box.height) + 1 - top];
}
