import { phases } from '../core/Loop';
import { CanvasSource, Texture } from '../core/pixi';
import { app } from '../scene/App';

type Pen = CanvasRenderingContext2D;

const changed = new Set<GlyphPage>();
phases.draw.push(() => {
  for (const page of changed) page.upload();
  changed.clear();
});

/** A picture that many small ones are painted on, one after the other. */
export class GlyphPage {
  /** Of a side, in pixels. */
  static readonly SIZE = 1024;
  readonly texture: Texture;
  readonly #pen: Pen;
  /** Things of about the same height stand in a row. The graphics card has it as far as it is `sent`. */
  readonly #rows: { top: number; height: number; filled: number; sent: number }[] = [];
  #bottom = 0;

  constructor() {
    const resource = document.createElement('canvas');
    resource.width = resource.height = GlyphPage.SIZE;
    this.#pen = resource.getContext('2d', { willReadFrequently: true }) as Pen;
    this.texture = new Texture({ source: new CanvasSource({ resource, resolution: 1 }) });
  }

  /** Has something painted on a free place, whose corner it returns; null when there is none left. */
  paint(width: number, height: number, draw: (pen: Pen) => void): { x: number; y: number } | null {
    let row = this.#rows.find((r) => r.height >= height && r.height <= height * 1.3 + 4 && r.filled + width <= GlyphPage.SIZE);
    if (!row) {
      if (width > GlyphPage.SIZE || this.#bottom + height > GlyphPage.SIZE) return null;
      row = { top: this.#bottom, height, filled: 0, sent: 0 };
      this.#bottom += height;
      this.#rows.push(row);
    }
    const [x, y] = [row.filled, row.top];
    row.filled += width;
    this.#pen.setTransform(1, 0, 0, 1, x, y);
    draw(this.#pen);
    changed.add(this);
    return { x, y };
  }

  /** Sends what is new, since a whole page has four megabytes. */
  upload(): void {
    const { renderer } = app;
    if (!renderer) return;
    const { gl } = renderer;
    // Bound anew: what is bound already need not be on the unit that takes the pixels.
    renderer.texture.unbind(this.texture);
    renderer.texture.bind(this.texture, 0);
    // The drawing library keeps count of this setting.
    const premultiply = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL) as boolean;
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    for (const row of this.#rows) {
      const { top, height, filled, sent } = row;
      if (filled === sent) continue;
      const pixels = this.#pen.getImageData(sent, top, filled - sent, height);
      gl.texSubImage2D(gl.TEXTURE_2D, 0, sent, top, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
      row.sent = filled;
    }
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, premultiply);
  }
}
