import { Container, Mesh, MeshGeometry } from '../core/pixi';
import { Brush, type Glyph } from './Brush';
import { GlyphPage } from './GlyphPage';
import { lettersOf, letterWidth, type TextFont } from './textLines';

/** A piece of a line. `x` and `y` are its upper left corner. */
export interface Stretch {
  text: string;
  x: number;
  y: number;
  /** Default: the colour of the whole text. */
  color?: number;
  heavy?: boolean;
}

export interface Lettering extends TextFont {
  /** Outline, in design units, and its colour. */
  stroke: number;
  strokeColor: number;
  /** How far below the text a copy of the outline lies. */
  drop: number;
}

/** From the top of a line to its baseline, for a font size of 1. */
const ASCENT = 1.02;

/** Letters that are drawn together: on the same page, in the same colour. */
interface Sheet {
  page: GlyphPage;
  color: number | undefined;
  glyphs: Glyph[];
  /** Place of the pen for each letter, in pixels. */
  pens: number[];
}

/** Draws texts from letters that all texts share: a new text needs neither painting nor a texture of its own. */
export class Letters extends Container {
  #color = 0xffffff;
  #sheets: Sheet[] = [];

  /** Colour of the letters. The outline keeps its own. */
  override get tint(): number {
    return this.#color;
  }

  override set tint(color: number) {
    this.#color = color;
    this.#sheets.forEach((sheet, i) => {
      if (sheet.color === undefined) (this.children[i] as Mesh).tint = color;
    });
  }

  /** `density`: pixels of the screen per unit. */
  write(stretches: readonly Stretch[], look: Lettering, density: number): void {
    this.#sheets = [];
    const face = { font: look.font, bold: look.bold, size: look.fontSize * density };
    const set = (stretch: Stretch, brush: Brush, color: number | undefined, lower = 0): void => {
      const y = Math.round((stretch.y + lower + look.fontSize * ASCENT) * density);
      let { x } = stretch;
      for (const letter of lettersOf(stretch.text)) {
        const glyph = brush.glyph(letter);
        // Whole pixels, since otherwise every letter would be blurred in a different way.
        if (glyph) this.#add(glyph, color, Math.round(x * density), y);
        x += letterWidth(letter, look);
      }
    };
    if (look.stroke) {
      const outline = Brush.for({ ...face, outline: look.stroke * density });
      for (const stretch of stretches) {
        if (look.drop) set(stretch, outline, look.strokeColor, look.drop);
        set(stretch, outline, look.strokeColor);
      }
    }
    // After all outlines, so that none covers the letter before it.
    for (const stretch of stretches) set(stretch, Brush.for({ ...face, heavy: stretch.heavy }), stretch.color);
    for (const mesh of this.children.slice(this.#sheets.length)) mesh.destroy();
    this.#sheets.forEach((sheet, i) => {
      this.#show(sheet, i, density);
    });
  }

  #add(glyph: Glyph, ink: number | undefined, x: number, y: number): void {
    const color = glyph.colored ? 0xffffff : ink;
    let sheet = this.#sheets.find((s) => s.page === glyph.page && s.color === color);
    if (!sheet) {
      sheet = { page: glyph.page, color, glyphs: [], pens: [] };
      this.#sheets.push(sheet);
    }
    sheet.glyphs.push(glyph);
    sheet.pens.push(x, y);
  }

  #show({ page, color, glyphs, pens }: Sheet, index: number, density: number): void {
    const positions = new Float32Array(glyphs.length * 8);
    const uvs = new Float32Array(glyphs.length * 8);
    const indices = new Uint32Array(glyphs.length * 6);
    glyphs.forEach((glyph, i) => {
      const left = ((pens[i * 2] as number) + glyph.left) / density;
      const top = ((pens[i * 2 + 1] as number) + glyph.top) / density;
      box(positions, i, left, top, left + glyph.width / density, top + glyph.height / density);
      const { x, y, width, height } = glyph;
      box(uvs, i, x / GlyphPage.SIZE, y / GlyphPage.SIZE, (x + width) / GlyphPage.SIZE, (y + height) / GlyphPage.SIZE);
      const corner = i * 4;
      indices.set([corner, corner + 1, corner + 2, corner, corner + 2, corner + 3], i * 6);
    });
    let mesh = this.children[index] as Mesh<MeshGeometry> | undefined;
    if (!mesh) {
      const geometry = new MeshGeometry({ positions, uvs, indices });
      geometry.batchMode = 'batch';
      mesh = this.addChild(new Mesh({ geometry }));
    } else Object.assign(mesh.geometry, { positions, uvs, indices });
    mesh.texture = page.texture;
    mesh.tint = color ?? this.#color;
  }
}

/** Writes the corners of a rectangle, clockwise. */
function box(into: Float32Array, index: number, left: number, top: number, right: number, bottom: number): void {
  into.set([left, top, right, top, right, bottom, left, bottom], index * 8);
}
