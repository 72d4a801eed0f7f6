import { guard } from '../core/guard';
import { Texture } from '../core/pixi';
import { scheduler } from '../core/Scheduler';
import { AudioClip } from '../sound/AudioClip';
import { distrust, readFile } from './files';
import { decodeImage } from './images';
import { type PropertyList, parsePropertyList } from './propertyList';

/** What a file gives, by its extension. */
export type RemoteAsset = Texture | AudioClip | PropertyList | Uint8Array | string | object;

/** Called with an error or with the asset. */
export type Loaded<T> = (...result: [error: Error, asset: undefined] | [error: null, asset: T]) => void;

type Decode = (url: string, bytes: Uint8Array) => RemoteAsset | Promise<RemoteAsset>;

const text = (bytes: Uint8Array): string => new TextDecoder().decode(bytes);
const asText: Decode = (_, bytes) => text(bytes);
const asSound: Decode = (_, bytes) => AudioClip.decode(bytes);
const asBytes: Decode = (_, bytes) => bytes;

const decoders: Record<string, Decode> = {
  png: decodeImage,
  jpg: decodeImage,
  mp3: asSound,
  wav: asSound,
  plist: (_, bytes) => parsePropertyList(text(bytes)),
  json: (_, bytes) => JSON.parse(text(bytes)),
  atlas: asText,
  txt: asText,
  proto: asText,
};

/** Cached textures and sounds, until they are released. Other files are not cached. */
const kept = new Map<string, RemoteAsset>();
const waiting = new Map<string, Loaded<never>[]>();
/** How often in a row a file was broken or missing, by its address. */
const faults = new Map<string, number>();
const arrivals = {};

/**
 * Fetches one file: PNG and JPG give a Texture, MP3 and WAV an AudioClip, a property list its dictionary,
 * JSON its value, atlas, text and schema files their text, everything else bytes.
 * Runs `done` within the call for cached assets, later for others.
 */
export function loadRemote<T extends RemoteAsset>(url: string, done: Loaded<T>): void {
  const asset = kept.get(url);
  if (asset) {
    answer([done as Loaded<never>], null, asset);
    return;
  }
  const others = waiting.get(url);
  if (others) {
    others.push(done as Loaded<never>);
    return;
  }
  waiting.set(url, [done as Loaded<never>]);
  try {
    const bytes = readFile(url);
    if (bytes instanceof Promise) bytes.then((b) => decode(url, b)).catch((error) => finish(url, error));
    else scheduler.scheduleOnce(arrivals, () => decode(url, bytes));
  } catch (error) {
    scheduler.scheduleOnce(arrivals, () => finish(url, error));
  }
}

/** Frees a texture or sound. A sprite that still shows the texture keeps it in memory until the sprite is gone. */
export function releaseRemote(asset: RemoteAsset): void {
  for (const [url, other] of kept) if (other === asset) kept.delete(url);
  if (asset instanceof Texture) asset.source.unload();
}

function decode(url: string, bytes: Uint8Array): void {
  const extension = /\.(\w+)(?:[?#]|$)/.exec(url.slice(url.lastIndexOf('/')))?.[1]?.toLowerCase() ?? '';
  try {
    const asset = (decoders[extension] ?? asBytes)(url, bytes);
    if (asset instanceof Promise)
      asset.then(
        (a) => finish(url, null, a),
        (error) => finish(url, error),
      );
    else finish(url, null, asset);
  } catch (error) {
    finish(url, error);
  }
}

function finish(url: string, error: unknown, asset?: RemoteAsset): void {
  const callbacks = waiting.get(url) ?? [];
  waiting.delete(url);
  if (error === null) faults.delete(url);
  else complain(url);
  if (asset instanceof Texture || asset instanceof AudioClip) kept.set(url, asset);
  answer(callbacks, error, asset);
}

/**
 * Next time the file comes from the server instead of the browser's cache. If it stays broken, that happens ever more rarely: a
 * phone that cannot decode the music would download it every few seconds.
 */
function complain(url: string): void {
  const count = (faults.get(url) ?? 0) + 1;
  faults.set(url, count);
  if (Number.isInteger(Math.log2(count))) distrust(url);
}

function answer(callbacks: Loaded<never>[], error: unknown, asset?: RemoteAsset): void {
  const problem = error === null ? null : error instanceof Error ? error : new Error(String(error));
  for (const callback of callbacks) guard(() => (problem ? callback(problem, undefined) : callback(null, asset as never)));
}
