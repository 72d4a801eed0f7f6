// The small activities: cards of the sign-in days and who greets there.
import type { Picture } from '../../../tools/pictures/picture';
import { companions } from '../drawing/companions';
import { at, box, type Colour, clip, ellipse, fill, form, glow, ink, rays, type Tone, tone } from '../drawing/core';
import { acornHero, bellHero } from '../drawing/heroes';
import { picture } from '../drawing/picture';

// ---------- Days ----------

/** A card with a coloured head; what can be taken glows. */
const day = (name: string, head: Colour, colours: Tone, outline: string, glows = false) =>
  picture(
    name,
    90,
    130,
    () =>
      (glows ? fill(box(0, 0, 90, 130, 31), '#FFB52E', 'opacity=".55"') : '') +
      fill(box(5, 5, 80, 120, 26), outline) +
      form(box(9, 9, 72, 112, 22), colours, { sx: 0, sy: -6, light: 3, line: 0 }) +
      fill('M9 61V31q0 -22 22 -22H59q22 0 22 22V61Z', tone(head)[0]) +
      fill('M11 31q0 -20 20 -20H59q20 0 20 20q-2 -14 -20 -14H31q-18 0 -20 14Z', tone(head)[2], 'opacity=".7"') +
      fill(box(9, 59, 72, 4), outline),
    { slice: [36, 68, 36, 36] },
  );

/** The companion to whom the last day leads. */
const lastDay = (): string =>
  clip(
    box(0, 0, 264, 158, 18),
    fill(box(0, 0, 264, 158), '#A8323F') +
      fill(rays(132, 88, 200, 12, 0.26), '#C2434A') +
      glow(132, 78, 130, '#FFC46B', 0.9) +
      fill(ellipse(132, 150, 76, 12), ink, 'opacity=".3"') +
      at(124, 150, 1.1, companions[50003]?.() ?? ''),
  );

const greeters = (): string => at(112, 256, 1.02, acornHero({ wave: true })) + at(284, 256, 0.98, bellHero());

export const activities: Picture[] = [
  day('day', 'frame', ['#FFF9EA', '#EBD3A4', '#FFFFFF'], ink),
  day('day-take', 'orange', ['#FFE9A6', '#EDBF58', '#FFFBE0'], ink, true),
  day('day-done', ['#B9AD92', '#A99C80', '#CFC3A6'], ['#E4DBC6', '#CFC3A6', '#EFE8D8'], '#A99C80'),
  picture('last-day', 264, 158, lastDay),
  picture('greeters', 400, 262, greeters),
];
