import { Component, type Material, roomBefore, type SpriteFrame } from '../engine';
import type { LoaderChild, PropertyName } from './format';
import type { KitComponent } from './KitComponent';
import { KitPackage } from './KitPackage';
import type { LoaderSource } from './LoaderSource';
import { Pictured } from './Pictured';

/** Advances a clip in real time while the loader is on screen. */
class Ticker extends Component {
  constructor(readonly advance: (dt: number) => void) {
    super();
  }

  override update(dt: number): void {
    this.advance(dt);
  }
}

/** Shows content that is chosen at run time: a picture or component of a package, another picture, or a clip. */
export class KitLoader extends Pictured {
  /** Loads pictures, clips and materials that are in no package. Set by the game. */
  static source: LoaderSource | null = null;

  align: NonNullable<LoaderChild['align']> = 'center';
  valign: NonNullable<LoaderChild['valign']> = 'middle';
  /** Takes on the size of the content. */
  autoSize = false;
  /** Frames a second of a clip. */
  frameRate = 60;
  playTimes = 0;
  spriteFrames: readonly SpriteFrame[] = [];
  mcTime = 0;
  endCb: (() => void) | null = null;
  /** `loaded`: the loader holds a reference to a shared asset. `isMc`: this asset is a clip. */
  loaded = false;
  isMc = false;
  #fit: NonNullable<LoaderChild['fit']> = 'scale';
  #url = '';
  /** Address of the picture or clip requested last; it may still be loading. Null after a failure, so that any address can be set. */
  #wanted: string | null = '';
  #request = 0;
  #frame = -1;
  #ticker: Ticker | null = null;
  #component: KitComponent | null = null;
  #materialId = '';

  // ---- what it shows ----

  /** "ui://Package/Name", "ui://" with ids, or any other address, which `source` loads. */
  get url(): string {
    return this.#url;
  }

