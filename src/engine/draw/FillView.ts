import { clamp } from '../core/clamp';
import { Mesh, MeshGeometry, Texture } from '../core/pixi';

export type FillMethod = 'horizontal' | 'vertical' | 'radial';

/** Points on the picture's edge, clockwise: the four corners, and the middle of the top edge as first and last point. */
const rim = [0.5, 0, 1, 0, 1, 1, 0, 1, 0, 0, 0.5, 0];
const TURN = Math.PI * 2;
const angles = [0, TURN / 8, (TURN * 3) / 8, (TURN * 5) / 8, (TURN * 7) / 8, TURN];

/** A picture of which only a part shows: a bar that grows, or a pie that closes clockwise from the top. */
export class FillView extends Mesh {
  #method: FillMethod = 'horizontal';
  #amount = 1;
  #width = 0;
  #height = 0;

  constructor(texture = Texture.EMPTY) {
    super({
      texture,
      geometry: new MeshGeometry({
        positions: new Float32Array(14),
        uvs: new Float32Array(14),
        indices: new Uint32Array([0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6]),
      }),
    });
  }

  /** `amount` runs from 0 to 1; the picture fills from the left, from the bottom or clockwise. */
  setFill(method: FillMethod, amount: number): void {
    const filled = clamp(amount || 0, 0, 1);
    if (method === this.#method && filled === this.#amount) return;
    this.#method = method;
    this.#amount = filled;
    this.#rebuild();
  }

  /** Size of the whole picture; the part that shows keeps its place in it. */
  setArea(width: number, height: number): void {
    if (width === this.#width && height === this.#height) return;
    this.#width = width;
    this.#height = height;
    this.#rebuild();
  }

  #rebuild(): void {
    const { positions, uvs } = this.geometry as MeshGeometry;
    const put = (index: number, x: number, y: number): void => {
      uvs[index * 2] = x;
      uvs[index * 2 + 1] = y;
      positions[index * 2] = x * this.#width;
      positions[index * 2 + 1] = y * this.#height;
    };
    if (this.#method === 'radial') this.#pie(put);
    else this.#bar(put);
    this.geometry.getBuffer('aPosition').update();
    this.geometry.getBuffer('aUV').update();
  }

  #bar(put: (index: number, x: number, y: number) => void): void {
    const [right, top] = this.#method === 'horizontal' ? [this.#amount, 0] : [1, 1 - this.#amount];
    put(0, 0, top);
    put(1, right, top);
    put(2, right, 1);
    for (let i = 3; i < 7; i++) put(i, 0, 1);
  }

  #pie(put: (index: number, x: number, y: number) => void): void {
    const end = this.#amount * TURN;
    put(0, 0.5, 0.5);
    for (let i = 0; i < 6; i++) {
      if ((angles[i] as number) <= end) {
        put(i + 1, rim[i * 2] as number, rim[i * 2 + 1] as number);
        continue;
      }
      // The end of the pie lies on this ray, at the edge of the square.
      const x = Math.sin(end);
      const y = -Math.cos(end);
      const reach = 0.5 / Math.max(Math.abs(x), Math.abs(y));
      put(i + 1, 0.5 + x * reach, 0.5 + y * reach);
    }
  }
}
