// Details on the path of battles, different in each region. They are pale, so that figures and shots stand out.
import { at, box, ellipse, fill, line, short } from './core';

interface Way {
  /** x of the path's middle. Its edges are 265 away. */
  middle: number;
  /** Length of the path. Details must not cross its ends. */
  height: number;
  /** Colours of a detail: its lower edge and two tops. */
  colours: readonly [string, string, string];
  next: () => number;
}

export type Floor = (way: Way) => string;

const HALF = 250;
const from = (next: () => number, low: number, high: number): number => short(low + next() * (high - low));

/** Random places in rows. Every second row is shifted. */
function lay({ middle, height, next }: Way, rows: number, columns: number, draw: (x: number, y: number) => string): string {
  const step = (2 * HALF - 20) / columns;
  let drawn = '';
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++)
      drawn += draw(middle - HALF + 30 + (column + (row % 2) / 2) * step + from(next, -10, 10), (row + 0.5) * (height / rows));
  return drawn;
}

/** Old paving, with gaps. */
export const slabs: Floor = (way) => {
  const { colours, next, middle } = way;
  return lay(way, 10, 4, (x, y) => {
    if (x > middle + 215 || next() < 0.25) return '';
    const [w, h] = [from(next, 66, 96), from(next, 38, 48)];
    const shape = box(-w / 2, -h / 2, w, h, 15);
    return at(
      short(x),
      short(y),
      1,
      fill(shape, colours[0], 'transform="translate(0 5)"') + fill(shape, colours[next() > 0.5 ? 1 : 2]),
      from(next, -5, 5),
    );
  });
};

/** A plank road through the swamp, with water where planks are missing. */
export const planks: Floor = ({ middle, height, colours, next }) => {
  const count = 13;
  const pitch = height / count;
  let drawn = '';
  for (let i = 0; i < count; i++) {
    const y = (i + 0.5) * pitch;
    if (i % 5 === 3) {
      const x = middle + from(next, -120, 120);
      const leaf = (dx: number, size: number) =>
        fill(ellipse(x + dx, y + 2, 20 * size, 9 * size), '#7FA66A') +
        line(`M${short(x + dx)} ${short(y + 2)}l${14 * size} -4`, '#5E8A5C', 3);
      drawn += fill(ellipse(x, y, 150, 21), '#86AFA6') + fill(ellipse(x, y + 3, 140, 16), '#9CC4B8') + leaf(-70, 1) + leaf(60, 0.8);
      continue;
    }
    const [left, right] = [from(next, -236, -208), from(next, 208, 236)];
    const board = box(left, -20, right - left, 38, 8);
    const grain = `M${left + 30} -7H${from(next, -60, 40)}M${from(next, -20, 60)} 6H${right - 34}`;
    const nails = fill(ellipse(left + 16, 0, 4) + ellipse(right - 16, 0, 4), colours[0]);
    const top = fill(board, colours[0], 'transform="translate(0 6)"') + fill(board, colours[i % 2 ? 1 : 2]);
    drawn += at(middle, short(y), 1, top + line(grain, colours[0], 3) + nails, from(next, -1.6, 1.6));
  }
  return drawn;
};

/** Waves of sand, with stones and bones. */
export const dunes: Floor = (way) => {
  const { middle, height, colours, next } = way;
  const ripples = lay(way, 15, 3, (x, y) => {
    const wave = `M${short(x - 40)} ${short(y)}q26 -13 52 0t52 0`;
    return next() < 0.2 ? '' : line(wave, colours[0], 5) + at(0, 5, 1, line(wave, colours[1], 4));
  });
  const bone = 'M-26 -4a8 8 0 1 0 -7 -8a8 8 0 1 0 -2 15a8 8 0 1 0 9 4H26a8 8 0 1 0 9 -4a8 8 0 1 0 -2 -15a8 8 0 1 0 -7 8Z';
  const bones = [0.3, 0.76].map((share) =>
    at(
      middle + from(next, -180, 180),
      short(height * share),
      0.8,
      fill(bone, colours[0], 'transform="translate(0 4)"') + fill(bone, colours[1]),
      from(next, -40, 40),
    ),
  );
  return ripples + bones.join('');
};

/** Plates of ice with reflections, and footprints. */
export const ice: Floor = (way) => {
  const { middle, height, colours, next } = way;
  const plates = lay(way, 7, 3, (x, y) => {
    if (next() < 0.3) return '';
    const plate = `M${from(next, -70, -52)} -8L${from(next, -34, -10)} -34L${from(next, 24, 46)} -28L${from(next, 54, 72)} 4L${from(next, 14, 34)} 32L${from(next, -46, -26)} 26Z`;
    return at(
      short(x + 40),
      short(y),
      1,
      fill(plate, colours[0], 'transform="translate(0 5)"') + fill(plate, '#CBE4F7') + line('M-34 4L-6 -18M-14 10L22 -16', '#FFFFFF', 5),
    );
  });
  const steps = Array.from({ length: 12 }, (_, i) => {
    const x = middle + 60 * Math.sin((2 * Math.PI * i) / 12) + (i % 2 ? 14 : -14);
    return ellipse(short(x), short(((i + 0.5) * height) / 12), 8, 12);
  });
  return plates + fill(steps.join(''), colours[0], 'opacity=".8"');
};

/** Plates of cooled lava with glowing gaps. */
export const basalt: Floor = (way) => {
  const { colours, next } = way;
  return lay(way, 8, 4, (x, y) => {
    const plate = `M${from(next, -56, -48)} 0L-28 ${from(next, -42, -34)}L28 ${from(next, -42, -34)}L${from(next, 48, 56)} 0L28 ${from(next, 34, 40)}L-28 ${from(next, 34, 40)}Z`;
    const glows = next() < 0.22;
    const edge = glows
      ? fill(plate, '#F08A4B', 'opacity=".6" transform="translate(0 4) scale(1.07)"')
      : fill(plate, colours[0], 'transform="translate(0 5)"');
    return at(short(x), short(y), 0.94, edge + fill(plate, colours[next() > 0.5 ? 1 : 2]));
  });
};
