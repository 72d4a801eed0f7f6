// Small pictures that are never stretched: cells, marks, switches, stars, signs, ribbons.
import type { Picture } from '../../../tools/pictures/picture';
import {
  at,
  box,
  type Colour,
  clip,
  ellipse,
  figure,
  fill,
  glow,
  ink,
  limb,
  line,
  part,
  polygon,
  rays,
  smooth,
  text,
  tone,
} from '../drawing/core';
import { acornHero } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { badge, button, cell, chosenRing, downArrow, entranceDisc, plate, redDot, ribbon, star, upArrow } from '../drawing/parts';
import { icon, picture } from '../drawing/picture';
import { way } from '../drawing/way';

// ---------- Cells: the frame is 104 wide, 4 around, 9 below ----------

/** An orange ring around a reward that can be claimed. */
const takeRing = () => {
  // Both arguments are distances from the edge of the 128 square. The two boxes form one path, and
  // "evenodd" leaves the inner one open. An edge of 12 gives a box of 104 with radius 22, the size
  // of a cell's frame, so the ring surrounds the frame without covering it.
  const ring = (outer: number, inner: number, colour: string) =>
    fill([outer, inner].map((edge) => box(edge, edge, 128 - 2 * edge, 128 - 2 * edge, 34 - edge)).join(''), colour, 'fill-rule="evenodd"');
  // Ink from 0 to 12, yellow from 3.5 to 9.5, and a light band on the outer part of the yellow.
  // That leaves ink rims of 3.5 outside and 2.5 inside.
  return ring(0, 12, ink) + ring(3.5, 9.5, tone('yellow')[0]) + ring(3.5, 6, tone('yellow')[2]);
};

/**
 * The overlays differ in size and need different offsets on a cell picture of 112 by 117. Lock and
 * taken are exactly the frame of 104 and belong at 4, 4; the take ring has 12 more around the
 * frame and belongs at -8, -8. The empty cell is the frame of quality 1 with a plus sign on it.
 */
const cells = [
  ...[1, 2, 3, 4, 5, 6, 7].map((quality) => picture(`cell-${quality}`, 112, 117, () => cell(4, 4, quality))),
  picture('cell-empty', 112, 117, () => cell(4, 4, 1) + at(56, 54, 1, line('M0 -17V17M-17 0H17', '#DCE4F2', 10))),
  picture('cell-chosen', 130, 156, () => chosenRing(13, 39)),
  picture('cell-take', 128, 128, takeRing),
  picture('cell-lock', 104, 104, () => fill(box(0, 0, 104, 104, 22), ink, 'opacity=".45"') + at(52, 52, 0.55, icons.lock())),
  picture('cell-taken', 104, 104, () => fill(box(0, 0, 104, 104, 22), '#F4F7FF', 'opacity=".55"') + at(52, 52, 0.95, icons.tick())),
];

// ---------- Marks ----------

/** Arrow from an old value to a new one. */
const next = () => figure([part(polygon('-18,-16 6,-16 6,-30 34,0 6,30 6,16 -18,16', 5), 'orange', { sy: -6 })], 5);

/**
 * Pictures that replace or accompany one another use equal numbers: star and star-empty, plus and
 * minus, better and worse. In 'new' the text alone is turned by -12 degrees, while the badge
 * behind it stays upright.
 */
const marks = [
  picture('dot', 38, 38, () => redDot(19, 19)),
  icon('tick', 64, icons.tick, 96),
  icon('lock', 64, icons.lock, 108),
  icon('info', 36, () => text(0, 17, 'i', { size: 46 }), 60),
  icon('plus', 32, icons.plus, 84),
  icon('minus', 32, () => figure([limb('M-24 0H24', 'white', 18)]), 84),
  icon('cross', 40, icons.cross, 84),
  icon('next', 52, next, 78),
  icon('better', 36, () => upArrow('green', 8), 104),
  icon('worse', 36, () => downArrow('red', 8), 104),
  icon('star', 44, () => star(0, 0, 17), 44),
  icon('star-empty', 44, () => star(0, 0, 17, false), 44),
  icon('star-small', 30, () => star(0, 0, 11), 30),
  icon('star-big', 96, () => star(0, 0, 38), 96),
  icon('new', 92, () => badge(0, 0, 40, 'red', 9) + at(0, 0, 1, text(0, 11, '新', { size: 32 }), -12), 92),
  icon('level-badge', 96, () => badge(0, 0, 42, 'yellow'), 96),
  icon('level-badge-big', 164, () => badge(0, 0, 74, 'yellow', 10), 164),
  icon('skull', 56, icons.skull),
  icon(
    'crown',
    56,
    () => figure([part(polygon('-40,-26,4 -18,4,3 0,-36,4 18,4,3 40,-26,4 32,30,6 -32,30,6', 4), 'gold', { sy: -6 })]),
    100,
  ),
];

