import { clamp, type FillMethod, FillView, type GameNode, grayTexture, type Material, stopTweens, tween } from '../engine';
import { type Container, Rectangle, Sprite, Texture, TilingSprite } from '../engine/core/pixi';
import { SliceView } from './SliceView';

/** A texture with its properties in the package. */
export interface PictureSource {
  texture: Texture;
  /** Pixels of the texture for each design unit. */
  scale?: number;
  slice?: [number, number, number, number];
  tile?: boolean;
}

const WHOLE = [0, 0, 1, 1] as const;
/** Seconds in which a picture fades in. */
const FADE = 0.15;

type View = Sprite | FillView | SliceView | TilingSprite;

/** Draws a picture on a node: stretched, with fixed corners, repeated, or only in part. */
export class Picture {
  readonly #node: GameNode;
  #source: PictureSource | null = null;
  #view: View | null = null;
  #area = { x: 0, y: 0, width: 0, height: 0 };
  #fillMethod: FillMethod | null = null;
  #fill = 1;
  #color = 0xffffff;
  #gray = false;
  #additive = false;
  #presence = 1;
  #material: Material | null = null;
  /** Left, top, width and height of the part that shows, as shares of the texture. */
  #crop: readonly [number, number, number, number] = WHOLE;
  /** Texture of the visible part. */
  #part: Texture | null = null;

  constructor(node: GameNode) {
    this.#node = node;
  }

  get source(): PictureSource | null {
    return this.#source;
  }

  set source(source: PictureSource | null) {
    if (source === this.#source) return;
    this.#source = source;
    this.refresh();
  }

  /** Size in design units. */
  get width(): number {
    return this.#source ? this.#source.texture.width / (this.#source.scale ?? 1) : 0;
  }

  get height(): number {
    return this.#source ? this.#source.texture.height / (this.#source.scale ?? 1) : 0;
  }

  /** Sets the rectangle that the picture covers, from the top left corner of the object. */
  setArea(x: number, y: number, width: number, height: number): void {
    const area = this.#area;
    if (area.x === x && area.y === y && area.width === width && area.height === height) return;
    this.#area = { x, y, width, height };
    this.#place();
  }

  /** Shows only a part: left, top, width and height as shares of the whole. */
  setCrop(...crop: [number, number, number, number]): void {
    if (crop.every((share, i) => share === this.#crop[i])) return;
    this.#crop = crop;
    this.refresh();
  }

  get fillMethod(): FillMethod | null {
    return this.#fillMethod;
  }

  set fillMethod(method: FillMethod | null) {
    this.#fillMethod = method;
    this.refresh();
  }

  /** Kept as it was set. For drawing it is limited to 0 to 1. */
  get fill(): number {
    return this.#fill;
  }

  set fill(fill: number) {
    this.#fill = fill;
    this.#cut();
  }

  get color(): number {
    return this.#color;
  }

  set color(color: number) {
    this.#color = color;
    this.#tint();
  }

  set gray(gray: boolean) {
    if (gray === this.#gray) return;
    this.#gray = gray;
    this.refresh();
  }

  /** Adds the picture's colours to those behind it. */
  get additive(): boolean {
    return this.#additive;
  }

  set additive(additive: boolean) {
    this.#additive = additive;
    if (this.#view) this.#view.blendMode = additive ? 'add' : 'inherit';
  }

  /** Opacity, 0 to 1, in addition to that of the node. */
  get presence(): number {
    return this.#presence;
  }

  set presence(presence: number) {
    this.#presence = presence;
    if (this.#view) this.#view.alpha = presence;
  }

  fadeIn(): void {
    stopTweens(this);
    this.presence = 0;
    tween<Picture>(this).to(FADE, { presence: 1 }).start();
  }

  get material(): Material | null {
    return this.#material;
  }

  set material(material: Material | null) {
    if (this.#material) {
      this.#material.onChange = undefined;
      this.#material.view = null;
    }
    this.#material = material;
    if (material) material.onChange = () => this.#tint();
    this.#tint();
  }

  refresh(): void {
    const source = this.#source;
    const oldPart = this.#part;
    this.#part = null;
    if (!source || !this.#node.isValid) {
      this.#view?.destroy();
      this.#view = null;
      oldPart?.destroy();
      return;
    }
    const texture = this.#cropped(this.#gray ? grayTexture(source.texture) : source.texture);
    const kind = this.#kind(source);
    if (this.#view instanceof kind) this.#view.texture = texture;
    else {
      const old = this.#view;
      this.#view = new kind(texture);
      this.#node.addView(this.#view);
      old?.destroy();
    }
    oldPart?.destroy();
    if (this.#view instanceof SliceView) this.#view.setBorders(source.slice ?? [0, 0, 0, 0], source.scale ?? 1);
    this.#view.blendMode = this.#additive ? 'add' : 'inherit';
    this.#view.alpha = this.#presence;
    this.#cut();
    this.#tint();
    this.#place();
  }

  /** The node destroys what was drawn. */
  dispose(): void {
    this.material = null;
    if (this.#part) {
      if (this.#view) this.#view.texture = Texture.EMPTY;
      this.#part.destroy();
    }
    this.#source = null;
    this.#view = null;
  }

  #cropped(texture: Texture): Texture {
    const [left, top, width, height] = this.#crop;
    if (width >= 1 && height >= 1) return texture;
    const { frame } = texture;
    const part = new Rectangle(frame.x + left * frame.width, frame.y + top * frame.height, width * frame.width, height * frame.height);
    this.#part = new Texture({ source: texture.source, frame: part });
    return this.#part;
  }

  #kind(source: PictureSource): new (texture: Texture) => View {
    if (this.#fillMethod && (this.#fillMethod === 'radial' || !source.slice)) return FillView;
    if (source.slice) return SliceView;
    return source.tile ? TilingSprite : Sprite;
  }

  #cut(): void {
    const view = this.#view;
    const method = this.#fillMethod;
    if (!method) return;
    if (view instanceof FillView) view.setFill(method, this.#fill);
    else if (view instanceof SliceView) {
      const part = clamp(this.#fill || 0, 0, 1);
      view.setPart(method === 'horizontal' ? part : 1, method === 'vertical' ? part : 1);
    }
  }

  #tint(): void {
    if (!this.#view) return;
    (this.#view as Container).tint = this.#material?.tint(this.#color) ?? this.#color;
    if (this.#material) this.#material.view = this.#view;
  }

  #place(): void {
    const view = this.#view;
    if (!view) return;
    const { x, y, width, height } = this.#area;
    view.position.set(x, y);
    if (view instanceof TilingSprite) {
      view.tileScale.set(1 / (this.#source?.scale ?? 1));
      view.setSize(width, height);
    } else if (view instanceof Sprite) view.scale.set(width / (view.texture.width || 1), height / (view.texture.height || 1));
    else view.setArea(width, height);
  }
}
