// Posters of the challenges, each with its monsters.
import { at, box, clip, fill, form, glow, ink, rays, shadow } from '../drawing/core';
import { dragon } from '../drawing/dragon';
import { acornHero } from '../drawing/heroes';
import { zombieBud, zombieMushroom, zombieStump } from '../drawing/minors';
import { sandColossus, slime } from '../drawing/monsters';
import { plate } from '../drawing/parts';
import { cloudSheep, leafFox } from '../drawing/pets';
import { picture } from '../drawing/picture';
import { type Place, places, view } from '../drawing/places';

/**
 * Size of the window in the frame. It starts at 18, so it ends at 696 across and 280 down. The
 * frame ends at 708 and 302, which leaves 12 at the sides and a broader edge of 22 below.
 */
const [WIDTH, HEIGHT] = [678, 262];

/** A figure on the ground. A turned one looks to the left. */
const stand = (x: number, y: number, scale: number, draw: () => string, turned = false): string =>
  `${shadow(x, y, 44 * scale, 12 * scale)}<g transform="translate(${x} ${y}) scale(${turned ? -scale : scale} ${scale})">${draw()}</g>`;

/** A framed picture, 702 × 296 without its outline. */
const poster = (name: string, place: number, crowd: () => string) =>
  picture(name, 714, 317, () => {
    // Clips one layer to the window and moves its origin to the window's corner, so views and
    // figures count from 0,0. Each layer passes through it separately. Figures may therefore stand
    // too low or too far out: the colossus has its feet at 306 although the window is 262 high,
    // and the rest is cut off before it reaches the frame.
    const pane = (content: string) => clip(box(18, 18, WIDTH, HEIGHT, 24), at(18, 18, 1, content));
    return (
      plate(6, 6, 702, 296, 34, 6, 9) +
      form(box(6, 6, 702, 296, 34), 'frame', { sx: 0, sy: -9, light: 5, line: 0 }) +
      fill(box(14, 14, WIDTH + 8, HEIGHT + 8, 28), ink) +
      pane(view(places[place] as Place, WIDTH, HEIGHT)) +
      pane(fill(rays(250, 140, 620, 14, 0.22, 0.1), '#fff', 'fill-opacity=".18"') + glow(240, 130, 210, '#FFF9D8', 0.8)) +
      pane(crowd())
    );
  });

/** Positions of the dragon's links, from the upper right to the head. */
const coil = Array.from({ length: 9 }, (_, i) => [440 - (i / 8) * 250, 90 + Math.sin((i / 8) * 7) * 46] as const);

/**
 * The number after the name is an index into the places and must exist there, because the cast in
 * poster() hides a missing one from the compiler. Figures listed later cover earlier ones, so the
 * back row comes first: in the poster of the pets the monsters stand at 166 to 186, and the pets
 * follow at 254.
 */
export const challenges = [
  poster(
    'poster-talent',
    0,
    () =>
      stand(92, 196, 1, () => slime('green')) +
      stand(322, 190, 1, () => slime('blue'), true) +
      stand(398, 238, 0.94, () => slime('pink'), true) +
      stand(44, 256, 1, () => slime('yellow')) +
      stand(212, 246, 1.02, acornHero),
  ),
  poster(
    'poster-pet',
    1,
    () =>
      stand(66, 182, 0.94, zombieStump) +
      stand(166, 168, 0.86, zombieMushroom) +
      stand(266, 166, 0.86, zombieBud) +
      stand(366, 186, 0.96, zombieStump, true) +
      stand(156, 254, 1.08, leafFox) +
      stand(306, 254, 1.04, cloudSheep),
  ),
  poster('poster-boss', 2, () => at(218, 306, 0.88, sandColossus())),
  poster('poster-dragon', 4, () => dragon(220, 250, 0.86, coil)),
];
