import { ImageSource, Texture, TextureSource } from '../core/pixi';
import { app } from '../scene/App';

/** Figures are drawn for the hero pages and shown at a fifth of the size in battle. */
const SMALLER = { autoGenerateMipmaps: true };

/** Textures that are in use already, by the address of the file that fills them. */
const promised = new Map<string, Texture>();

/** The texture that this file will give: nothing is seen of it until somebody loads the file. */
export function promiseImage(url: string, [width, height]: readonly [number, number]): Texture {
  let texture = promised.get(url);
  if (!texture) {
    texture = new Texture({ source: new TextureSource({ width, height, ...SMALLER }) });
    promised.set(url, texture);
  }
  return texture;
}

/** Hands over what a texture shows: at once, or when its file has come. False when there is nothing to have. */
export function withPicture({ source }: Texture, use: (picture: CanvasImageSource) => void): boolean {
  if (source?.resource) use(source.resource);
  else if ([...promised.values()].some((texture) => texture.source === source)) source.once('update', () => use(source.resource));
  else return false;
  return true;
}

/** Makes a texture of a PNG or JPG file. Without a page it has the picture's size, but nothing to draw. */
export function decodeImage(url: string, bytes: Uint8Array): Texture | Promise<Texture> {
  if (typeof createImageBitmap === 'undefined') return new Texture({ source: new TextureSource(sizeOf(url, bytes)) });
  // The pixels of such a file carry their alpha already.
  const premultiplied = url.includes('pma_');
  return createImageBitmap(new Blob([bytes as BlobPart]), premultiplied ? { premultiplyAlpha: 'none' } : undefined).then(
    (resource) => {
      const awaited = promised.get(url);
      if (awaited) {
        promised.delete(url);
        // It goes to the graphics card when it is drawn: a battle may be running, and show nothing of it.
        Object.assign(awaited.source, { resource, uploadMethodId: 'image' }).update();
        return awaited;
      }
      const alphaMode = premultiplied ? 'premultiplied-alpha' : 'premultiply-alpha-on-upload';
      const source = new ImageSource({ resource, alphaMode, ...SMALLER });
      // Here and not in the first frame that shows it: that one has enough to do.
      app.renderer?.texture.initSource(source);
      return new Texture({ source });
    },
    () => {
      throw new Error(`${url} is no picture`);
    },
  );
}

function sizeOf(url: string, bytes: Uint8Array): { width: number; height: number } {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  if (view.byteLength > 24 && view.getUint32(0) === 0x89504e47) return { width: view.getUint32(16), height: view.getUint32(20) };
  if (view.byteLength > 4 && view.getUint16(0) === 0xffd8) {
    // Each part of a JPG names its length; the one that begins a frame holds the size.
    for (let at = 2; at + 9 < view.byteLength; at += 2 + view.getUint16(at + 2)) {
      const kind = view.getUint8(at + 1);
      if (kind >= 0xc0 && kind <= 0xc3) return { width: view.getUint16(at + 7), height: view.getUint16(at + 5) };
    }
  }
  throw new Error(`${url} is no picture`);
}
