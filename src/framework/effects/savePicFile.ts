import { log } from '../log';

/** Part of the native app that stores pictures. Missing in a browser. */
interface PictureHost {
  readonly writablePath: string;
  write(path: string, data: Uint8Array): void;
  callStatic(className: string, method: string, signature: string, ...args: string[]): void;
}

const FAILED = 'save image data failed!';

/** Saves pixels (red, green, blue and alpha of each) as a PNG file of the app, and makes it visible to other apps. */
export async function savePicFile(
  data: Uint8ClampedArray<ArrayBuffer>,
  width: number,
  height: number,
  done: (error: Error | null, isSaved?: boolean) => void,
  filename = 'render_to_sprite_image.png',
): Promise<void> {
  const host = (globalThis as { nativeHost?: PictureHost }).nativeHost;
  if (!host) return;
  const path = host.writablePath + filename;
  try {
    const canvas = new OffscreenCanvas(width, height);
    canvas.getContext('2d')?.putImageData(new ImageData(data, width, height), 0, 0);
    const file = await canvas.convertToBlob();
    host.write(path, new Uint8Array(await file.arrayBuffer()));
  } catch (error) {
    log(FAILED, error);
    done(new Error(FAILED));
    return;
  }
  log('save image data success, file:', path);
  host.callStatic('com/acornrun/game/NativeUtils', 'saveFile', '(Ljava/lang/String;)V', path);
  done(null, true);
}
