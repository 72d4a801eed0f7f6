import { clamp } from '../core/clamp';
import { phases } from '../core/Loop';
import { type Container, type Texture, TilingSprite } from '../core/pixi';
import { grayTexture, whiteTexture } from './repainted';
import { Shine } from './Shine';

/** Animations of materials, called every frame. `seconds` counts from the start of the game. */
const movements: Record<string, (view: Container, seconds: number) => void> = {
  // A pattern moves across the view.
  uv_move: (view, seconds) => {
    if (view instanceof TilingSprite) view.tilePosition.set(seconds * 22, seconds * 22);
  },
  // Now and then a light runs over the view.
  auto_flur1: (view, seconds) => Shine.move(view, seconds),
  // The opacity pulsates.
  auto_flur2: (view, seconds) => {
    view.alpha = 0.75 + 0.25 * Math.sin(seconds * 2.6);
  },
};

/** Materials that show a picture in other colours. */
const repaints: Record<string, (texture: Texture) => Texture> = { gray: grayTexture, white: whiteTexture };

const moving = new Set<Material>();
let seconds = 0;
phases.animate.push((dt) => {
  seconds += dt;
  for (const material of moving) material.move(seconds);
});

/** How a picture is drawn. Materials are shared: use `createVariant` before changing a property. */
export class Material {
  readonly #properties = new Map<string, number | Texture>();
  #view: Container | null = null;
  /** Set by the component that uses the material. */
  onChange?: () => void;

  constructor(readonly id: string) {}

  getProperty(name: string): number | Texture {
    return this.#properties.get(name) ?? 0;
  }

  setProperty(name: string, value: number | Texture): void {
    if (value === this.getProperty(name)) return;
    this.#properties.set(name, value);
    this.onChange?.();
  }

  createVariant(): Material {
    const variant = new Material(this.id);
    for (const [name, value] of this.#properties) variant.#properties.set(name, value);
    return variant;
  }

  /** True for animated materials. A picture needs a view of its own then. */
  get isMoving(): boolean {
    return this.id in movements;
  }

  /** The colour of something with the tint `color`, as this material shows it. */
  tint(color: number): number {
    const percent = this.id === 'fix_red' ? clamp(Number(this.getProperty('percent')), 0, 1) : 0;
    if (percent === 0) return color;
    const green = Math.round(((color >> 8) & 255) * (1 - percent));
    const blue = Math.round((color & 255) * (1 - percent));
    return (color & 0xff0000) | (green << 8) | blue;
  }

  texture(texture: Texture): Texture {
    return repaints[this.id]?.(texture) ?? texture;
  }

  /** The view that an animated material changes; null when the material is removed. */
  set view(view: Container | null) {
    if (view === this.#view) return;
    if (this.#view && !this.#view.destroyed) {
      this.#view.alpha = 1;
      Shine.remove(this.#view);
    }
    this.#view = view;
    if (view && this.isMoving) moving.add(this);
    else moving.delete(this);
  }

  /** Called once a frame. */
  move(seconds: number): void {
    if (!this.#view || this.#view.destroyed) moving.delete(this);
    else movements[this.id]?.(this.#view, seconds);
  }
}
