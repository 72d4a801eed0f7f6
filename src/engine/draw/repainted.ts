import { withPicture } from '../assets/images';
import { Texture } from '../core/pixi';

type Copies = WeakMap<Texture, Texture>;

const grays: Copies = new WeakMap();
const whites: Copies = new WeakMap();

/** Greyed pictures also turn pale, so that outlines and shadows do not stand out. */
const PALE = 0xb8c0d6;
const SHARE = 0.42;

/** The grey that stands for a colour. */
export function grayOf(color: number): number {
  const light = ((color >> 16) & 255) * 0.3 + ((color >> 8) & 255) * 0.59 + (color & 255) * 0.11;
  const mix = (shift: number): number => Math.round(light * (1 - SHARE) + ((PALE >> shift) & 255) * SHARE) << shift;
  return mix(16) | mix(8) | mix(0);
}

/** The picture in grey. */
export const grayTexture = (texture: Texture): Texture =>
  repaint(texture, grays, (pen, { width, height }) => {
    pen.globalCompositeOperation = 'saturation';
    pen.fillStyle = '#888';
    pen.fillRect(0, 0, width, height);
    pen.globalAlpha = SHARE;
    pen.globalCompositeOperation = 'source-over';
    pen.fillStyle = `#${PALE.toString(16)}`;
    pen.fillRect(0, 0, width, height);
  });

/** The picture in white; dark parts stay slightly visible. */
export const whiteTexture = (texture: Texture): Texture =>
  repaint(texture, whites, (pen, { width, height }) => {
    pen.globalAlpha = 0.92;
    pen.fillStyle = '#fff';
    pen.fillRect(0, 0, width, height);
  });

/** Copies the texture with other colours. A copy is painted once, which costs less than a filter on every sprite that uses it. */
function repaint(texture: Texture, copies: Copies, paint: (pen: CanvasRenderingContext2D, canvas: HTMLCanvasElement) => void): Texture {
  const known = copies.get(texture);
  if (known) return known;
  if (typeof document === 'undefined' || texture.rotate) return texture;
  const { x, y, width, height } = texture.frame;
  const scale = texture.source.resolution;
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(width * scale));
  canvas.height = Math.max(1, Math.round(height * scale));
  const pen = canvas.getContext('2d');
  if (!pen) return texture;
  // The renderer lets go of copies that were not drawn for a minute. Otherwise it would keep those of released pictures for ever.
  const { source } = Texture.from({ resource: canvas, resolution: scale, autoGarbageCollect: true }, true);
  const there = withPicture(texture, (picture) => {
    const draw = (): void => pen.drawImage(picture, x * scale, y * scale, width * scale, height * scale, 0, 0, canvas.width, canvas.height);
    draw();
    paint(pen, canvas);
    pen.globalAlpha = 1;
    pen.globalCompositeOperation = 'destination-in';
    draw();
    source.update();
  });
  if (!there) return texture;
  const copy = new Texture({ source, orig: texture.orig.clone(), trim: texture.trim?.clone() });
  copies.set(texture, copy);
  return copy;
}
