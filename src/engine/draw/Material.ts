/** How a picture is drawn. Everybody who changes a property works on a variant of his own. */
export class Material {
  readonly #properties = new Map<string, number>();
  /** Set by what is drawn with it. */
  onChange?: () => void;

  constructor(readonly id: string) {}

  getProperty(name: string): number {
    return this.#properties.get(name) ?? 0;
  }

  setProperty(name: string, value: number): void {
    if (value === this.getProperty(name)) return;
    this.#properties.set(name, value);
    this.onChange?.();
  }

  createVariant(): Material {
    const variant = new Material(this.id);
    for (const [name, value] of this.#properties) variant.#properties.set(name, value);
    return variant;
  }

  /** The colour in which something tinted with `color` appears. */
  tint(color: number): number {
    const percent = this.id === 'fix_red' ? Math.min(1, Math.max(0, this.getProperty('percent'))) : 0;
    if (percent === 0) return color;
    const green = Math.round(((color >> 8) & 255) * (1 - percent));
    const blue = Math.round((color & 255) * (1 - percent));
    return (color & 0xff0000) | (green << 8) | blue;
  }
}
