import { faceChanges } from '../assets/fonts';
import { Component } from '../core/Component';
import { screen } from '../core/Stage';
import { app } from '../scene/App';
import { roomBefore } from './alignment';
import { DIGIT_FONT, DigitText, digitWords } from './DigitText';
import { type Lettering, Letters, type Stretch } from './Letters';
import { breakLines, DEFAULT_FONT, textWidth } from './textLines';

export interface LabelStyle extends Lettering {
  align: 'left' | 'center' | 'right';
  valign: 'top' | 'middle' | 'bottom';
  /**
   * 'both': the node becomes as wide and high as the text; 'height': the text wraps and the node grows with it;
   * 'shrink': the letters get smaller until they fit, those of wrapped texts down to what can be read; 'none': the text wraps and may stick out.
   */
  autoSize: 'none' | 'both' | 'height' | 'shrink';
  /** Never wraps. */
  single: boolean;
  /** Distance between lines, on top of the font's own. */
  leading: number;
}

const plain: LabelStyle = {
  font: DEFAULT_FONT,
  fontSize: 26,
  bold: true,
  letterSpacing: 0,
  stroke: 0,
  strokeColor: 0x1b2250,
  drop: 0,
  align: 'center',
  valign: 'middle',
  autoSize: 'both',
  single: false,
  leading: 0,
};

const LINE = 1.3;
const SMALLEST = 8;
/** Smallest font size of texts with several lines. */
const READABLE = 18;

const shown = new Set<Label>();
/** Raised when all texts have to be drawn again. */
let edition = 0;
const UNDRAWN = -1;
const renew = (): void => {
  edition += 1;
  for (const label of shown) label.refresh();
};
// A font that loads late has other letter widths than its fallback.
faceChanges.push(renew);
// Letters are painted at the resolution of the screen.
app.events.on('resize', renew);

/** A text in the colour of its node. Sizes are right as soon as the text is set. */
export class Label extends Component {
  #text = '';
  #style = plain;
  #view: Letters | DigitText | null = null;
  #fitting = false;
  #edition = 0;
  #height = 0;

  get text(): string {
    return this.#text;
  }

  set text(text: string) {
    if (text === this.#text) return;
    this.#text = text;
    this.refresh();
  }

  get style(): Readonly<LabelStyle> {
    return this.#style;
  }

  /** Changes some properties of the style. */
  setStyle(changes: Partial<LabelStyle>): void {
    this.#style = { ...this.#style, ...changes };
    this.refresh();
  }

  /** Height of the text itself, without its outline. */
  get textHeight(): number {
    return this.#height;
  }

  override onLoad(): void {
    this.refresh();
  }

  override onEnable(): void {
    shown.add(this);
    if (this.#edition !== edition) this.refresh();
  }

  override onDisable(): void {
    shown.delete(this);
  }

  override onDestroy(): void {
    this.#view?.destroy();
    this.#view = null;
  }

  /** Measures and draws anew. */
  refresh(): void {
    if (!this.isValid || this.#fitting) return;
    this.#fitting = true;
    this.#edition = edition;
    this.node.onResize = () => this.refresh();
    const style = this.#style;
    let { fontSize } = style;
    let lines = this.#lines(fontSize);
    if (style.autoSize === 'shrink') {
      const smallest = style.single ? SMALLEST : READABLE;
      while (fontSize > smallest && !this.#fits(lines, fontSize)) lines = this.#lines(--fontSize);
    }
    this.#height = lines.length * this.#lineHeight(fontSize) - style.leading;
    if (style.autoSize === 'both') this.node.setSize(this.#widest(lines, fontSize), this.#height);
    else if (style.autoSize === 'height') this.node.height = this.#height;
    this.#draw(lines, fontSize);
    this.#fitting = false;
  }

  /** Pieces of text to draw for the given lines. Places are relative to the node's upper left corner. */
  protected stretches(lines: readonly string[], look: Lettering): Stretch[] {
    const { align, valign } = this.#style;
    const top = (this.node.height - this.#height) * roomBefore[valign];
    return lines.map((text, i) => ({
      text,
      x: (this.node.width - textWidth(text, look)) * roomBefore[align],
      y: top + i * this.#lineHeight(look.fontSize),
    }));
  }

  #lines(fontSize: number): string[] {
    const { autoSize, single, font } = this.#style;
    if (font === DIGIT_FONT) return [digitWords(this.#text)];
    if (single) return [this.#text.replaceAll('\n', ' ')];
    if (autoSize === 'both') return this.#text.split('\n');
    return breakLines(this.#text, this.node.width + 0.5, (line) => this.#measure(line, fontSize));
  }

  #measure(line: string, fontSize: number): number {
    return textWidth(line, fontSize === this.#style.fontSize ? this.#style : { ...this.#style, fontSize });
  }

  #widest(lines: string[], fontSize: number): number {
    return lines.reduce((width, line) => Math.max(width, this.#measure(line, fontSize)), 0);
  }

  #lineHeight(fontSize: number): number {
    return Math.round(fontSize * LINE) + this.#style.leading;
  }

  #fits(lines: string[], fontSize: number): boolean {
    const { width, height } = this.node;
    return this.#widest(lines, fontSize) <= width + 0.5 && lines.length * this.#lineHeight(fontSize) <= height + fontSize * 0.3;
  }

  #draw(lines: string[], fontSize: number): void {
    if (typeof document === 'undefined') return;
    const { node } = this;
    // Hidden texts are drawn when they appear.
    if (!node.activeInTree) {
      this.#edition = UNDRAWN;
      return;
    }
    const digits = this.#style.font === DIGIT_FONT;
    if (this.#view && this.#view instanceof DigitText !== digits) {
      this.#view.destroy();
      this.#view = null;
    }
    if (!this.#view) {
      this.#view = digits ? new DigitText() : new Letters();
      node.addView(this.#view);
    }
    const view = this.#view;
    if (view instanceof DigitText) {
      view.show(lines[0] ?? '', fontSize);
      view.position.set((0.5 - node.anchorX) * node.width, (node.anchorY - 0.5) * node.height);
      return;
    }
    const look = { ...this.#style, fontSize };
    view.write(this.stretches(lines, look), look, Math.max(1, screen.scale * (app.renderer?.resolution ?? 1)));
    view.position.set(-node.anchorX * node.width, (node.anchorY - 1) * node.height);
  }
}
