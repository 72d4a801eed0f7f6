import { DEFAULT_FONT, grayOf, type LabelStyle, roomBefore } from '../engine';
import type { PropertyName } from './format';
import { KitObject } from './KitObject';
import { outdate } from './layout';
import { TextLabel } from './TextLabel';
import { fillTemplate } from './template';

/** A text set by code. It is shown unchanged, braces included. */
class Literal {
  constructor(readonly text: string) {}
}

/**
 * A text. The package may give a template such as "{v}/{v1=0}", whose variables code sets. A text set by code
 * replaces it until a variable is set again.
 */
export class KitText extends KitObject {
  readonly label: TextLabel = this.createLabel({ font: DEFAULT_FONT, align: 'left', valign: 'top', autoSize: 'none' }, () => outdate(this));
  /** True if the package's text has placeholders. */
  isTemplate = false;
  #source: string | Literal = '';
  /** Text of the package, which returns when a variable is set. */
  #authored = '';
  #variables: Record<string, string> = {};
  #gray = false;
  #color = 0xffffff;
  #strokeColor = 0x1b2250;

  constructor() {
    super();
    this.node.addComponent(this.label);
  }

  protected createLabel(style: Partial<LabelStyle>, changed: () => void): TextLabel {
    return new TextLabel(style, changed);
  }

  // ---- text ----

  /** The text as it is shown. */
  get text(): string {
    return this.label.text;
  }

  set text(text: string) {
    this.#show(new Literal(String(text ?? '')));
    this.rules?.record('text', this.#source);
  }

  getVar(name: string): string | undefined {
    return Object.hasOwn(this.#variables, name) ? this.#variables[name] : undefined;
  }

  setVar(name: string, value: string | number): void {
    this.setVars({ ...this.#variables, [name]: value });
  }

  /** Replaces all variables. */
  setVars(values: Readonly<Record<string, string | number>>): void {
    this.#variables = Object.fromEntries(Object.entries(values).map(([name, value]) => [name, String(value)]));
    if (!this.isTemplate) return;
    if (this.#source instanceof Literal) this.rules?.record('text', this.#authored);
    this.#show(this.#authored);
  }

  /** Nothing is shown until the first variable arrives, instead of a sentence with holes. */
  protected fill(text: string): string {
    if (!this.isTemplate) return text;
    const isWaiting = !Object.keys(this.#variables).length && /\{\w+\}/.test(text);
    return isWaiting ? '' : fillTemplate(text, this.#variables);
  }

  /** `complete` fills the variables into a text of the package, and leaves a text set by code unchanged. */
  protected write(source: string, complete: (text: string) => string): void {
    this.label.text = complete(source);
  }

  #show(source: string | Literal): void {
    this.#source = source;
    if (this.isDisposed) return;
    if (source instanceof Literal) this.write(source.text, (text) => text);
    else {
      this.#authored = source;
      this.write(source, (text) => this.fill(text));
    }
  }

  // ---- look ----

  get color(): number {
    return this.#gray ? this.#color : this.node.color;
  }

  set color(color: number) {
    if (this.isDisposed) return;
    this.#color = color;
    this.node.color = this.#gray ? grayOf(color) : color;
    this.rules?.record('color', color);
  }

  get strokeColor(): number {
    return this.#gray ? this.#strokeColor : this.label.style.strokeColor;
  }

  set strokeColor(color: number) {
    this.#strokeColor = color;
    this.setStyle({ strokeColor: this.#gray ? grayOf(color) : color });
    this.rules?.record('strokeColor', color);
  }

  get fontSize(): number {
    return this.label.style.fontSize;
  }

  set fontSize(fontSize: number) {
    this.setStyle({ fontSize });
    this.rules?.record('fontSize', fontSize);
  }

  get align(): LabelStyle['align'] {
    return this.label.style.align;
  }

  set align(align: LabelStyle['align']) {
    this.setStyle({ align });
  }

  /** Font, outline, alignment, wrapping and whatever else belongs to the look. */
  setStyle(changes: Partial<LabelStyle>): void {
    if (!this.isDisposed) this.label.setStyle(changes);
  }

  override syncGray(): void {
    const gray = this.looksGray;
    if (gray === this.#gray || this.isDisposed) return;
    const { color, strokeColor } = this;
    this.#gray = gray;
    this.#color = color;
    this.#strokeColor = strokeColor;
    this.node.color = gray ? grayOf(color) : color;
    this.setStyle({ strokeColor: gray ? grayOf(strokeColor) : strokeColor });
  }

  // ---- called by the kit ----

  /** A text that sets its own size keeps its aligned edge in place. */
  measure(): void {
    this.label.bringUp();
    const { autoSize, align, valign } = this.label.style;
    if (autoSize === 'both') this.grow(this.node.width, this.node.height, roomBefore[align], roomBefore[valign]);
    else if (autoSize === 'height') this.grow(this.node.width, this.node.height, 0, roomBefore[valign]);
  }

  override getProperty(name: PropertyName): unknown {
    if (name === 'text') return this.#source;
    if (name === 'color' || name === 'strokeColor' || name === 'fontSize') return this[name];
    return super.getProperty(name);
  }

  override setProperty(name: PropertyName, value: unknown): void {
    if (name === 'text') this.#show(value instanceof Literal ? value : String(value));
    else if (name === 'color' || name === 'strokeColor' || name === 'fontSize') this[name] = value as number;
    else super.setProperty(name, value);
  }
}
