import { attempt } from '../engine/core/guard';
import { log } from '../framework/log';
import { Http, type HttpClient } from './Http';
import { type NativeHost, nativeHost } from './NativeHost';

/** The whole file set: its version, and for each file the version in which it last changed. */
interface Manifest {
  version: string;
  files: Record<string, string>;
}

type File = [path: string, version: string];
type Replaced = [path: string, isOld: boolean];

const MANIFEST = 'hotupdate.json';
const PARALLEL = 5;

/** Replaces packaged files of the app by newer ones from the update server. In a browser there is nothing to replace. */
export class HotUpdater {
  readonly searchPath = 'custom_search_path';
  readonly hotPath = `${this.searchPath}/hotupdate`;
  readonly hotJsonPath = `${this.hotPath}/${MANIFEST}`;
  /** Folder for downloaded files until all of them are complete. */
  readonly #arrivals = `${this.searchPath}/arrivals`;
  /** Folder for old files until all new ones are in place. */
  readonly #replaced = `${this.searchPath}/replaced`;
  /** Lists the files that are being replaced, and whether each existed before. */
  readonly #journal = `${this.searchPath}/replacing.json`;
  readonly #http: HttpClient;

  constructor(http: HttpClient) {
    this.#http = http;
  }

  /**
   * Fetches the files that changed since `release_version`, the version of the packaged files, and restarts the game.
   * Calls `cb` if there is nothing new, and after any error; then no file has changed.
   */
  async checkUpdate(url: string, release_version: string, cb: () => void): Promise<void> {
    try {
      if (nativeHost() && (await this.#update(url, release_version))) {
        log('热更完成 重启游戏');
        this.#host.restart();
        return;
      }
    } catch (error) {
      log('不热更 直接进入游戏', String(error));
    }
    cb();
  }

  /** Compares part by part; below 0 if `versionB` is newer. Of otherwise equal versions the one with more parts is newer. */
  versionCompareHandle(versionA: string, versionB: string): number {
    const a = versionA.split('.').map(Number);
    const b = versionB.split('.').map(Number);
    for (const [i, part] of a.entries()) {
      const difference = part - (b[i] ?? 0);
      if (difference) return difference;
    }
    return b.length > a.length ? -1 : 0;
  }

  /** The stored manifest. If there is none or it is invalid, an empty one. */
  getLocalJson(default_version: string): Manifest {
    const path = this.#file(this.hotJsonPath);
    try {
      if (this.#host.exists(path)) return parseManifest(this.#host.readText(path));
    } catch (error) {
      log('热更json', path, String(error));
    }
    return { version: default_version, files: {} };
  }

  ensureSearchPath(): void {
    this.#host.createFolder(this.#file(this.hotPath));
    log('查看搜索路径', this.#host.searchPaths);
  }

  /** Deletes all downloaded files and restarts the game. */
  clearCache(): void {
    if (!nativeHost()) return;
    this.#host.remove(this.#file(this.hotPath));
    this.#host.restart();
  }

  /**
   * Deletes downloads that are not newer than the packaged files. After an update of the app they would hide the newer
   * packaged files. Returns whether there were any.
   */
  clearUnusedCache(release_version: string): boolean {
    const old = Object.entries(this.getLocalJson(release_version).files)
      .filter(([, version]) => this.versionCompareHandle(release_version, version) >= 0)
      .map(([path]) => this.#file(`${this.hotPath}/${path}`))
      .filter((file) => this.#host.exists(file));
    for (const file of old) this.#host.remove(file);
    return old.length > 0;
  }

  get #host(): NativeHost {
    const host = nativeHost();
    if (!host) throw new Error('only the app has files of its own');
    return host;
  }

  async #update(url: string, release: string): Promise<boolean> {
    if (!isTrusted(url)) throw new Error(`"${url}" is not a secure address, and its files would run as they come`);
    this.ensureSearchPath();
    // After an interrupted update, or an update of the app, the running files are partly old and partly new.
    if (this.#restore() || this.clearUnusedCache(release)) return true;
    const local = this.getLocalJson(release);

    log('下载热更头文件', url);
    const remote = parseManifest(await fetchFile(this.#http.get.bind(this.#http), url, `/${MANIFEST}`));
    log(`远程热更文件版本:${remote.version}, 本地热更文件版本:${local.version}`);
    if (this.versionCompareHandle(local.version, remote.version) >= 0) {
      log('检查热更新, 已是最新;');
      return false;
    }
    const files = Object.entries(remote.files).filter(
      ([, version]) => this.versionCompareHandle(release, version) < 0 && this.versionCompareHandle(local.version, version) < 0,
    );
    try {
      await this.#download(url, files);
      this.#host.write(this.#file(`${this.#arrivals}/${MANIFEST}`), JSON.stringify(remote));
      this.#apply([...files.map(([path]) => path), MANIFEST]);
    } finally {
      // The device may be full.
      this.#host.remove(this.#file(this.#arrivals));
    }
    return files.length > 0;
  }

  async #download(url: string, files: readonly File[]): Promise<void> {
    log('开始下载热更文件');
    this.#host.remove(this.#file(this.#arrivals));
    this.#host.createFolder(this.#file(this.#arrivals));
    const waiting = [...files];
    let answered = 0;
    let isOver = false;
    const work = async (): Promise<void> => {
      for (let file = waiting.pop(); file; file = waiting.pop()) {
        const [path, version] = file;
        log('正在下载文件:', path);
        const address = `/history/${version}/${path.split('/').map(encodeURIComponent).join('/')}`;
        const bytes = await fetchFile(this.#http.download.bind(this.#http), url, address);
        if (isOver) return;
        if (isMissing(path, bytes)) throw new Error(`${address} is not there`);
        const target = this.#file(`${this.#arrivals}/${path}`);
        this.#host.createFolder(folderOf(target));
        this.#host.write(target, bytes);
        answered += 1;
        log(`文件下载完成 [${answered}/${files.length}], ${path}`);
      }
    };
    try {
      await Promise.all(Array.from({ length: PARALLEL }, work));
    } finally {
      // After a failed download the others stop, too.
      isOver = true;
    }
  }

  /** Moves all downloaded files to where the game loads files from. If one fails, the old files stay. */
  #apply(paths: readonly string[]): void {
    const list: Replaced[] = paths.map((path) => [path, this.#host.exists(this.#file(`${this.hotPath}/${path}`))]);
    this.#host.remove(this.#file(this.#replaced));
    this.#host.write(this.#file(this.#journal), JSON.stringify(list));
    try {
      for (const [path, isOld] of list) {
        if (isOld) this.#move(path, this.hotPath, this.#replaced);
        this.#move(path, this.#arrivals, this.hotPath);
      }
    } catch (error) {
      this.#restore();
      throw error;
    }
    this.#host.remove(this.#file(this.#journal));
    this.#host.remove(this.#file(this.#replaced));
  }

  /** Reverts an interrupted update. False if there is none. */
  #restore(): boolean {
    const journal = this.#file(this.#journal);
    if (!this.#host.exists(journal)) return false;
    // The list is written before the first file is moved. If it is incomplete, no file was moved.
    const list = attempt('reading the list of replaced files', (): Replaced[] => JSON.parse(this.#host.readText(journal))) ?? [];
    for (const [path, isOld] of list) {
      if (!isOld) this.#host.remove(this.#file(`${this.hotPath}/${path}`));
      else if (this.#host.exists(this.#file(`${this.#replaced}/${path}`))) this.#move(path, this.#replaced, this.hotPath);
    }
    this.#host.remove(journal);
    return list.length > 0;
  }

  #move(path: string, from: string, to: string): void {
    const target = this.#file(`${to}/${path}`);
    this.#host.createFolder(folderOf(target));
    this.#host.move(this.#file(`${from}/${path}`), target);
  }

  #file(path: string): string {
    return this.#host.writablePath + path;
  }
}

/** Scripts come from this address, so it must use https. Only machines of the local network may use http, for development. */
const isTrusted = (url: string): boolean =>
  /^https:\/\/|^http:\/\/(localhost|127\.\d+\.\d+\.\d+|10\.\d+\.\d+\.\d+|192\.168\.\d+\.\d+|172\.(1[6-9]|2\d|3[01])\.\d+\.\d+)([:/]|$)/.test(
    url,
  );

const isVersion = (value: unknown): boolean => typeof value === 'string' && /^\d+(\.\d+)*$/.test(value);

/** Whether the path leads to a file below its target folder. */
const isInside = (path: string): boolean =>
  !/[\\\0]/.test(path) && path !== MANIFEST && path.split('/').every((part) => part !== '' && part !== '.' && part !== '..');

/** Some servers send an empty file or their front page in place of a missing file. */
const isMissing = (path: string, bytes: Uint8Array): boolean =>
  !bytes.length || (!path.endsWith('.html') && /^\s*<(!doctype )?html/i.test(new TextDecoder().decode(bytes.subarray(0, 100))));

const folderOf = (file: string): string => file.slice(0, file.lastIndexOf('/'));

function parseManifest(text: string): Manifest {
  const { version, files } = JSON.parse(text) as Partial<Manifest>;
  if (!isVersion(version) || typeof files !== 'object') throw new Error('no manifest');
  const wrong = Object.entries(files).find(([path, changed]) => !isInside(path) || !isVersion(changed));
  if (wrong) throw new Error(`the manifest names ${JSON.stringify(wrong)}`);
  return { version: version as string, files };
}

type Fetch<T> = (url: string, path: string, params: string, callback: (err: unknown, data: T | null) => void) => void;

const fetchFile = <T>(fetch: Fetch<T>, url: string, path: string): Promise<T> =>
  new Promise((resolve, reject) => {
    fetch(url, path, `v=${Date.now()}`, (err, data) => (data === null ? reject(new Error(`${path}: ${err}`)) : resolve(data)));
  });

/** The updater that the boot scene runs before it loads the game. */
export const HotUpdate = new HotUpdater(Http);
