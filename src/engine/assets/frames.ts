import type { Texture } from '../core/pixi';
import { Atlas } from '../draw/Atlas';
import { SpriteFrame } from '../draw/SpriteFrame';
import type { PropertyList, PropertyValue } from './propertyList';

const numbers = (value: PropertyValue): number[] => String(value).replaceAll(/[{}]/g, '').split(',').map(Number);

/** Cuts a texture into the frames that a property list describes, in its order. */
export function cutFrames(texture: Texture, description: PropertyList): Atlas {
  const atlas = new Atlas(texture);
  const frames = description.frames;
  if (typeof frames !== 'object' || Array.isArray(frames)) throw new Error('the property list names no frames');
  for (const [name, entry] of Object.entries(frames)) {
    const frame = new SpriteFrame(texture);
    frame.name = name;
    for (const [key, value] of Object.entries(entry)) {
      const [a = 0, b = 0, c = 0, d = 0] = numbers(value as PropertyValue);
      if (key === 'spriteOffset') frame.offset.set(a, b);
      else if (key === 'spriteSourceSize') Object.assign(frame.originalSize, { width: a, height: b });
      else if (key === 'textureRect') Object.assign(frame.rect, { x: a, y: b, width: c, height: d });
      else if (key === 'textureRotated') frame.rotated = value === true;
    }
    atlas.add(frame);
  }
  return atlas;
}
