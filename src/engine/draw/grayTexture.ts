import { Texture } from '../core/pixi';

const copies = new WeakMap<Texture, Texture>();

/** What is greyed turns pale as well: its outline and its shadows no longer stand out. */
const PALE = 0xb8c0d6;
const SHARE = 0.42;

/** The grey that stands for a colour. */
export function grayOf(color: number): number {
  const light = ((color >> 16) & 255) * 0.3 + ((color >> 8) & 255) * 0.59 + (color & 255) * 0.11;
  const mix = (shift: number): number => Math.round(light * (1 - SHARE) + ((PALE >> shift) & 255) * SHARE) << shift;
  return mix(16) | mix(8) | mix(0);
}

/**
 * The picture without its colours. Each is painted once and then drawn like any other, which costs less
 * than a filter over everything that is greyed.
 */
export function grayTexture(texture: Texture): Texture {
  const known = copies.get(texture);
  if (known) return known;
  const resource = texture.source?.resource as CanvasImageSource | undefined;
  if (typeof document === 'undefined' || !resource || texture.rotate) return texture;
  const { x, y, width, height } = texture.frame;
  const scale = texture.source.resolution;
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(width * scale));
  canvas.height = Math.max(1, Math.round(height * scale));
  const pen = canvas.getContext('2d');
  if (!pen) return texture;
  const draw = (): void => pen.drawImage(resource, x * scale, y * scale, width * scale, height * scale, 0, 0, canvas.width, canvas.height);
  draw();
  pen.globalCompositeOperation = 'saturation';
  pen.fillStyle = '#888';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.globalAlpha = SHARE;
  pen.globalCompositeOperation = 'source-over';
  pen.fillStyle = `#${PALE.toString(16)}`;
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.globalAlpha = 1;
  pen.globalCompositeOperation = 'destination-in';
  draw();
  const { source } = Texture.from({ resource: canvas, resolution: scale }, true);
  const copy = new Texture({ source, orig: texture.orig.clone(), trim: texture.trim?.clone() });
  copies.set(texture, copy);
  return copy;
}
