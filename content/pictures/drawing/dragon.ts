// The dragon of the dragon trial: its head from the front, and the links of its body.
import {
  at,
  type Colour,
  ellipse,
  figure,
  fill,
  foeEye,
  form,
  gloss,
  ink,
  limb,
  line,
  type Point,
  part,
  polygon,
  short,
  smooth,
  type Tone,
  tone,
} from './core';

/** Mirrors an outline for the left (-1) or the right side. */
const side = (to: 1 | -1, outline: string): Point[] =>
  outline.split(' ').map((point) => {
    const [x = 0, y = 0, corner] = point.split(',').map(Number);
    // The third value goes over unmirrored, so `smooth` still sees its corners: for the left side
    // '74,-152,1' becomes [-74, -152, 1].
    return corner ? [x * to, y, corner] : [x * to, y];
  });

/**
 * The roots at y -172 are hidden because `dragonHead` lists the horns before the mane and the
 * skull.
 */
const horns = (to: 1 | -1) => [
  limb(`M${to * 42} -172C${to * 50} -220 ${to * 96} -222 ${to * 92} -272`, 'gold', 20),
  limb(`M${to * 76} -222Q${to * 112} -226 ${to * 124} -252`, 'gold', 16),
];
/**
 * Only the outlines are mirrored. The shading offsets are the same for both ears, so the light
 * falls from the upper left on each.
 */
const ear = (to: 1 | -1, colour: Colour) =>
  part(smooth(side(to, '74,-152,1 120,-190 168,-186,1 148,-140 92,-112')), colour, {
    sy: -7,
    inside: fill(smooth(side(to, '88,-146 124,-172 150,-172 130,-142 96,-126')), '#FFB3C9'),
  });
/**
 * Starts inside the snout, which has to come later in the parts to cover the root.
 */
const whisker = (to: 1 | -1) => limb(`M${to * 66} -40C${to * 120} -60 ${to * 130} 0 ${to * 168} -22`, 'gold', 11);

const mane =
  '-78,-176 -40,-214 -18,-192 0,-236,1 18,-192 40,-214 78,-176 132,-128 112,-98 140,-66 104,-46 112,-14 60,-10 -60,-10 -112,-14 -104,-46 -140,-66 -112,-98 -132,-128';
const skull = '0,-186 66,-172 100,-122 92,-66 78,-24 40,0 -40,0 -78,-24 -92,-66 -100,-122 -66,-172';
const snout = '0,-86 50,-80 80,-48 70,-12 34,6 -34,6 -70,-12 -80,-48 -50,-80';
const pale: Tone = ['#CFF7E6', '#8AD2C0', '#FFFFFF'];
const mouth: Tone = ['#5A2B3C', '#3B1B33', '#5A2B3C'];

/**
 * The cross is centred on y -106, like the open eyes: for x 46 it runs from 30 to 62 and from -122
 * to -90.
 */
const closed = (x: number): string => line(`M${x - 16} -122l32 32m0 -32l-32 32`, ink, 10);

/** The origin is the chin. 340 wide, including the whiskers. */
export const dragonHead = (colour: Colour = 'teal', dazed = false): string => {
  // The lid takes the shade of the skin, so it stands out from the base colour of the skull.
  const lid = tone(colour)[1];
  return figure(
    [
      ...horns(-1),
      ...horns(1),
      part(smooth(mane), 'orange', { sx: -8, sy: -12, light: 6 }),
      ear(-1, colour),
      ear(1, colour),
      part(smooth(skull), colour, { sx: -12, sy: -12, light: 7 }),
      part(polygon('-20,-176 0,-196 20,-176 12,-132 0,-120 -12,-132', 6), 'yellow', { sy: -5 }),
      whisker(-1),
      whisker(1),
      part(smooth(snout), pale, { sx: -6, sy: -8, light: 5 }),
      form(ellipse(-26, -58, 9, 7), 'navy', { line: 0 }) + form(ellipse(26, -58, 9, 7), 'navy', { line: 0 }),
      form('M-52 -34Q0 -14 52 -34Q44 2 0 4Q-44 2 -52 -34Z', mouth, { line: 4.5, light: 0 }) +
        fill('M-40 -29l9 18l11 -13ZM40 -29l-9 18l-11 -13Z', '#fff', `stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"`),
      dazed ? closed(-46) + closed(46) : foeEye(-46, -106, 25, 18, lid) + foeEye(46, -106, 25, -18, lid),
      gloss(-64, -146, 20, 9, -42),
    ],
    7,
  );
};

/** One link of the body, 80 wide. */
export const dragonLink = (colour: 'teal' | 'red'): string =>
  figure([
    part(polygon('-10,-30 4,-44 16,-28', 3), 'yellow', { sy: -3 }),
    part(ellipse(0, 4, 36, 32), colour, { sx: -5, sy: -7, light: 5, inside: fill(ellipse(0, 32, 30, 16), '#FFF3DA') }),
    gloss(-16, -12, 8, 5, -32),
  ]);

/** The whole dragon: links along `path` from the tail, and the head at x, y in front. */
export function dragon(x: number, y: number, scale: number, path: readonly (readonly [number, number])[]): string {
  const links = path.map(([linkX, linkY], i) => {
    // Links grow towards the head. With ten links at scale 1 the first gets 1.07 * 0.62 = 0.663
    // and the last 1.07 * 1.07 = 1.145.
    const size = 1.07 * scale * (0.62 + (0.5 * i) / path.length);
    // The last link has no successor and aims at a point inside the head, above the chin.
    const [nextX, nextY] = path[i + 1] ?? [x, y - 60 * scale];
    const slant = (Math.atan2(nextY - linkY, nextX - linkX) * 180) / Math.PI;
    // `short` keeps one digit, so multiplying by 100 first saves three digits of the size. Links
    // turn by only 35% of their heading: 90 degrees becomes 31.5.
    return at(short(linkX), short(linkY), short(size * 100) / 100, dragonLink('teal'), short(slant * 0.35));
  });
  // The head comes last to cover the end of the neck. `partsOf` keeps this drawing in one piece,
  // since its text is more than that of the last `figure`.
  return links.join('') + at(x, y, scale, dragonHead());
}
