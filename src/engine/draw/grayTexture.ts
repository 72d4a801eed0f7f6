import { Texture } from '../core/pixi';

const copies = new WeakMap<Texture, Texture>();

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
  pen.globalCompositeOperation = 'destination-in';
  draw();
  const { source } = Texture.from({ resource: canvas, resolution: scale }, true);
  const copy = new Texture({ source, orig: texture.orig.clone(), trim: texture.trim?.clone() });
  copies.set(texture, copy);
  return copy;
}
