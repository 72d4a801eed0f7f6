import { Rectangle, Texture } from '../core/pixi';
import { Vec2 } from '../core/Vec2';

/** A picture: a part of a texture, with the transparent border that was cut off around it. Set its properties before it is shown. */
export class SpriteFrame {
  /** Name in the atlas file, with its extension. */
  name = '';
  /** True if the picture lies on the texture turned by 90 degrees clockwise. */
  rotated = false;
  /** Place on the texture; width and height of the picture as it stands. */
  readonly rect: Rectangle;
  /** Offset from the middle of the whole picture to the middle of its visible part; y upwards. */
  readonly offset = new Vec2();
  /** Size of the whole picture, border included. */
  readonly originalSize: { width: number; height: number };
  #whole: Texture | null = null;
  #trimmed: Texture | null = null;

  constructor(readonly texture: Texture) {
    this.rect = new Rectangle(0, 0, texture.width, texture.height);
    this.originalSize = { width: texture.width, height: texture.height };
  }

  /** Texture for the drawing library: the whole picture, or with `trimmed` only what lies inside its border. */
  view(trimmed = false): Texture {
    if (trimmed) {
      this.#trimmed ??= new Texture({ ...this.#cut(), orig: new Rectangle(0, 0, this.rect.width, this.rect.height) });
      return this.#trimmed;
    }
    if (!this.#whole) {
      const { width, height } = this.originalSize;
      const left = (width - this.rect.width) / 2 + this.offset.x;
      const top = (height - this.rect.height) / 2 - this.offset.y;
      this.#whole = new Texture({
        ...this.#cut(),
        orig: new Rectangle(0, 0, width, height),
        trim: new Rectangle(left, top, this.rect.width, this.rect.height),
      });
    }
    return this.#whole;
  }

  #cut(): { source: Texture['source']; frame: Rectangle; rotate: number } {
    const { x, y, width, height } = this.rect;
    return {
      source: this.texture.source,
      frame: this.rotated ? new Rectangle(x, y, height, width) : new Rectangle(x, y, width, height),
      rotate: this.rotated ? 2 : 0,
    };
  }
}
