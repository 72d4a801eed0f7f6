import type { Texture as PageTexture } from '../engine';
import { Rectangle, Texture } from '../engine/core/pixi';
import type { ComponentChild, ComponentData, InstanceData, PackageData } from './format';
import type { KitComponent } from './KitComponent';
import type { PictureSource } from './Picture';
import { cutPattern } from './pattern';

const SCHEME = 'ui://';
const ID_LENGTH = 8;

type ComponentClass = new () => KitComponent;
/** Properties of a single instance: a child of another component, or a cell of a list. */
export type Placed = ComponentChild | InstanceData;

const packages = new Map<string, KitPackage>();
const byId = new Map<string, KitPackage>();
const classes = new Map<string, ComponentClass>();

/**
 * A loaded package: pictures, and descriptions of components to build. Items are addressed as
 * "ui://Package/Name", or as "ui://" with the ids of package and item.
 */
export class KitPackage {
  /** Frees the texture of a package that was removed. */
  static releaseTexture: (texture: PageTexture) => void = (texture) => texture.source.unload();

  /** Creates a component, by default of the kit's own class. Set by `build.ts`, which knows all these classes. */
  static builder: (owner: KitPackage, item: ComponentData, type?: ComponentClass, placed?: Placed) => KitComponent;

  readonly name: string;
  readonly id: string;
  readonly components: ReadonlyMap<string, ComponentData>;
  readonly #byId: ReadonlyMap<string, ComponentData>;
  readonly #data: PackageData;
  readonly #textures: readonly PageTexture[];
  readonly #wanted: (page: number) => void;
  readonly #pictures = new Map<string, PictureSource>();

  private constructor(data: PackageData, textures: readonly PageTexture[], wanted: (page: number) => void) {
    this.name = data.name;
    this.id = data.id;
    this.#byId = new Map(data.components.map((item) => [item.id, item]));
    this.components = new Map(data.components.map((item) => [item.name, item]));
    this.#data = data;
    this.#textures = textures;
    this.#wanted = wanted;
  }

  // ---- loading ----

  /**
   * `textures`: the pages, in the order of `data.pages`; there may be none without a renderer. `wanted` is called
   * with the number of a page that is about to be shown.
   */
  static add(data: PackageData, textures: readonly PageTexture[] = [], wanted: (page: number) => void = () => {}): KitPackage {
    const known = packages.get(data.name);
    if (known) return known;
    const added = new KitPackage(data, textures, wanted);
    packages.set(data.name, added);
    byId.set(data.id, added);
    return added;
  }

  static get(name: string): KitPackage | null {
    return packages.get(name) ?? null;
  }

  /** Objects that still show its pictures go on showing them. */
  static remove(name: string): void {
    const removed = packages.get(name);
    if (!removed) return;
    packages.delete(name);
    byId.delete(removed.id);
    for (const texture of removed.#textures) KitPackage.releaseTexture(texture);
  }

  // ---- components ----

  /** Sets the class for every instance of the component: nested ones, list cells and created ones. */
  static registerClass(address: string, type: ComponentClass): void {
    classes.set(address, type);
  }

  /** Null if the package is not loaded or lacks the component. The error is logged. */
  static create(packageName: string, name: string): KitComponent | null {
    return KitPackage.createByUrl(`${SCHEME}${packageName}/${name}`);
  }

  /** `placed`: properties of this instance. */
  static createByUrl(address: string, placed?: Placed): KitComponent | null {
    const found = find(address);
    if (!found) {
      console.error(`there is no component ${address}`);
      return null;
    }
    const { owner, item } = found;
    const type = classes.get(owner.addressOf(item)) ?? classes.get(`${SCHEME}${owner.name}/${item.name}`);
    return KitPackage.builder(owner, item, type, placed);
  }

  /** The address with ids, which is the same however the component is named. */
  static normalize(address: string): string {
    const found = address ? find(address) : null;
    return found ? found.owner.addressOf(found.item) : address;
  }

  static sizeOf(address: string): { width: number; height: number } {
    return find(address)?.item ?? { width: 0, height: 0 };
  }

  addressOf(item: ComponentData): string {
    return `${SCHEME}${this.id}${item.id}`;
  }

  itemById(id: string): ComponentData | undefined {
    return this.#byId.get(id);
  }

  // ---- pictures ----

  /** `address`: "ui://Package/Name" or "Package/Name". */
  static findPicture(address: string): PictureSource | null {
    const [packageName = '', name = ''] = strip(address).split('/');
    return packages.get(packageName)?.picture(name) ?? null;
  }

  picture(name: string): PictureSource | null {
    const data = this.#data.pictures[name];
    if (!data) return null;
    this.#wanted(data.page);
    const known = this.#pictures.get(name);
    if (known) return known;
    const page = this.#textures[data.page];
    const frame = new Rectangle(data.x, data.y, data.width, data.height);
    const texture = data.tile && page ? cutPattern(page, frame) : new Texture({ source: page?.source ?? Texture.EMPTY.source, frame });
    const picture: PictureSource = { texture, scale: data.scale, slice: data.slice, tile: data.tile };
    this.#pictures.set(name, picture);
    return picture;
  }
}

const strip = (address: string): string => (address.startsWith(SCHEME) ? address.slice(SCHEME.length) : address);

function find(address: string): { owner: KitPackage; item: ComponentData } | null {
  const path = strip(address);
  const slash = path.indexOf('/');
  const owner = slash >= 0 ? packages.get(path.slice(0, slash)) : byId.get(path.slice(0, ID_LENGTH));
  const rest = path.slice(slash >= 0 ? slash + 1 : ID_LENGTH);
  const item = slash >= 0 ? owner?.components.get(rest) : owner?.itemById(rest);
  return owner && item ? { owner, item } : null;
}