// ---------- Ways to switch and to go ----------

const switchSkin = (on: boolean) => () =>
  plate(5, 5, 104, 50, 25, 5, 4) +
  fill(box(5, 5, 104, 50, 25), on ? '#2E9434' : '#66718F') +
  fill(box(5, 11, 104, 44, 22), on ? '#56C836' : '#8E99B5') +
  text(on ? 39 : 75, 38, on ? '开' : '关', { size: 22, outline: 3.5 }) +
  at(on ? 83 : 31, 30, 1, figure([part(ellipse(0, 0, 23), 'white', { sx: -2, sy: -6, light: 0, line: 0 })], 4.5));

/** A square button with a sign on it: 64 wide, 5 around, 11 below. */
const signButton = (name: string, colour: Colour, sign: () => string, scale = 0.42, size = 64) =>
  picture(
    name,
    size + 10,
    size + 16,
    () => button(5, 5, size, size, colour, { radius: size * 0.32, gloss: false }) + at(5 + size / 2, 1 + size / 2, scale, sign()),
  );

/**
 * Returns a drawing function, as signButton() expects. s mirrors the sign: 1 puts the tip at 18,
 * -1 at -18. The white stroke of 18 over the ink of 34 leaves a rim of 8.
 */
const chevron = (s: number) => () =>
  line(`M${-14 * s} -30L${18 * s} 0L${-14 * s} 30`, ink, 34) + line(`M${-14 * s} -30L${18 * s} 0L${-14 * s} 30`, '#fff', 18);
const back = () => {
  // Two pieces in one path: the arrowhead with its tip at -34, -6, and a shaft that starts just
  // behind the tip, runs right and bends back below to 2, 34.
  const arrow = 'M-6 -32L-34 -6L-6 20M-30 -6H16Q38 -6 38 14T16 34H2';
  // Both strokes take the same path, ink first; the rim is half the difference of the widths, 7.5.
  return line(arrow, ink, 30) + line(arrow, '#fff', 15);
};

/**
 * The two switches have the same size of 114 by 64 and are mirrored around 57: the knob is at 83
 * or 31, the word at 39 or 75 on the free side. In the checkbox the white box starts 5 lower than
 * the beige one, which shows as a strip along the top. A sign button adds 10 to its width and 16
 * to its height, so 64 gives 74 by 80 and the small add button of 36 gives 46 by 52.
 */
const controls = [
  picture('switch-on', 114, 64, switchSkin(true)),
  picture('switch-off', 114, 64, switchSkin(false)),
  picture(
    'checkbox',
    50,
    50,
    () => fill(box(0, 0, 50, 50, 15), ink) + fill(box(5, 5, 40, 40, 10), '#D8C7A2') + fill(box(5, 10, 40, 35, 10), '#FFFFFF'),
  ),
  picture('knob', 56, 60, () =>
    at(
      28,
      28,
      1,
      fill(ellipse(0, 5, 27), ink, 'opacity=".28"') + figure([part(ellipse(0, 0, 22), 'white', { sx: -2, sy: -6, light: 0, line: 0 })], 5),
    ),
  ),
  signButton('button-close', 'red', icons.cross, 0.5),
  signButton('button-back', 'blue', back, 0.5),
  signButton('button-left', 'blue', chevron(-1), 0.5),
  signButton('button-right', 'blue', chevron(1), 0.5),
  signButton('button-help', 'blue', () => text(0, 26, '?', { size: 76 }), 0.5),
  signButton('button-settings', 'blue', icons.gear, 0.42),
  signButton('button-more', 'blue', () => line('M-26 0h.1M0 0h.1M26 0h.1', ink, 30) + line('M-26 0h.1M0 0h.1M26 0h.1', '#fff', 16), 0.6),
  signButton('button-add', 'green', icons.plus, 0.36, 36),
  signButton('button-fold', 'frame', chevron(1), 0.34, 44),
];

// ---------- Plates and frames ----------