  set url(address: string) {
    const url = address ?? '';
    if (url === this.#wanted || this.isDisposed) return;
    this.#clear();
    this.#url = this.#wanted = url;
    this.rules?.record('icon', url);
    if (!url) return;
    if (url.startsWith('ui://')) this.#showItem(url);
    else this.#load(url);
  }

  get icon(): string {
    return this.url;
  }

  set icon(address: string) {
    this.url = address;
  }

  /** The displayed component, if the address names one. */
  get component(): KitComponent | null {
    return this.#component;
  }

  #showItem(url: string): void {
    const picture = KitPackage.findPicture(url);
    if (picture) {
      this.picture.source = picture;
      this.#arrange();
      return;
    }
    this.#component = KitPackage.createByUrl(url);
    if (this.#component) {
      this.#component.touchable = false;
      this.#component.grayed = this.looksGray;
      this.node.addChild(this.#component.node);
      this.#arrange();
    } else {
      // The address is forgotten, so that setting it again retries.
      this.#url = this.#wanted = '';
    }
  }

  #load(url: string): void {
    const isWanted = this.#ask();
    const textures = KitLoader.source?.textures;
    let isLate = false;
    const show = (): void => {
      if (!isWanted()) return;
      const texture = textures?.get(url);
      if (!texture) return;
      this.#url = this.#wanted = url;
      this.loaded = true;
      this.picture.source = { texture, tile: this.#fit === 'tile' };
      this.#arrange();
      // The place of the picture has been seen empty.
      if (isLate) this.picture.fadeIn();
    };
    textures?.load(url, show, () => isWanted() && this.#giveUp(), isWanted);
    isLate = true;
  }

  /** Begins a request. Returns a function that tells whether it is still the latest one. */
  #ask(): () => boolean {
    const request = ++this.#request;
    return () => request === this.#request && !this.isDisposed;
  }

  /** Called when the latest request has failed. */
  #giveUp(): void {
    if (!this.picture.source && !this.#component) this.#url = '';
    this.#wanted = null;
  }

  // ---- clips ----

  /**
   * Plays a clip `playTimes` times, or for ever with −1; the last frame stays. Until the clip is loaded the
   * previous content stays. If it cannot be loaded, `endCb` runs at once; endless clips are requested again.
   */
  playMc(url: string, playTimes = -1, endCb: (() => void) | null = null): void {
    if (this.isDisposed) return;
    this.#wanted = url;
    const isWanted = this.#ask();
    const clips = KitLoader.source?.clips;
    const play = (): void => {
      if (!isWanted()) return;
      const frames = clips?.get(url);
      if (!frames) return;
      this.#release();
      this.#url = this.#wanted = url;
      this.loaded = true;
      this.isMc = true;
      this.spriteFrames = frames;
      this.mcTime = 0;
      this.playTimes = playTimes;
      this.endCb = endCb;
      this.#frame = -1;
      this.#ticker ??= this.node.addComponent(new Ticker((dt) => this.#advance(dt)));
      this.#ticker.enabled = true;
    };
    const giveUp = (): void => {
      if (!isWanted()) return;
      this.#giveUp();
      endCb?.();
    };
    clips?.load(url, play, giveUp, () => playTimes < 0 && isWanted());
  }

  #advance(dt: number): void {
    const { length } = this.spriteFrames;
    this.mcTime += dt;
    const frame = Math.floor(this.mcTime * this.frameRate + 1e-6);
    if (!length || (this.playTimes >= 0 && frame >= length * this.playTimes)) {
      if (this.#ticker) this.#ticker.enabled = false;
      if (length) this.#showFrame(length - 1);
      const end = this.endCb;
      this.endCb = null;
      end?.();
    } else this.#showFrame(frame % length);
  }

  #showFrame(index: number): void {
    const frame = this.spriteFrames[index];
    if (index === this.#frame || !frame) return;
    this.#frame = index;
    this.picture.source = { texture: frame.view() };
    this.#arrange();
  }

  // ---- look ----

  get fit(): NonNullable<LoaderChild['fit']> {
    return this.#fit;
  }

  set fit(fit: NonNullable<LoaderChild['fit']>) {
    this.#fit = fit;
    this.#arrange();
  }

  /** Adds the picture's colours to those behind it. */
  get additive(): boolean {
    return this.picture.additive;
  }

  set additive(additive: boolean) {
    this.picture.additive = additive;
  }

  // ---- material ----

  get customMaterialId(): string {
    return this.#materialId;
  }

  set customMaterialId(id: string) {
    this.setMaterialId(id);
  }

  /** `done` runs once the material is applied or cannot be loaded. It does not run if the loader has this material already. */
  setMaterialId(id: string, done?: () => void): void {
    if (id === this.#materialId || this.isDisposed) return;
    this.freeMaterialTextures();
    this.#materialId = id;
    if (id) this.loadMaterialContent(id, done);
  }

  loadMaterialContent(id: string, done?: () => void): void {
    const materials = KitLoader.source?.materials;
    const put = (): void => {
      if (id !== this.#materialId || this.isDisposed || this.picture.material) return;
      const material: Material | null = materials?.get(id) ?? null;
      if (!material) return;
      this.picture.material = material.createVariant();
      done?.();
    };
    materials?.load(id, put, () => {
      if (id !== this.#materialId || this.isDisposed) return;
      this.#materialId = '';
      done?.();
    });
  }

  /** Releases the material. */
  freeMaterialTextures(): void {
    if (this.picture.material) KitLoader.source?.materials.remove(this.#materialId);
    this.picture.material = null;
    this.#materialId = '';
  }

  setMaterialProperty(name: string, value: number): void {
    this.picture.material?.setProperty(name, value);
  }

  // ---- kit ----

  protected override resized(): void {
    this.#arrange();
  }

  override syncGray(): void {
    super.syncGray();
    if (this.#component) this.#component.grayed = this.looksGray;
  }

  override getProperty(name: PropertyName): unknown {
    return name === 'text' ? this.customMaterialId : super.getProperty(name);
  }

  /** The property `text` of a loader is its material, so that pages can change it. */
  override setProperty(name: PropertyName, value: unknown): void {
    if (name === 'text') this.customMaterialId = String(value);
    else super.setProperty(name, value);
  }

  override dispose(): void {
    if (this.isDisposed) return;
    this.#clear();
    this.freeMaterialTextures();
    super.dispose();
  }

  #clear(): void {
    this.#request += 1;
    this.#release();
    this.picture.source = null;
  }

  /** Releases shared assets and the component. A picture stays until the next one replaces it. */
  #release(): void {
    this.#component?.dispose();
    this.#component = null;
    if (this.loaded) (this.isMc ? KitLoader.source?.clips : KitLoader.source?.textures)?.remove(this.#url);
    this.loaded = false;
    this.isMc = false;
    this.spriteFrames = [];
    this.endCb = null;
    if (this.#ticker) this.#ticker.enabled = false;
  }

  /** Lays the content into the loader's area. */
  #arrange(): void {
    const { picture } = this;
    const content = this.#component;
    const width = content ? content.width : picture.width;
    const height = content ? content.height : picture.height;
    if (!width || !height) return;
    if (this.autoSize) this.grow(width, height);
    const areaWidth = this.node.width;
    const areaHeight = this.node.height;
    let scaleX = areaWidth / width;
    let scaleY = areaHeight / height;
    if (this.#fit === 'none' || this.autoSize) scaleX = scaleY = 1;
    else if (this.#fit === 'cover' && !content) {
      this.#cover(areaWidth, areaHeight, Math.max(scaleX, scaleY));
      return;
    } else if (this.#fit === 'cover') scaleX = scaleY = Math.max(scaleX, scaleY);
    else if (this.#fit !== 'stretch' && this.#fit !== 'tile')
      scaleX = scaleY = Math.min(scaleX, scaleY, this.#fit === 'shrink' ? 1 : Number.POSITIVE_INFINITY);
    const x = (areaWidth - width * scaleX) * roomBefore[this.align];
    const y = (areaHeight - height * scaleY) * roomBefore[this.valign];
    if (content) {
      content.setPosition(x, y);
      content.setScale(scaleX, scaleY);
    } else {
      picture.setCrop(0, 0, 1, 1);
      picture.setArea(x, y, width * scaleX, height * scaleY);
    }
  }

  /** Fills the loader's area. What is left over of the picture is cut off. */
  #cover(areaWidth: number, areaHeight: number, scale: number): void {
    const width = areaWidth / (this.picture.width * scale);
    const height = areaHeight / (this.picture.height * scale);
    this.picture.setCrop((1 - width) * roomBefore[this.align], (1 - height) * roomBefore[this.valign], width, height);
    this.picture.setArea(0, 0, areaWidth, areaHeight);
  }
}
