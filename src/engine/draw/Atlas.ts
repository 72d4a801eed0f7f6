import type { Texture } from '../core/pixi';
import type { SpriteFrame } from './SpriteFrame';

/** The pictures of one texture, in the order of the file that lists them. */
export class Atlas {
  readonly #frames = new Map<string, SpriteFrame>();

  constructor(private readonly texture: Texture) {}

  add(frame: SpriteFrame): void {
    this.#frames.set(frame.name, frame);
  }

  getSpriteFrame(name: string): SpriteFrame | null {
    return this.#frames.get(name) ?? null;
  }

  getSpriteFrames(): SpriteFrame[] {
    return [...this.#frames.values()];
  }

  getTexture(): Texture {
    return this.texture;
  }
}
