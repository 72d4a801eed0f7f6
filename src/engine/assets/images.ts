import {
  ExtensionType,
  extensions,
  type GLTextureUploader,
  glUploadImageResource,
  ImageSource,
  Texture,
  TextureSource,
} from '../core/pixi';
import { app } from '../scene/App';

/** The files of textures, as images that the browser decodes only when it needs them. */
const files = new WeakMap<TextureSource, HTMLImageElement>();

/** Uploads a decoded picture, then frees it: phones close pages that keep every picture twice. */
const uploader: GLTextureUploader = {
  id: 'file',
  upload(source, ...place) {
    glUploadImageResource.upload(source, ...place);
    const file = files.get(source);
    if (!file || source.resource === file) return;
    source.resource.close();
    source.resource = file;
  },
};
extensions.add({ extension: { type: ExtensionType.TextureUploaderWebGL, name: uploader.id }, ...uploader });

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
  const blob = new Blob([bytes as BlobPart]);
  const bitmap = createImageBitmap(blob, premultiplied ? { premultiplyAlpha: 'none' } : undefined);
  return Promise.all([bitmap, openImage(blob)]).then(
    ([resource, file]) => {
      const awaited = promised.get(url);
      if (awaited) {
        promised.delete(url);
        files.set(awaited.source, file);
        // Uploaded to the graphics card when it is first drawn, since the running battle may not show it.
        Object.assign(awaited.source, { resource, uploadMethodId: uploader.id }).update();
        return awaited;
      }
      const alphaMode = premultiplied ? 'premultiplied-alpha' : 'premultiply-alpha-on-upload';
      // Figures are drawn large for the hero pages, and shown at a fifth of the size in battle. Pages of packages keep their size.
      const source = new ImageSource({ resource, alphaMode, autoGenerateMipmaps: !url.includes('/ui/') });
      files.set(source, file);
      // Stays on the graphics card until it is released: to decode it again would hold up the game.
      Object.assign(source, { uploadMethodId: uploader.id, autoGarbageCollect: false });
      // Uploaded now, since the first frame that shows the texture has enough to do.
      app.renderer?.texture.initSource(source);
      return new Texture({ source });
    },
    () => {
      throw new Error(`${url} is no picture`);
    },
  );
}

async function openImage(file: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = URL.createObjectURL(file);
  try {
    await new Promise((done, fail) => Object.assign(image, { onload: done, onerror: fail }));
  } finally {
    URL.revokeObjectURL(image.src);
  }
  return image;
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
