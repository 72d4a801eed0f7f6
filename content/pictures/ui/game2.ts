// The second battle mode: joystick and pause button.
import type { Picture } from '../../../tools/pictures/picture';
import { at, ellipse, fill, form, gloss, ink, line, polygon } from '../drawing/core';
import { button } from '../drawing/parts';
import { picture } from '../drawing/picture';

/**
 * The faint disc behind is 5 larger, so the joystick spans 212 of the 216 its picture offers.
 */
const RIM = 101;

const joystick = (): string => {
  // It points up and lies off the centre, so turning it about the origin by quarter turns puts one
  // arrow on each side.
  const arrow = fill('M-13 -76L0 -90L13 -76Z', '#fff', 'opacity=".9"');
  return (
    fill(ellipse(0, 0, RIM + 5), ink, 'opacity=".28"') +
    fill(ellipse(0, 0, RIM), '#6C9BF5', 'opacity=".42"') +
    `<circle r="${RIM}" fill="none" stroke="#fff" stroke-width="6" opacity=".95"/>` +
    [0, 90, 180, 270].map((degrees) => at(0, 0, 1, arrow, degrees)).join('')
  );
};

const knob = (): string =>
  fill(ellipse(0, 6, 52), ink, 'opacity=".28"') +
  fill(ellipse(0, 0, 52), ink) +
  form(ellipse(0, 0, 46), 'blue', { line: 0, sx: 0, sy: -8, light: 6 }) +
  gloss(-20, -26, 14, 7, -32);

const square = (name: string, colour: 'blue' | 'orange', sign: string): Picture =>
  picture(name, 86, 92, () => button(5, 5, 76, 76, colour, { radius: 24, gloss: false }) + at(43, 40, 0.8, sign));
/**
 * Stroked twice: the white of 14 on the ink of 27 leaves an outline of 6.5 all round.
 */
const bars = 'M-13 -21V21M13 -21V21';
const triangle = polygon('-16,-26 28,0 -16,26', 6);

/**
 * With the stroke painted first, the triangle's fill covers the inner half, so 6 of the 12 remain
 * visible.
 */
export const game2: Picture[] = [
  picture('joystick', 216, 216, () => at(108, 108, 1, joystick())),
  picture('joystick-knob', 110, 116, () => at(55, 55, 1, knob())),
  square('button-pause', 'blue', line(bars, ink, 27) + line(bars, '#fff', 14)),
  square('button-go', 'orange', fill(triangle, '#fff', `stroke="${ink}" stroke-width="12" paint-order="stroke" stroke-linejoin="round"`)),
];
