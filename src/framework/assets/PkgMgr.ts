import { distrust, type Texture } from '../../engine';
import type { ChildData, PackageData } from '../../uikit';
import { KitPackage } from '../../uikit';
import { Wait } from '../core/Wait';
import { EmptyFunc } from '../data/EmptyFunc';
import { log } from '../log';
import { setup } from '../setup';
import { assetMgr } from './AssetsMgr';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, caches, type Fetched } from './BaseTickMgr';
import { LatePages } from './LatePages';
import { type TextureRes, textureMgr } from './TextureMgr';

/** Bytes of pictures above which unused ones are freed early. Browsers close pages that fill a phone's memory. */
const ROOM = 150_000_000;
/** Milliseconds for which an unused picture stays even then, since players often return to the last screen. */
const STAY = 3000;

// The texture cache frees the pages of packages.
KitPackage.releaseTexture = () => {};

/** A package with its references: to its pages, and to the packages whose components it uses. */
export class PkgRes extends BaseRes {
  constructor(
    url: string,
    readonly pages: readonly TextureRes[],
    readonly uses: readonly PkgRes[],
  ) {
    super(url);
  }

  protected override release(): void {
    KitPackage.remove(this.url);
    // Pages that could not be loaded leave holes in the list.
    this.pages.forEach((page) => {
      textureMgr.remove(page.url);
    });
    // These packages have been unused for as long as this one, so their time stays as it is.
    for (const other of this.uses) other.count -= 1;
    log('移除ui:', this.url);
  }
}

/** Names of the packages whose items a package uses. */
function usedBy(data: PackageData): string[] {
  const names = new Set<string>();
  const note = (address?: string): void => {
    const [name, item] = (address ?? '').replace('ui://', '').split('/');
    if (name && item && name !== data.name) names.add(name);
  };
  const look = (child: ChildData): void => {
    note(child.icon);
    if (child.kind === 'component') note(child.component);
    if (child.kind === 'image') note(child.picture);
    if (child.kind === 'list') note(child.cell);
    for (const { property, values } of child.rules ?? []) if (property === 'icon') for (const value of values) note(String(value ?? ''));
  };
  for (const component of data.components) component.children.forEach(look);
  return [...names];
}

/** Packages of the user interface, by name. Each successful request holds a reference. */
class PkgMgr extends BaseTickMgr<PkgRes> {
  /** Number of references to packages that are still loading. */
  readonly #early = new Map<string, number>();
  /** Packages that each loading package waits for. */
  readonly #needs = new Map<string, readonly string[]>();
  readonly #late = new LatePages();

  /** Loads the pages that were left out at the start, of packages in use. From now on packages load with all their pages. */
  loadLatePages(): Promise<void> {
    return this.#late.fetchAll();
  }

  loadPkg(name: string, done: (failed: boolean, pkg?: PkgRes) => void): void {
    if (!this.hasRes(name)) this.#early.set(name, (this.#early.get(name) ?? 0) + 1);
    else this.getRes(name);
    this.load(
      name,
      (finish) => this.#fetch(name, finish),
      () => done(false, this.resCache.get(name)),
      () => done(true),
    );
  }

  /** Loads the package of a view class. */
  loadClazz(cls: { getPKG(): string }, done: (failed: boolean, pkg?: PkgRes) => void): void {
    this.loadPkg(cls.getPKG(), done);
  }

  /** Returns the entry, and adds a reference. */
  getPkg(name: string): PkgRes | undefined {
    return this.getRes(name);
  }

  override remove(name: string): void {
    const early = this.#early.get(name);
    if (early) this.#early.set(name, early - 1);
    else super.remove(name);
  }

  /** Frees unused pictures and what shows them, the longest unused first, until all pictures take no more than `room` bytes. */
  makeRoom(room = ROOM): void {
    const now = performance.now();
    textureMgr.isRemoveResRightNow = true;
    for (let early = 0; early <= this.clearTime - STAY && textureMgr.bytes > room; early += 500)
      for (const cache of caches) cache.onTickClearPkg(now + early);
    textureMgr.isRemoveResRightNow = false;
  }

  #fetch(name: string, done: Fetched<PkgRes>): void {
    this.makeRoom();
    const fail = (reason: unknown): void => {
      console.error('加载不到ui包', name, reason);
      this.#early.delete(name);
      done(() => null);
    };
    const url = setup.remoteUtil.getBin(`/ui/${name}`);
    assetMgr.loadRemote<Uint8Array>(url, (error, bytes) => {
      if (error) return fail(error);
      try {
        return this.#complete(JSON.parse(new TextDecoder().decode(bytes)) as PackageData, done, fail);
      } catch (problem) {
        distrust(url);
        return fail(problem);
      }
    });
  }

  /** Loads everything that the package needs, then adds the package to the kit. */
  #complete(data: PackageData, done: Fetched<PkgRes>, fail: (reason: unknown) => void): void {
    const { name } = data;
    const addresses = data.pages.map(addressOf);
    const pages: TextureRes[] = [];
    const textures: Texture[] = [];
    const uses: PkgRes[] = [];
    const missing: string[] = [];
    const wait = new Wait(() => {
      this.#needs.delete(name);
      const res = new PkgRes(name, pages, uses);
      if (missing.length) {
        res.clear();
        fail(`without ${missing.join(', ')}`);
        return;
      }
      KitPackage.add(
        data,
        addresses.map((_, i) => textures[i] ?? (pages[i] as TextureRes).tex),
        (page) => void this.#late.fetch(addresses[page] as string).catch(EmptyFunc),
      );
      res.count = this.#early.get(name) ?? 0;
      this.#early.delete(name);
      done(() => res);
    }, `package ${name}`);
    // Two packages that use components of each other would wait for ever.
    const others = usedBy(data).filter((other) => !this.#isWaitingFor(other, name));
    this.#needs.set(name, others);
    wait.WaitFor([others, 'all']);
    addresses.forEach((url, i) => {
      const keep = (): void => {
        const texture = textureMgr.getTex(url);
        if (texture) pages[i] = texture;
        else missing.push(url);
      };
      const size = data.later?.[i];
      if (size && !this.#late.isOver) {
        textures[i] = this.#late.add(url, size, keep, () => Boolean(this.resCache.get(name)?.count));
        return;
      }
      this.#late.drop(url);
      const arrived = (): void => {
        keep();
        wait.Ready(url);
      };
      wait.WaitFor(url);
      textureMgr.loadRes(url, arrived, arrived);
    });
    for (const other of others) {
      this.loadPkg(other, (_, pkg) => {
        if (pkg) uses.push(pkg);
        else missing.push(other);
        wait.Ready(other);
      });
    }
    wait.Ready('all');
  }

  #isWaitingFor(name: string, other: string): boolean {
    return this.#needs.get(name)?.some((needed) => needed === other || this.#isWaitingFor(needed, other)) ?? false;
  }
}

/** Names of pages end with their extension, PNG or JPG. */
function addressOf(page: string): string {
  const [name, extension] = page.split('.');
  const { remoteUtil } = setup;
  return extension === 'jpg' ? remoteUtil.getJpg(`/ui/${name}`) : remoteUtil.getPng(`/ui/${name}`);
}

export const pkgMgr = new PkgMgr();
