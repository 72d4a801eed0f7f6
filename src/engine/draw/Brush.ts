import { faceChanges } from '../assets/fonts';
import { GlyphPage } from './GlyphPage';
import { fontFamily, type TextFont } from './textLines';

/** A painted letter. Its edges are relative to the pen's place on the baseline, in pixels. */
export interface Glyph {
  page: GlyphPage;
  left: number;
  top: number;
  width: number;
  height: number;
  /** Upper left corner on the page. */
  x: number;
  y: number;
  /** True for emoji, which have colours of their own. */
  colored: boolean;
}

/** All lengths are in pixels. */
interface Strokes extends Pick<TextFont, 'font' | 'bold'> {
  size: number;
  /** Width of an outline that is painted in place of the letter. */
  outline?: number;
  /** Colour of the outline, when the letter is painted over it. */
  lining?: string;
  /** Thicker than bold. */
  heavy?: boolean;
}

/** Maximum number of pages. When all are full, letters are painted again on new pages; texts on the old ones keep those alive. */
const MOST_PAGES = 8;
const emoji = /\p{Emoji_Presentation}|\uFE0F/u;

let pages: GlyphPage[] = [];
const brushes = new Map<string, Brush>();
const pen = typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d');

function forget(): void {
  pages = [];
  brushes.clear();
}
// The font behind a name may have changed, so all letters are painted again.
faceChanges.push(forget);

/** Paints letters in one style, each only once. The letters are white, so that texts can tint them. */
export class Brush {
  readonly #strokes: Strokes;
  readonly #glyphs = new Map<string, Glyph | null>();

  private constructor(strokes: Strokes) {
    this.#strokes = strokes;
  }

  static for(strokes: Strokes): Brush {
    const key = Object.values(strokes).join();
    let brush = brushes.get(key);
    if (!brush) {
      brush = new Brush(strokes);
      brushes.set(key, brush);
    }
    return brush;
  }

  /** Null for a letter without visible pixels. */
  glyph(letter: string): Glyph | null {
    let glyph = this.#glyphs.get(letter);
    if (glyph === undefined) {
      glyph = letter.trim() ? this.#paint(letter) : null;
      this.#glyphs.set(letter, glyph);
    }
    return glyph;
  }

  #paint(letter: string): Glyph | null {
    const { font, bold, size, outline = 0, lining, heavy } = this.#strokes;
    const colored = emoji.test(letter);
    if (!pen || (colored && outline)) return null;
    const face = `${bold ? 700 : 400} ${size}px ${fontFamily(font)}`;
    pen.font = face;
    const ink = pen.measureText(letter);
    const weight = heavy ? size * 0.05 : 0;
    const reach = outline + weight + 1;
    const left = Math.floor(-ink.actualBoundingBoxLeft - reach);
    const top = Math.floor(-ink.actualBoundingBoxAscent - reach);
    const width = Math.ceil(ink.actualBoundingBoxRight + reach) - left;
    const height = Math.ceil(ink.actualBoundingBoxDescent + reach) - top;

    const draw = (on: CanvasRenderingContext2D): void => {
      on.font = face;
      on.lineJoin = 'round';
      on.fillStyle = on.strokeStyle = '#fff';
      on.lineWidth = outline * 2 || weight;
      if (lining) on.strokeStyle = lining;
      if (outline || weight) on.strokeText(letter, -left, -top);
      if (!outline || lining) on.fillText(letter, -left, -top);
    };
    let page = pages.at(-1);
    let place = page?.paint(width, height, draw);
    if (!page || !place) {
      if (pages.length >= MOST_PAGES) forget();
      page = new GlyphPage();
      pages.push(page);
      place = page.paint(width, height, draw);
    }
    return place ? { page, left, top, width, height, ...place, colored } : null;
  }
}
