import { Mesh, MeshGeometry, Texture } from '../engine/core/pixi';

type Four = [number, number, number, number];

const indices = new Uint32Array(54);
for (let cell = 0; cell < 9; cell++) {
  const corner = Math.floor(cell / 3) * 4 + (cell % 3);
  indices.set([corner, corner + 1, corner + 5, corner, corner + 5, corner + 4], cell * 6);
}

/** A picture whose corners keep their size while the rest is stretched. It can be shown in part. */
export class SliceView extends Mesh {
  #borders: Four = [0, 0, 0, 0];
  #scale = 1;
  #width = 0;
  #height = 0;
  #right = 1;
  #top = 0;

  constructor(texture = Texture.EMPTY) {
    super({ texture, geometry: new MeshGeometry({ positions: new Float32Array(32), uvs: new Float32Array(32), indices }) });
  }

  /** Borders from the left, top, right and bottom, in pixels of the texture. `scale`: pixels per unit. */
  setBorders(borders: Four, scale: number): void {
    this.#borders = borders;
    this.#scale = scale;
    this.#rebuild();
  }

  setArea(width: number, height: number): void {
    if (width === this.#width && height === this.#height) return;
    this.#width = width;
    this.#height = height;
    this.#rebuild();
  }

  /** Shows only a share of the picture: its left part, or its lower one. */
  setPart(across: number, down: number): void {
    if (across === this.#right && 1 - down === this.#top) return;
    this.#right = across;
    this.#top = 1 - down;
    this.#rebuild();
  }

  #rebuild(): void {
    const { positions, uvs } = this.geometry as MeshGeometry;
    const [left, top, right, bottom] = this.#borders;
    const columns = cut(line(this.#width, left, right, this.texture.width, this.#scale), 0, this.#right * this.#width);
    const rows = cut(line(this.#height, top, bottom, this.texture.height, this.#scale), this.#top * this.#height, this.#height);
    for (let i = 0; i < 16; i++) {
      const column = columns[i % 4] as Mark;
      const row = rows[i >> 2] as Mark;
      positions[i * 2] = column.place;
      positions[i * 2 + 1] = row.place;
      uvs[i * 2] = column.share;
      uvs[i * 2 + 1] = row.share;
    }
    this.geometry.getBuffer('aPosition').update();
    this.geometry.getBuffer('aUV').update();
  }
}

/** A dividing line of the picture: its place in the area, and its share of the texture. */
interface Mark {
  place: number;
  share: number;
}

function line(length: number, before: number, after: number, pixels: number, scale: number): Mark[] {
  // Borders that do not fit are made smaller together.
  const fit = Math.min(1, length / ((before + after) / scale || 1)) / scale;
  return [
    { place: 0, share: 0 },
    { place: before * fit, share: before / pixels },
    { place: length - after * fit, share: 1 - after / pixels },
    { place: length, share: 1 },
  ];
}

/** Limits the dividing lines to the range between two places. */
function cut(marks: Mark[], from: number, to: number): Mark[] {
  const at = (place: number): Mark => {
    const end = Math.max(
      1,
      marks.findIndex((m) => m.place >= place),
    );
    const a = marks[end - 1] as Mark;
    const b = marks[end] as Mark;
    return { place, share: a.share + ((b.share - a.share) * (place - a.place)) / (b.place - a.place || 1) };
  };
  return marks.map((mark) => (mark.place < from ? at(from) : mark.place > to ? at(to) : mark));
}
