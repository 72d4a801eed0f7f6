import { phases } from '../core/Loop';
import { CanvasSource, Texture } from '../core/pixi';
import { app } from '../scene/App';

type Pen = CanvasRenderingContext2D;

/** Holds the part of a page that is being uploaded. */
let part: Pen | undefined;
const changed = new Set<GlyphPage>();
phases.draw.push(() => {
  for (const page of changed) page.upload();
  changed.clear();
});

/** A texture on which many small pictures are painted. */
export class GlyphPage {
  /** Length of a side, in pixels. */
  static readonly SIZE = 1024;
  readonly texture: Texture;
  readonly #pen: Pen;
  /** Pictures of similar height share a row. `sent`: how far the row has been uploaded to the graphics card. */
  readonly #rows: { top: number; height: number; filled: number; sent: number }[] = [];
  #bottom = 0;

  constructor() {
    const resource = document.createElement('canvas');
    resource.width = resource.height = GlyphPage.SIZE;
    this.#pen = resource.getContext('2d', { willReadFrequently: true }) as Pen;
    // Leaves the graphics card after a minute without use. Otherwise the renderer would keep pages for ever whose letters nobody shows.
    this.texture = new Texture({ source: new CanvasSource({ resource, resolution: 1, autoGarbageCollect: true }) });
  }

  /** Lets `draw` paint on a free place, and returns its upper left corner. Null if the page is full. */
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

  /** Uploads only what is new, since a whole page has four megabytes. */
  upload(): void {
    const { renderer } = app;
    if (!renderer) return;
    const { gl } = renderer;
    part ??= document.createElement('canvas').getContext('2d', { willReadFrequently: true }) as Pen;
    // Unbound first, since the texture may be bound to another unit than the one that takes the pixels.
    renderer.texture.unbind(this.texture);
    renderer.texture.bind(this.texture, 0);
    // The drawing library relies on this setting, so it is restored below.
    const premultiply = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL) as boolean;
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    for (const row of this.#rows) {
      const { top, height, filled, sent } = row;
      if (filled === sent) continue;
      // Not by `getImageData`, since some browsers falsify its pixels against tracking.
      part.canvas.width = filled - sent;
      part.canvas.height = height;
      part.drawImage(this.#pen.canvas, -sent, -top);
      gl.texSubImage2D(gl.TEXTURE_2D, 0, sent, top, gl.RGBA, gl.UNSIGNED_BYTE, part.canvas);
      row.sent = filled;
    }
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, premultiply);
  }
}
