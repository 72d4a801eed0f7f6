// The recharge screen: the two month cards, gifts, and the reward of the first recharge.
import type { Picture } from '../../../tools/pictures/picture';
import { companions } from '../drawing/companions';
import { at, box, type Colour, clip, ellipse, fill, form, glow, ink, polygon, rays } from '../drawing/core';
import { acornHero, bellHero, lanternHero, pumpkinHero } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { plate } from '../drawing/parts';
import { leafFox } from '../drawing/pets';
import { picture } from '../drawing/picture';

// ---------- Month cards ----------

interface Card {
  /**
   * Tints only the border around both fields; the scene has its own colours below.
   */
  frame: Colour;
  /**
   * A plain colour string, not a Colour, since it goes straight to fill().
   */
  ground: string;
  /**
   * The rays lie directly on the ground, so this has to differ from it a little to be seen.
   */
  beams: string;
  /**
   * Finished drawing, already placed in the card's own coordinates. It is made when the list below
   * is built, not when the card is drawn. The feet belong near y 360, because the shadow on the
   * floor is centred at y 354.
   */
  owner: string;
}

/** A month card: a figure at the left, the rewards at the right. */
const card =
  ({ frame, ground, beams, owner }: Card) =>
  () => {
    // The scene spans x 20 to 270 and the sheet 286 to 696, which leaves a gap of 16. The rays,
    // the glow and the shadow are centred on x 145, the middle of the scene, and must move along
    // with it.
    const scene = box(20, 20, 250, 422, 22);
    const sheet = box(286, 20, 410, 422, 22);
    // The owner is the last thing inside the clip: it stands in front of the rays and its shadow,
    // and whatever reaches past the window is cut off.
    return (
      plate(6, 6, 706, 452, 32, 6, 10) +
      form(box(6, 6, 706, 452, 32), frame, { sx: 0, sy: -8, light: 6, line: 0 }) +
      fill(scene, ink, `stroke="${ink}" stroke-width="10"`) +
      clip(
        scene,
        fill(scene, ground) +
          fill(rays(145, 216, 400, 11, 0.285), beams) +
          glow(145, 226, 150, '#FFF0C0', 0.7) +
          fill(ellipse(145, 354, 100, 18), ink, 'opacity=".28"') +
          owner,
      ) +
      fill(sheet, ink, `stroke="${ink}" stroke-width="6"`) +
      clip(sheet, fill(sheet, '#FFF3DA') + fill(box(286, 20, 410, 72), '#FFE29A'))
    );
  };

// ---------- First recharge ----------

/** Background of a reward with a figure. Rays turn behind it. */
const scene = (ground: string, floor: string) => () => {
  // The floor is an ellipse far wider than the frame, from x -135 to 805, so after clipping only a
  // gently curved horizon remains, highest at y 422. The dark strip at the bottom is painted last
  // to cover the floor.
  const frame = box(0, 0, 670, 500, 20);
  return clip(
    frame,
    fill(frame, ground) +
      glow(335, 250, 330, '#FFC46B', 0.9) +
      fill(ellipse(335, 488, 470, 66), floor) +
      fill(ellipse(335, 454, 200, 34), ink, 'opacity=".32"') +
      fill(box(0, 492, 670, 8), ink),
  );
};

/** Background of the growth fund: a road into the evening light. */
const road = () => {
  // Rays and glow share the point (478, 128), and the chest stands almost on it, so all the light
  // seems to come from the chest. The hill's edge is near y 162 there, and the road starts at 168,
  // just inside the hill. It runs on to y 392, past the frame's 380, so that its rounded lower
  // corners are cut away.
  const frame = box(0, 0, 670, 380, 20);
  return clip(
    frame,
    fill(frame, '#5B45B8') +
      fill(rays(478, 128, 620, 12, 0.26), '#6F58CC') +
      glow(478, 128, 230, '#FFD27A', 0.95) +
      fill(ellipse(335, 400, 640, 244), '#3B308A') +
      fill(polygon('440,168 520,168 420,392 40,392', 4), '#E0A552') +
      fill(polygon('464,168 498,168 316,392 150,392', 4), '#EDBB6C') +
      at(480, 132, 1.25, icons.chest('gold')) +
      fill(box(0, 372, 670, 8), ink),
  );
};

