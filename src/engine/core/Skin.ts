import type { GameNode } from './GameNode';
import { BatchableSprite, type Container, ExtensionType, extensions, multiplyColors, type Texture } from './pixi';

const WHITE = 0xffffff;

/** Draws skins itself, while it has the name of a pipe. */
type Wearer = Container & { renderPipeId: string; didViewUpdate: boolean };

/**
 * The picture that a node draws itself, below everything else of it. Hundreds of nodes show a single picture:
 * a container for each would cost as much again as the node.
 */
export class Skin extends BatchableSprite {
  additive = false;
  readonly #owner: Wearer;
  /** Blue, green, red, as the drawing library has it. */
  #tint = WHITE;

  constructor(owner: Wearer, texture: Texture) {
    super();
    this.#owner = owner;
    this.renderable = owner;
    this.transform = owner.groupTransform;
    this.texture = texture;
    this.bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  }

  set tint(color: number) {
    const tint = ((color & 0xff) << 16) | (color & 0xff00) | (color >> 16);
    if (tint === this.#tint) return;
    this.#tint = tint;
    this.#redraw();
  }

  show(texture: Texture): void {
    if (texture === this.texture) return;
    this.texture = texture;
    this.#redraw();
  }

  /** The rectangle that the whole picture covers, its transparent border included. */
  setArea(left: number, top: number, width: number, height: number): void {
    const { orig, trim } = this.texture;
    const scaleX = width / (orig.width || 1);
    const scaleY = height / (orig.height || 1);
    const { bounds } = this;
    bounds.minX = left + (trim?.x ?? 0) * scaleX;
    bounds.minY = top + (trim?.y ?? 0) * scaleY;
    bounds.maxX = bounds.minX + (trim ?? orig).width * scaleX;
    bounds.maxY = bounds.minY + (trim ?? orig).height * scaleY;
    this.#redraw();
  }

  override get blendMode(): BatchableSprite['blendMode'] {
    return this.additive ? 'add' : this.renderable.groupBlendMode;
  }

  override get color(): number {
    const color = this.renderable.groupColorAlpha;
    return this.#tint === WHITE ? color : multiplyColors(this.#tint, color & WHITE) | (color & 0xff000000);
  }

  /** Its owner has moved, or it looks different itself. */
  renew(): void {
    this._batcher?.updateElement(this);
  }

  /** Whether its texture can no longer be drawn together with those around it. */
  get isMisplaced(): boolean {
    return this._batcher ? !this._batcher.checkAndUpdateTexture(this, this.texture) : false;
  }

  #redraw(): void {
    const owner = this.#owner;
    if (owner.didViewUpdate || !owner.parentRenderGroup || !owner.renderPipeId) return;
    owner.didViewUpdate = true;
    owner.parentRenderGroup.onChildViewUpdate(owner);
  }
}

/** Asked by the drawing library when a node with a skin has moved or looks different. */
class SkinPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'skin' };

  updateRenderable({ skin }: GameNode): void {
    skin?.renew();
  }

  /** Whether everything has to be gathered anew. */
  validateRenderable({ skin }: GameNode): boolean {
    return skin?.isMisplaced ?? false;
  }

  destroy(): void {}
}
extensions.add(SkinPipe);
