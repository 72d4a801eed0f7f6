import { withPicture } from '../engine';
import { ImageSource, type Rectangle, Texture } from '../engine/core/pixi';

/** Copies a pattern out of its page: repeated within a larger texture it would show seams. */
export function cutPattern(page: Texture, frame: Rectangle): Texture {
  if (typeof document === 'undefined') return new Texture({ source: page.source, frame });
  const { x, y, width, height } = frame;
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const source = new ImageSource({ resource: canvas, autoGenerateMipmaps: true, addressMode: 'repeat' });
  const there = withPicture(page, (picture) => {
    canvas.getContext('2d')?.drawImage(picture, x, y, width, height, 0, 0, width, height);
    source.update();
  });
  return new Texture(there ? { source } : { source: page.source, frame });
}
