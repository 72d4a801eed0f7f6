import { type AnimationFile, type BoneValue, boneValues, type Key, parseKeys } from '../../../src/engine/skeleton/format';
import type { Piece } from './pieces';
import type { Animation, Course, Move, SkeletonSource } from './skeleton';

function keysOf(course: Course, { seconds, once }: Animation): Key[] {
  if (typeof course === 'string') return parseKeys(course);
  const values = once ? course : [...course, course[0] as number];
  return values.map((value, i) => [+((seconds * i) / Math.max(1, values.length - 1)).toFixed(4), value, 'sineInOut']);
}

const isBoneValue = (name: string): name is BoneValue => boneValues.includes(name as BoneValue);
const sized = (name: string): boolean => name === 'x' || name === 'y';

/** Whether a bone is `carrier` itself or below it in the tree of bones. */
function hangsOn(bone: string | undefined, carrier: string, source: SkeletonSource): boolean {
  return bone !== undefined && (bone === carrier || hangsOn(source.bones[bone]?.[2], carrier, source));
}

export function animationFile(name: string, source: SkeletonSource, pieces: readonly Piece[]): AnimationFile {
  const animation = source.animations[name] as Animation;
  const bones = Object.keys(source.bones);
  const file: AnimationFile = { duration: animation.seconds, bones: [], slots: [] };
  for (const [bone, move] of Object.entries(animation.move ?? {})) {
    const index = bones.indexOf(bone);
    if (index < 0) throw new Error(`animation ${name} moves "${bone}", which is no bone`);
    for (const [value, course] of Object.entries(move) as [keyof Move, Course][]) {
      const keys = keysOf(course, animation);
      if (value === 'opacity') {
        for (const [slot, piece] of pieces.entries()) if (hangsOn(piece.bone, bone, source)) file.slots.push({ slot, keys });
        continue;
      }
      const scaled = sized(value) ? keys.map(([time, v, ease]): Key => [time, v * source.size, ease]) : keys;
      for (const one of value === 'scale' ? (['scaleX', 'scaleY'] as const) : [value])
        if (isBoneValue(one)) file.bones.push({ bone: index, value: one, keys: scaled });
    }
  }
  const layers = Object.keys(source.layers);
  const shown = (animation.show ?? layers.find((layer) => !source.layers[layer]?.lasting) ?? '').split(' ');
  for (const layer of shown) if (layer && !layers.includes(layer)) throw new Error(`animation ${name} shows "${layer}", which is no layer`);
  const hidden = [...pieces.keys()].filter((i) => {
    const { layer } = pieces[i] as Piece;
    return !source.layers[layer]?.lasting && !shown.includes(layer);
  });
  return hidden.length ? { ...file, hidden } : file;
}
