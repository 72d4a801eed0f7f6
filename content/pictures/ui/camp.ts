// The guild's camp at dusk: tents in the woods, a gate with the flag, a fire.
import type { Picture } from '../../../tools/pictures/picture';
import {
  at,
  box,
  type Colour,
  clip,
  figure,
  fill,
  form,
  glow,
  ink,
  limb,
  line,
  part,
  polygon,
  rays,
  shadow,
  smooth,
  type Tone,
} from '../drawing/core';
import { acornHero, kettleHero } from '../drawing/heroes';
import { icons, treasure } from '../drawing/icons';
import { picture } from '../drawing/picture';
import { type Place, places, view } from '../drawing/places';
import { duskGlade, pine } from '../drawing/scenery';

/** The origin is the middle of the lower edge. */
export const tent = (colour: Colour, stripe: string): string =>
  shadow(0, 4, 130, 26) +
  figure(
    [
      part(polygon('0,-190 -128,4 128,4', 12), colour, {
        sx: -12,
        light: 8,
        inside: fill('M-20 -200L-92 12H-44L-6 -200ZM20 -200L92 12H44L6 -200Z', stripe),
      }),
      limb('M-12 -200L12 -178', 'brown', 9),
      limb('M12 -200L-12 -178', 'brown', 9),
    ],
    6,
  ) +
  form('M0 -104L42 3H-42Z', ['#5A2B3C', '#3B1B33', '#5A2B3C'], { line: 4.5, light: 0 });

/** The whole camp, 750 × 860. The ground begins at 560. */
function site(): string {
  // Tents and pines are placed relative to this line, so they move along with the ground. The
  // right tent has its own group because its x axis is mirrored: scale(-1.1 1.1). The pines come
  // last and therefore stand in front of the tents.
  const floor = 560;
  return (
    duskGlade({ height: 860, floor, top: 120, grass: 16 }) +
    at(96, floor + 40, 1.06, tent('blue', '#93D8FF')) +
    `<g transform="translate(664 ${floor + 44}) scale(-1.1 1.1)">${tent('orange', '#FFF3DA')}</g>` +
    pine(186, floor + 10, 0.7) +
    pine(566, floor + 8, 0.66)
  );
}

/**
 * Stands on the origin and rises to about -116. A third value of 1 makes a point a sharp corner,
 * here the two tips. The yellow core is passed as the inside of the orange part and belongs to the
 * same figure.
 */
const flame = (): string =>
  figure(
    [
      part(smooth('0,-4 -36,-26 -34,-62 -18,-84 -14,-116,1 14,-84 24,-96,1 38,-58 34,-24'), 'orange', {
        sx: -5,
        sy: -8,
        inside: fill(smooth('0,-8 -18,-24 -12,-54 2,-74,1 18,-48 18,-22'), '#FFF09A'),
      }),
    ],
    6,
  );

/**
 * A figure with its feet at x, y. The shadow stays outside the group, so its size is multiplied by
 * the scale by hand; it is symmetrical and needs no mirroring. Turned with 0.96, the group gets
 * scale(-0.96 0.96) and the shadow a width of 62 × 0.96 = 59.5.
 */
const stand = (x: number, y: number, scale: number, draw: () => string, turned = false): string =>
  `${shadow(x, y, 62 * scale, 18 * scale)}<g transform="translate(${x} ${y}) scale(${turned ? -scale : scale} ${scale})">${draw()}</g>`;

/** A picture with an ink frame, which takes 5 on every side. */
const window = (name: string, height: number, draw: () => string): Picture =>
  picture(name, 640, height + 10, () => {
    // The stroke of 9 reaches 4.5 beyond the pane and so fits into the margin of 5. Its inner half
    // disappears under the clipped drawing. The drawing itself starts at 0,0 and has 630 × height
    // to fill.
    const pane = box(5, 5, 630, height, 24);
    return fill(pane, ink, `stroke="${ink}" stroke-width="9"`) + clip(pane, at(5, 5, 1, draw()));
  });

/**
 * Painted from back to front: the land, light and rays, the chest, then the heroes. The 300 here
 * must match the height given to window() in the list, or the view would leave a gap or be cut.
 */
const gifts = (): string =>
  view(places[0] as Place, 630, 300) +
  glow(315, 154, 230, '#FFE9A0', 0.95) +
  fill(rays(315, 154, 420, 14, 0.24), '#fff', 'fill-opacity=".22"') +
  at(315, 192, 1.9, icons.openChest('brown', treasure())) +
  stand(122, 284, 1, acornHero) +
  stand(514, 284, 0.96, kettleHero, true);

/**
 * Fills the pane completely, so its 372 must equal the height passed to window(). The rays reach
 * 560 from their centre, far enough for the corners of the pane.
 */
const bargain = (): string =>
  fill(box(0, 0, 630, 372), '#FFC94E') + fill(rays(315, 178, 560, 14, 0.23, 0.06), '#FFE9A6') + glow(315, 168, 240, '#FFFBE0', 1);

/**
 * The inner box is 4 smaller on each side, and its radius is 4 smaller too, 22 instead of 26. That
 * keeps the ink border equally wide around the corners. The slices of 34 in the list are larger
 * than the radius, so the round corners are not stretched.
 */
const cell = (colour: Tone): string =>
  fill(box(0, 0, 80, 80, 26), ink) + form(box(4, 4, 72, 72, 22), colour, { sx: 0, sy: -6, light: 3, line: 0 });

/**
 * Drawings around an origin are moved into their picture here, with room for outline and shadow.
 * The small tent, for example, is scaled by 0.6: its poles rise 200 × 0.6 = 120 above 126 and end
 * 6 below the upper edge.
 */
export const camp: Picture[] = [
  { ...picture('site', 750, 860, site), scale: 1 },
  picture('post', 40, 120, () => figure([limb('M20 -20V112', 'brown', 26)], 6), { slice: [0, 20, 0, 40] }),
  picture('beam', 470, 66, () => figure([limb('M26 40Q235 12 444 40', 'brown', 26)], 6)),
  { ...picture('fire-light', 300, 300, () => glow(150, 150, 150, '#FFB24A', 0.75)), scale: 0.5 },
  picture('logs', 136, 60, () => at(68, 36, 1, figure([limb('M-46 0L44 -20', 'brown', 16), limb('M46 0L-44 -20', 'brown', 16)], 6))),
  picture('flame', 96, 136, () => at(48, 126, 1, flame())),
  picture('tent', 168, 136, () => at(84, 126, 0.6, tent('green', '#B6F26C'))),
  window('gifts', 300, gifts),
  window('bargain', 372, bargain),
  picture('flag-cell', 80, 80, () => cell(['#3A4684', '#2B3570', '#5361A8']), { slice: [34, 34, 34, 34] }),
  picture('flag-cell-on', 80, 80, () => cell(['#CFE4FF', '#8FB8F2', '#F2F8FF']), { slice: [34, 34, 34, 34] }),
  picture('flag-chosen', 96, 96, () => fill(box(0, 0, 96, 96, 40), ink) + fill(box(4, 4, 88, 88, 36), '#fff'), {
    slice: [46, 46, 46, 46],
  }),
  picture('strike', 60, 10, () => line('M5 5H55', '#F04A3E', 8), { slice: [0, 6, 0, 6] }),
];
