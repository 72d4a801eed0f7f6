import { Component } from '../core/Component';
import { GameNode } from '../core/GameNode';
import { Sprite as Picture, type Texture } from '../core/pixi';
import { Skin } from '../core/Skin';
import { type FillMethod, FillView } from './FillView';
import type { Material } from './Material';
import type { SpriteFrame } from './SpriteFrame';

/** 'raw' and 'trimmed' give the node the picture's size, with or without its border; 'custom' stretches the picture to the node. */
export type SizeMode = 'raw' | 'trimmed' | 'custom';

/** Shows a picture on its node. The node's colour tints it. */
export class Sprite extends Component {
  #frame: SpriteFrame | null = null;
  #sizeMode: SizeMode = 'raw';
  #trim = false;
  #fill: FillMethod | null = null;
  #fillRange = 1;
  #material: Material | null = null;
  #view: Picture | FillView | null = null;
  /** Replaces the view if a plain picture is all that has to be shown. */
  #skin: Skin | null = null;

  get spriteFrame(): SpriteFrame | null {
    return this.#frame;
  }

  set spriteFrame(frame: SpriteFrame | null) {
    if (frame === this.#frame) return;
    this.#frame = frame;
    this.#refresh();
  }

  get sizeMode(): SizeMode {
    return this.#sizeMode;
  }

  set sizeMode(mode: SizeMode) {
    this.#sizeMode = mode;
    this.#refresh();
  }

  /** Leaves the transparent border out, so that the picture itself fills the node. */
  get trim(): boolean {
    return this.#trim;
  }

  set trim(trim: boolean) {
    if (trim === this.#trim) return;
    this.#trim = trim;
    this.#refresh();
  }

  /** Makes the sprite a bar or a pie; null shows it whole. */
  get fillMethod(): FillMethod | null {
    return this.#fill;
  }

  set fillMethod(method: FillMethod | null) {
    if (method === this.#fill) return;
    this.#fill = method;
    this.#refresh();
  }

  /** 0 to 1. */
  get fillRange(): number {
    return this.#fillRange;
  }

  set fillRange(range: number) {
    if (range === this.#fillRange) return;
    this.#fillRange = range;
    if (this.#view instanceof FillView && this.#fill) this.#view.setFill(this.#fill, range);
  }

  getMaterial(): Material | null {
    return this.#material;
  }

  setMaterial(material: Material | null): void {
    if (this.#material) {
      this.#material.onChange = undefined;
      this.#material.view = null;
    }
    this.#material = material;
    if (material) material.onChange = () => this.#colour();
    this.#refresh();
  }

  override onLoad(): void {
    this.node.onResize = () => this.#place();
    this.#refresh();
  }

  override onEnable(): void {
    if (this.#view) this.#view.visible = true;
    if (this.#skin) this.node.skin = this.#skin;
  }

  override onDisable(): void {
    if (this.#view) this.#view.visible = this.enabled;
    if (this.#skin && !this.enabled) this.node.skin = null;
  }

  override onDestroy(): void {
    this.#frame = null;
    this.setMaterial(null);
  }

  #refresh(): void {
    if (!this.isValid) return;
    const frame = this.#frame;
    if (frame) {
      if (this.#sizeMode === 'raw') this.node.setSize(frame.originalSize.width, frame.originalSize.height);
      else if (this.#sizeMode === 'trimmed') this.node.setSize(frame.rect.width, frame.rect.height);
    }
    const simple = frame !== null && !this.#fill && !this.#material?.isMoving && (this.#skin !== null || this.#isFirst);
    if (!simple && this.#skin) {
      this.node.skin = null;
      this.#skin = null;
    }
    if (simple || !frame || this.#view instanceof FillView !== (this.#fill !== null)) {
      this.#view?.destroy();
      this.#view = null;
    }
    if (!frame) return;
    // The fill applies to the visible part of the picture, without its border.
    const whole = frame.view(this.#trim || this.#fill !== null);
    const texture = this.#material?.texture(whole) ?? whole;
    if (simple) this.#wear(texture);
    else this.#hang(texture);
    this.#colour();
    this.#place();
  }

  /** True if the node draws nothing below this sprite. */
  get #isFirst(): boolean {
    return !this.node.skin && this.node.children.every((child) => child === this.#view || child instanceof GameNode);
  }

  #wear(texture: Texture): void {
    this.#skin ??= new Skin(this.node, texture);
    this.#skin.show(texture);
    if (this.enabled) this.node.skin = this.#skin;
  }

  #hang(texture: Texture): void {
    if (this.#view) this.#view.texture = texture;
    else {
      this.#view = this.#fill ? new FillView(texture) : new Picture(texture);
      this.node.addView(this.#view);
    }
    if (this.#view instanceof FillView && this.#fill) this.#view.setFill(this.#fill, this.#fillRange);
    this.#view.visible = this.enabled;
  }

  #colour(): void {
    const picture = this.#skin ?? this.#view;
    if (picture) picture.tint = this.#material?.tint(this.node.color) ?? this.node.color;
    if (this.#material) this.#material.view = this.#view;
  }

  /** Lays the picture over the node's area. */
  #place(): void {
    const { width, height, anchorX, anchorY } = this.node;
    const left = -anchorX * width;
    const top = (anchorY - 1) * height;
    this.#skin?.setArea(left, top, width, height);
    const view = this.#view;
    if (!view) return;
    if (view instanceof FillView) {
      const { trim, orig } = (this.#frame as SpriteFrame).view(this.#trim);
      const [scaleX, scaleY] = [width / (orig.width || 1), height / (orig.height || 1)];
      view.setArea((trim ?? orig).width * scaleX, (trim ?? orig).height * scaleY);
      view.position.set(left + (trim?.x ?? 0) * scaleX, top + (trim?.y ?? 0) * scaleY);
    } else {
      view.scale.set(width / (view.texture.width || 1), height / (view.texture.height || 1));
      view.position.set(left, top);
    }
  }
}
