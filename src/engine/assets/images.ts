import { ImageSource, Texture, TextureSource } from '../core/pixi';
import { app } from '../scene/App';

/** Textures that are in use before their file is loaded, by the file's address. */
const promised = new Map<string, Texture>();

/** The texture of a file that may not be loaded yet. It stays empty until the file is loaded. */
export function promiseImage(url: string, [width, height]: readonly [number, number]): Texture {
  let texture = promised.get(url);
  if (!texture) {
    texture = new Texture({ source: new TextureSource({ width, height }) });
    promised.set(url, texture);
  }
  return texture;
}

/** Passes the texture's picture to `use`, at once or when its file has loaded. False if there is no picture to wait for. */
export function withPicture({ source }: Texture, use: (picture: CanvasImageSource) => void): boolean {
  if (source?.resource) use(source.resource);
  else if ([...promised.values()].some((texture) => texture.source === source)) source.once('update', () => use(source.resource));
  else return false;
  return true;
}

/** Makes a texture of a PNG or JPG file. Headless runs get a texture with the right size and no picture. */
export function decodeImage(url: string, bytes: Uint8Array): Texture | Promise<Texture> {
  if (typeof createImageBitmap === 'undefined') return new Texture({ source: new TextureSource(sizeOf(url, bytes)) });
  // The colours in these files are already multiplied by their alpha.
  const premultiplied = url.includes('pma_');
  return createImageBitmap(new Blob([bytes as BlobPart]), premultiplied ? { premultiplyAlpha: 'none' } : undefined).then(
    (resource) => {
      const awaited = promised.get(url);
      if (awaited) {
        promised.delete(url);
        // Uploaded to the graphics card when it is first drawn, since the running battle may not show it.
        Object.assign(awaited.source, { resource, uploadMethodId: 'image' }).update();
        return awaited;
      }
      const alphaMode = premultiplied ? 'premultiplied-alpha' : 'premultiply-alpha-on-upload';
      // Figures are drawn large for the hero pages, and shown at a fifth of the size in battle. Pages of packages keep their size.
      const source = new ImageSource({ resource, alphaMode, autoGenerateMipmaps: !url.includes('/ui/') });
      // Uploaded now, since the first frame that shows the texture has enough to do.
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
    // Each segment of a JPG gives its length; the one that starts a frame holds the size.
    for (let at = 2; at + 9 < view.byteLength; at += 2 + view.getUint16(at + 2)) {
      const kind = view.getUint8(at + 1);
      if (kind >= 0xc0 && kind <= 0xc3) return { width: view.getUint16(at + 7), height: view.getUint16(at + 5) };
    }
  }
  throw new Error(`${url} is no picture`);
}