/** The card of a day with its head. It glows if the reward can be claimed. */
const day = (name: string, head: string, paper: string, glows = false) =>
  picture(
    name,
    90,
    130,
    () =>
      (glows ? fill(box(0, 12, 90, 118, 28), '#FFB52E', 'opacity=".65"') : '') +
      fill(box(6, 18, 78, 106, 24), ink) +
      fill(box(10, 22, 70, 98, 20), paper) +
      fill(box(22, 2, 46, 46, 16), ink) +
      fill(box(26, 6, 38, 38, 12), head),
    { slice: [44, 56, 44, 36] },
  );

// ---------- The recharge screen ----------

/** Banner at the top of a page. The page's name stands at the left. */
const banner = (name: string, ground: string, beams: string, art: string) =>
  picture(name, 734, 246, () => {
    // The rays are drawn around (0, 0) and only then widened and moved, because scaling them
    // around another centre would shift them too. Their radius of 460 becomes 644 sideways, which
    // from x 560 reaches beyond the left edge.
    const frame = box(6, 6, 722, 226, 30);
    // The art comes after the light and before the pale strip at the top, so the strip also
    // crosses figures that reach that high.
    return (
      plate(6, 6, 722, 226, 30, 6, 8) +
      clip(
        frame,
        fill(frame, ground) +
          fill(rays(0, 0, 460, 12, 0.26), beams, 'transform="translate(560 180) scale(1.4 1)"') +
          glow(552, 142, 220, '#FFF0C0', 0.6) +
          art +
          fill(box(6, 6, 722, 6), '#fff', 'opacity=".45"'),
      )
    );
  });

/**
 * The banners' art starts at x 442 or further right, which keeps the left free for the name. The
 * cards of the days keep their top 56 rows unstretched, so the head, which ends at y 48, holds its
 * height. If companion 50003 does not exist, guest-1 is simply empty instead of failing.
 */
export const recharge: Picture[] = [
  banner('banner-1', '#E8743A', '#F08A4E', at(582, 220, 0.9, pumpkinHero()) + at(444, 190, 0.8, icons.chest('purple'))),
  banner('banner-2', '#3E9FB8', '#52B4C8', at(576, 220, 0.86, bellHero()) + at(452, 206, 0.9, leafFox())),
  banner('banner-3', '#7C4BC9', '#9061DA', at(582, 220, 0.84, lanternHero()) + at(450, 176, 0.9, icons.gem())),
  banner('banner-4', '#3F9A4A', '#55B05E', at(576, 220, 0.9, acornHero({ wave: true })) + at(442, 190, 0.8, icons.chest('gold'))),
  banner('banner-gems', '#5B45B8', '#6F58CC', at(610, 140, 1.5, icons.gem()) + at(690, 176, 0.9, icons.gem())),
  banner('banner-pets', '#2E8F8C', '#3DA7A3', at(610, 206, 1.2, leafFox())),
  banner('banner-fund', '#C26A1E', '#D98232', at(610, 164, 1.4, icons.chest('gold'))),
  banner('banner-heroes', '#A8323F', '#C2434A', at(610, 220, 0.96, acornHero())),
  day('day', '#B4273B', '#FFFAEC'),
  day('day-take', '#E8741A', '#FFE27A', true),
  day('day-done', '#8A7F68', '#E6DCC4'),
  picture('card-1', 718, 474, card({ frame: 'blue', ground: '#2F74C9', beams: '#4189DC', owner: at(147, 360, 1.02, acornHero()) })),
  picture('card-2', 718, 474, card({ frame: 'gold', ground: '#7C4BC9', beams: '#9061DA', owner: at(147, 360, 0.96, lanternHero()) })),
  picture('scene-1', 670, 500, scene('#A8323F', '#7E2233')),
  picture('scene-2', 670, 500, scene('#5B45B8', '#3B308A')),
  picture('scene-3', 670, 500, scene('#C26A1E', '#8C4712')),
  picture('scene-road', 670, 380, road),
  picture('guest-1', 460, 400, () => at(195, 376, 2.2, companions[50003]?.() ?? '')),
  picture('guest-2', 460, 400, () => at(230, 380, 1.48, bellHero())),
  picture('guest-3', 460, 400, () => at(230, 380, 1.48, pumpkinHero())),
];
