// Skill cards in battles: a sky with rays, and the frame above it.
import type { Picture } from '../../../tools/pictures/picture';
import { box, type Colour, clip, ellipse, figure, fill, ink, line, newId, part, polygon, rays, starPoints } from '../drawing/core';
import { panel } from '../drawing/parts';
import { icon, picture } from '../drawing/picture';

/**
 * Begins and ends 4 outside the picture's width of 216, so the round or cut ends of the line are
 * not seen. The same curve is the lower edge of the sky, which keeps line and colour together.
 */
const HORIZON = 'M-4 150Q108 180 220 150';

/** Cards show it slightly wider or narrower. The frame covers its corners. */
const sky = (name: string, colour: string, light: string, inside = '') =>
  picture(name, 216, 172, () => {
    // Closes the curve above the picture. This shape is both the clip and the area of colour, so
    // rays and sparkles cannot reach below the horizon.
    const path = `${HORIZON}V-4H-4Z`;
    return clip(path, fill(path, colour) + fill(rays(108, 84, 200, 14, 0.224), light) + inside) + line(HORIZON, ink, 5);
  });

/**
 * A star of four points whose inner radius is 0.3 of the outer one, which makes it slender. The
 * size is the outer radius.
 */
const sparkle = (x: number, y: number, size: number) => fill(polygon(starPoints(x, y, size, size * 0.3, 4), 0), '#FFF6C0');

/** Only the rim, so that the card stays visible. */
const frame = (name: string, colour: Colour) =>
  picture(
    name,
    84,
    94,
    () => {
      // A new id for each frame, since ids are shared by the whole document when several drawings
      // are put into one.
      const id = newId();
      // Two boxes in one path. With the even-odd rule the inner one, from 15 to 69, becomes a
      // hole.
      const outside = `${box(0, 0, 84, 94)}${box(15, 15, 54, 54, 25)}`;
      // The panel starts at 6 and its rim is 9 wide, so the rim ends at 15, just where the hole
      // begins. Change these numbers together.
      const whole = panel(6, 6, 72, 72, { radius: 30, rim: 9, rivets: false, colour });
      return `<clipPath id="${id}"><path clip-rule="evenodd" d="${outside}"/></clipPath><g clip-path="url(#${id})">${whole}</g>`;
    },
    { slice: [38, 38, 38, 48] },
  );

/** Frame of a selected card. */
export const chosen = picture(
  'card-chosen',
  104,
  104,
  () =>
    fill(`${box(0, 0, 104, 104, 46)}${box(16, 16, 72, 72, 32)}`, ink, 'fill-rule="evenodd"') +
    fill(`${box(4, 4, 96, 96, 42)}${box(13, 13, 78, 78, 34)}`, '#FFFFFF', 'fill-rule="evenodd"'),
  { slice: [48, 48, 48, 48] },
);

const crown = () =>
  figure([
    part(polygon('-46,-22,4 -20,6,3 0,-36,4 20,6,3 46,-22,4 36,30,6 -36,30,6', 4), 'gold', { sy: -6 }),
    part(ellipse(0, 12, 8), 'red', { flat: true, sy: -3, line: 3 }),
  ]);

/**
 * Returns a function because icon() calls the drawing itself. Full and empty pips differ only in
 * colour, so one can replace the other without a shift.
 */
const pip = (colour: string, light: string) => () =>
  fill(ellipse(0, 0, 14), ink) + fill(ellipse(0, 0, 10), colour) + fill(ellipse(-3, -3.5, 3), light);

export const cards: Picture[] = [
  sky('card-sky-blue', '#4A7FE8', '#6B98F2'),
  sky('card-sky-green', '#37A552', '#5FC25B'),
  sky('card-sky-purple', '#5B35C4', '#7B55DC', sparkle(30, 46, 9) + sparkle(186, 62, 8) + sparkle(38, 118, 6) + sparkle(180, 122, 8)),
  frame('card-blue', 'frame'),
  frame('card-green', 'green'),
  frame('card-gold', 'gold'),
  chosen,
  icon('card-crown', 112, crown, 112),
  icon('card-core', 64, () => fill(ellipse(0, 0, 31), ink) + fill(ellipse(0, 0, 26.5), '#FFFFFF'), 64),
  icon('card-pip', 30, pip('#FFB52E', '#FFF0A0'), 30),
  icon('card-pip-empty', 30, pip('#33407F', '#5F70BB'), 30),
  // Dims the battle except for the skill slots, so that the player sees the learnt skills.
  picture(
    'battle-dim',
    16,
    560,
    () => {
      const id = newId();
      const stop = (offset: number, opacity: number) => `<stop offset="${offset}" stop-color="${ink}" stop-opacity="${opacity}"/>`;
      // The opacity stays 0.85 for the first 6 %, about 34 of 560, then falls to 0.3 at 56 % and
      // keeps that value below. The slices leave the rows from 20 to 30 to stretch, where the
      // shade is still even, so a taller picture does not distort the fade.
      const gradient = `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stop(0.06, 0.85)}${stop(0.36, 0.8)}${stop(0.56, 0.3)}</linearGradient>`;
      return gradient + fill(box(0, 0, 16, 560), `url(#${id})`);
    },
    { slice: [6, 20, 6, 530], scale: 1 },
  ),
];
