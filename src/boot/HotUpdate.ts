import { log } from '../framework/log';
import { Http } from './Http';
import type { NativeHost } from './NativeHost';

/** The whole file set: its version, and for each file the version in which it last changed. */
interface Manifest {
  version: string;
  files: Record<string, string>;
}

type File = [path: string, version: string];

const hotPath = 'custom_search_path/hotupdate';
const manifestName = 'hotupdate.json';
/** Files wait here until all have come. */
const arrivals = 'custom_search_path/arrivals';
const PARALLEL = 5;

/** Replaces packaged files of the app by newer ones from the update server. */
export class HotUpdate {
  readonly #host: NativeHost;

  constructor(host: NativeHost) {
    this.#host = host;
  }

  /**
   * Fetches what has changed since `release`, the version of the packaged files, and starts the game anew.
   * Goes on with `done` when there is nothing new, or when anything at all goes wrong: then nothing has changed.
   */
  async checkUpdate(url: string, release: string, done: () => void): Promise<void> {
    try {
      if (await this.#update(url, release)) {
        log('热更完成 重启游戏');
        this.#host.restart();
        return;
      }
    } catch (error) {
      log('不热更 直接进入游戏', String(error));
    }
    done();
  }

  /** Drops everything that was ever downloaded. */
  clearCache(): void {
    this.#host.remove(this.#file(hotPath));
    this.#host.restart();
  }

  async #update(url: string, release: string): Promise<boolean> {
    if (!isTrusted(url)) throw new Error(`${url} is not secure, and its files would run as they come`);
    log('查看搜索路径', this.#host.searchPaths);
    this.#host.createFolder(this.#file(hotPath));
    const local = this.#localManifest(release);
    this.#dropPackaged(local, release);

    log('下载热更头文件', url);
    const remote = parseManifest(await fetchFile(Http.get.bind(Http), url, `/${manifestName}`));
    log(`远程热更文件版本:${remote.version}, 本地热更文件版本:${local.version}`);
    if (compareVersions(local.version, remote.version) >= 0) {
      log('检查热更新, 已是最新;');
      return false;
    }
    const files = Object.entries(remote.files).filter(
      ([, version]) => compareVersions(release, version) < 0 && compareVersions(local.version, version) < 0,
    );
    log('开始下载热更文件', files.length);
    await this.#download(url, files);
    for (const [path] of files) this.#put(`${arrivals}/${path}`, path);
    this.#host.write(this.#file(`${arrivals}/${manifestName}`), JSON.stringify(remote));
    this.#put(`${arrivals}/${manifestName}`, manifestName);
    return files.length > 0;
  }

  async #download(url: string, files: File[]): Promise<void> {
    this.#host.remove(this.#file(arrivals));
    this.#host.createFolder(this.#file(arrivals));
    const waiting = [...files];
    const work = async (): Promise<void> => {
      for (let file = waiting.pop(); file; file = waiting.pop()) {
        const [path, version] = file;
        const bytes = await fetchFile(Http.download.bind(Http), url, `/history/${version}/${path}`);
        const target = this.#file(`${arrivals}/${path}`);
        this.#host.createFolder(target.slice(0, target.lastIndexOf('/')));
        this.#host.write(target, bytes);
        log('文件下载完成:', path);
      }
    };
    try {
      await Promise.all(Array.from({ length: PARALLEL }, work));
    } finally {
      // One that failed ends the others too.
      waiting.length = 0;
    }
  }

  /** Moves an arrived file to where the game looks for it. */
  #put(from: string, path: string): void {
    const target = this.#file(`${hotPath}/${path}`);
    this.#host.createFolder(target.slice(0, target.lastIndexOf('/')));
    this.#host.move(this.#file(from), target);
  }

  #localManifest(release: string): Manifest {
    const path = this.#file(`${hotPath}/${manifestName}`);
    try {
      if (this.#host.exists(path)) return parseManifest(this.#host.readText(path));
    } catch (error) {
      log('the stored manifest is broken, everything is fetched anew:', String(error));
    }
    return { version: release, files: {} };
  }

  /** After an update of the app its own files are the newer ones; older downloads would hide them. */
  #dropPackaged(local: Manifest, release: string): void {
    for (const [path, version] of Object.entries(local.files)) {
      const file = this.#file(`${hotPath}/${path}`);
      if (compareVersions(release, version) >= 0 && this.#host.exists(file)) this.#host.remove(file);
    }
  }

  #file(path: string): string {
    return this.#host.writablePath + path;
  }
}

/** Part by part; below 0 when `b` is newer. A version with more parts than an otherwise equal one is newer. */
export function compareVersions(a: string, b: string): number {
  const first = a.split('.').map(Number);
  const second = b.split('.').map(Number);
  for (const [i, part] of first.entries()) {
    const difference = part - (second[i] ?? 0);
    if (difference) return difference;
  }
  return second.length > first.length ? -1 : 0;
}

/** Scripts come over this address. Only machines of the own network, for development, may do without encryption. */
const isTrusted = (url: string): boolean =>
  /^https:\/\/|^http:\/\/(localhost|127\.\d+\.\d+\.\d+|10\.\d+\.\d+\.\d+|192\.168\.\d+\.\d+|172\.(1[6-9]|2\d|3[01])\.\d+\.\d+)([:/]|$)/.test(
    url,
  );

const isVersion = (value: unknown): boolean => typeof value === 'string' && /^\d+(\.\d+)*$/.test(value);

/** Whether the path leads to a file below the folder it is put to. */
const isInside = (path: string): boolean =>
  !/[\\\0]/.test(path) && path !== manifestName && path.split('/').every((part) => part !== '' && part !== '.' && part !== '..');

function parseManifest(text: string): Manifest {
  const { version, files } = JSON.parse(text) as Partial<Manifest>;
  if (!isVersion(version) || typeof files !== 'object') throw new Error('no manifest');
  const wrong = Object.entries(files).find(([path, changed]) => !isInside(path) || !isVersion(changed));
  if (wrong) throw new Error(`the manifest names ${JSON.stringify(wrong)}`);
  return { version: version as string, files };
}

type Fetch<T> = (url: string, path: string, params: string, done: (error: unknown, data: T | null) => void) => void;

const fetchFile = <T>(fetch: Fetch<T>, url: string, path: string): Promise<T> =>
  new Promise((resolve, reject) => {
    fetch(url, path, `v=${Date.now()}`, (error, data) => (data === null ? reject(new Error(`${path}: ${error}`)) : resolve(data)));
  });
