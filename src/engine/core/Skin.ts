import type { GameNode } from './GameNode';
import { BatchableSprite, type Container, ExtensionType, extensions, multiplyColors, type Texture } from './pixi';

const WHITE = 0xffffff;

/** A container that draws skins itself while `renderPipeId` is set. */
type Wearer = Container & { renderPipeId: string; didViewUpdate: boolean };

/**
 * The picture that a node draws itself, below its children and other views. Hundreds of nodes show a single
 * picture: with a container for each they would cost twice as much.
 */
export class Skin extends BatchableSprite {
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

  override get color(): number {
    const color = this.renderable.groupColorAlpha;
    return this.#tint === WHITE ? color : multiplyColors(this.#tint, color & WHITE) | (color & 0xff000000);
  }

  /** Called when the node has moved or the skin has changed. */
  renew(): void {
    this._batcher?.updateElement(this);
  }

  /** True if the texture can no longer be drawn in one batch with those around it. */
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

/** Called by the drawing library when a node with a skin has moved or changed. */
class SkinPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'skin' };

  updateRenderable({ skin }: GameNode): void {
    skin?.renew();
  }

  /** True if the batches have to be built again. */
  validateRenderable({ skin }: GameNode): boolean {
    return skin?.isMisplaced ?? false;
  }

  destroy(): void {}
}
extensions.add(SkinPipe);
