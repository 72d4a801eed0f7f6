// The piggy bank, and the diamonds behind the glass of its belly.
import type { Picture } from '../../../tools/pictures/picture';
import { at, blush, box, clip, ellipse, figure, fill, gloss, glow, ink, limb, line, part, rays, shadow, smooth } from '../drawing/core';
import { icons } from '../drawing/icons';
import { picture } from '../drawing/picture';

/** Rows of diamonds in a full belly. */
const HEAP = 6;
/**
 * heap() clips its diamonds with radii of 128 and 108, 4 less each way, so they stay inside the
 * outline of 8 that straddles this edge.
 */
const belly = ellipse(0, 0, 132, 112);

/**
 * Later parts cover earlier ones: feet, ears and tail come before the body, which hides where they
 * join it.
 */
const pig = (): string =>
  shadow(0, 196, 210, 30) +
  at(14, -202, 0.9, icons.gem()) +
  figure(
    [
      part(box(-122, 120, 66, 76, 24), 'gold', { sx: -6 }),
      part(box(66, 120, 66, 76, 24), 'gold', { sx: -6 }),
      part(smooth('-142,-96,1 -168,-186 -96,-170 -64,-118,1'), 'gold', { sx: -5 }),
      part(smooth('60,-122,1 84,-186 140,-176 128,-100,1'), 'gold', { sx: -5 }),
      limb('M196 -10q46 -8 30 -48q-22 -20 -26 10', 'gold', 16),
      part(ellipse(0, 8, 206, 158), 'gold', { sx: -16, sy: -14, light: 8 }),
      at(48, 14, 1, fill(belly, '#8E2F66') + line(belly, ink, 8)),
      part(ellipse(-158, 24, 54, 48), ['#FFD75E', '#E29A1A', '#FFF3B8'], { sy: -8, light: 5 }),
      fill(ellipse(-174, 24, 8, 13) + ellipse(-142, 24, 8, 13), ink),
      fill(ellipse(-124, -52, 13, 18), ink),
      fill(ellipse(-128, -59, 5, 6), '#fff'),
      blush(-92, 74, 20),
      part(box(-34, -170, 92, 20, 10), 'navy', { sy: -4 }),
    ],
    7,
  );

/**
 * At a scale of 0.98 the belly's centre lands near (376, 273), from 329 + 48 × 0.98 and 259 + 14 ×
 * 0.98.
 */
const stage = (): string => {
  const room = box(7, 7, 634, 476, 26);
  return (
    fill(room, ink, `stroke="${ink}" stroke-width="10"`) +
    clip(room, fill(room, '#4D64C4') + fill(rays(324, 257, 420, 14, 0.224), '#5B74D6') + glow(324, 257, 230, '#FFD98A', 0.75)) +
    at(329, 259, 0.98, pig())
  );
};

/** Rows of diamonds in the belly, and the reflection on the glass. */
const heap = (rows: number) => (): string => {
  let gems = '';
  for (let row = 0; row < rows; row++)
    for (let i = 0; i < 7; i++) {
      // Rows pile up from the bottom: row 0 lies at y 108, row 5 at -82. The test below uses wider
      // radii than the glass, because a gem centred just outside can still show its edge. In row 0
      // only x -44, 8 and 60 pass.
      const [x, y] = [-148 + i * 52 + (row % 2) * 24, 108 - row * 38];
      // Draws only the diamonds that are visible through the glass.
      if ((x / 150) ** 2 + (y / 130) ** 2 < 1) gems += at(x, y, 0.6, icons.gem(), ((i * 37 + row * 23) % 50) - 25);
    }
  // With 0 rows there are no gems, so a dot in the belly's own colour fills the clip instead.
  return at(
    134,
    114,
    1,
    clip(ellipse(0, 0, 128, 108), gems || fill(ellipse(0, 0, 1), '#8E2F66')) +
      fill(ellipse(-42, -58, 76, 36, -18), '#fff', 'opacity=".16"') +
      gloss(74, -58, 30, 12, 44, 0.85),
  );
};

/**
 * The index is the number of rows, hence one picture more than HEAP: diamonds-0 to diamonds-6.
 */
export const piggyBank: Picture[] = [
  { ...picture('piggy-bank', 648, 490, stage), scale: 1 },
  ...Array.from({ length: HEAP + 1 }, (_, rows) => picture(`diamonds-${rows}`, 268, 228, heap(rows))),
];
