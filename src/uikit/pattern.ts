import { ImageSource, type Rectangle, Texture } from '../engine/core/pixi';

/** Cuts a pattern out of its page: repeated within a larger picture it would show seams. */
export function cutPattern(page: Texture, frame: Rectangle): Texture {
  const { resource } = page.source;
  if (!resource || typeof document === 'undefined') return new Texture({ source: page.source, frame });
  const { x, y, width, height } = frame;
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  canvas.getContext('2d')?.drawImage(resource as CanvasImageSource, x, y, width, height, 0, 0, width, height);
  return new Texture({ source: new ImageSource({ resource: canvas, autoGenerateMipmaps: true, addressMode: 'repeat' }) });
}