/** Frame of a player's portrait. The portrait lies behind it. */
const headFrame = () => {
  // The opening for the portrait, 14 from all edges, since 14 + 78 + 14 is 106. It is cut out of
  // the ink by "evenodd", so whatever lies behind shows through.
  const hole = box(14, 14, 78, 78, 16);
  // The coloured ring covers 5 to 11 of the ink's 0 to 14, which leaves dark rims of 5 outside and
  // 3 inside. The highlight follows the top and the upper corners, and the clip keeps it within
  // the outer edge of the coloured ring.
  return (
    fill(`${box(0, 0, 106, 106, 28)}${hole}`, ink, 'fill-rule="evenodd"') +
    clip(
      box(5, 5, 96, 96, 24),
      fill(`${box(5, 5, 96, 96, 24)}${box(11, 11, 84, 84, 19)}`, tone('frame')[0], 'fill-rule="evenodd"') +
        line('M7 28Q7 7.500 28 7.500H78Q99 7.500 99 28', tone('frame')[2], 5),
    )
  );
};

/**
 * The stem is at 0, 0, so x, y places the stem and the leaf turns around it. At 0 degrees it
 * points right, and negative angles lift it: -98 is almost straight up. The vein takes the shade
 * of the same colour, so it follows when the colour changes.
 */
export const leaf = (x: number, y: number, scale: number, degrees: number, colour: 'green' | 'moss' = 'green') =>
  at(
    x,
    y,
    scale,
    figure([part(smooth('0,0,1 18,-22 52,-24 74,-4,1 50,14 18,14'), colour), line('M8 -2Q34 -8 60 -5', tone(colour)[1], 3.5)], 4.5),
    degrees,
  );

/**
 * The ribbon's middle of 380 has 54 free on both sides, which adds up to 488. The leaves of a
 * bunch start close together and fan out by their angles; later ones cover earlier ones. The berry
 * comes last and hides the stems. Its 9 at scale 0.4 becomes 3.6, close to the 3.51 of the leaf
 * beside it, so the outlines look alike.
 */
const frames = [
  picture('entrance', 96, 104, () => entranceDisc(48, 47)),
  picture('entrance-gold', 96, 104, () => entranceDisc(48, 47, 'gold')),
  picture('head-frame', 106, 106, headFrame),
  ...(['orange', 'blue', 'purple', 'red', 'green'] as const).map((colour) =>
    picture(`ribbon-${colour}`, 488, 102, () => ribbon(54, 8, 380, 72, colour)),
  ),
  picture('leaves-left', 98, 112, () => leaf(30, 72, 0.8, -98) + leaf(26, 78, 0.9, -40, 'moss') + leaf(34, 90, 0.7, 8)),
  picture(
    'leaves-right',
    96,
    96,
    () =>
      leaf(22, 66, 0.62, -76, 'moss') + leaf(18, 86, 0.78, -22) + at(18, 82, 0.4, figure([part(ellipse(0, 0, 20), 'red', { sy: -6 })], 9)),
  ),
];

// ---------- Light ----------

const lights = [
  { ...icon('glow', 128, () => glow(0, 0, 64, '#FFF2B0', 0.9), 128), scale: 0.5 },
  { ...icon('glow-blue', 128, () => glow(0, 0, 64, '#8BC4FF', 0.8), 128), scale: 0.5 },
  // Rays that turn behind a prize.
  {
    ...icon('rays', 480, () => clip(rays(0, 0, 240, 12, 0.26), glow(0, 0, 240, '#FFF2B0', 1)) + glow(0, 0, 200, '#FFF2B0', 0.8), 480),
    scale: 0.5,
  },
];

// ---------- Signs on buttons and in the main menu ----------

const signs: Picture[] = [
  icon('video', 64, icons.video),
  icon('scroll', 72, icons.scroll),
  icon('mail', 72, icons.mail),
  icon('gift', 72, icons.gift),
  icon('clock', 56, icons.clock),
  icon('power', 56, icons.equip),
  icon('attack', 48, icons.battle),
  icon('health', 48, icons.heart),
  icon('ui_main_icon_tick', 64, icons.tick, 96),
  ...(['brown', 'blue', 'purple', 'red', 'gold'] as const).flatMap((colour) => [
    icon(`chest-${colour}`, 84, () => icons.chest(colour)),
    icon(`chest-${colour}-open`, 84, () => at(0, 8, 1, icons.openChest(colour)), 116),
  ]),
  way('way-rank', '排行', icons.trophy, 'gold'),
  picture('empty', 200, 170, () => fill(ellipse(100, 152, 74, 14), '#D9BD8A', 'opacity=".5"') + at(100, 152, 0.62, acornHero())),
];

/**
 * The six lists are private to this module, so a picture added to one of them is exported through
 * this line, and a new list has to be spread here too. Names should differ across all six.
 */
export const pieces: Picture[] = [...cells, ...marks, ...controls, ...frames, ...lights, ...signs];
