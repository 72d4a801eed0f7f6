// The page of team battles, where both players stand side by side.
import type { Picture } from '../../../tools/pictures/picture';
import { at, type Colour, ellipse, fill, fillFading, glow, ink, line, newId, rays, tone } from '../drawing/core';
import { kettleHero } from '../drawing/heroes';
import { badge, button } from '../drawing/parts';
import { picture } from '../drawing/picture';

/**
 * Four ellipses are painted back to front, each centred higher than the one before (54, 48, 40,
 * 38), so the lower ones stay visible as a thick front edge. Together they span 2 to 298 across
 * and 6 to 94 down, which just fits the 300 by 96 pictures below.
 */
const disc = (top: Colour, light: Colour) => (): string =>
  fill(ellipse(150, 54, 148, 40), ink) +
  fill(ellipse(150, 48, 142, 35), tone('frame')[1]) +
  fill(ellipse(150, 40, 142, 34), tone(top)[0]) +
  fill(ellipse(150, 38, 104, 23), tone(light)[0]);

const cross = (x: number, y: number, size: number, thick: number): string => {
  const arms = `M${x} ${y - size}V${y + size}M${x - size} ${y}H${x + size}`;
  // Both strokes follow the same path. The ink is 9 wider, so 4.5 of it shows on either side of
  // the white.
  return line(arms, ink, thick + 9) + line(arms, '#fff', thick);
};

/** Silhouette of a missing teammate. */
const nobody = (): string => {
  const id = newId();
  // The first three rows ignore the source colour and give a fixed dark blue, while the last row
  // keeps the alpha, so only the outline of the hero remains.
  const dark = '0 0 0 0 .13 0 0 0 0 .17 0 0 0 0 .36 0 0 0 1 0';
  return `<filter id="${id}"><feColorMatrix type="matrix" values="${dark}"/></filter><g filter="url(#${id})" opacity=".42">${at(130, 250, 1.05, kettleHero())}</g>`;
};

/** Light behind the heroes. It fades, since its edges are visible in wide windows. */
const shine = (): string =>
  fillFading(rays(375, 375, 520, 14, 0.24, 0.1), 375, 375, 375, '#6C9BF5', 0.22) + glow(375, 375, 370, '#9CC0FF', 0.6);

export const team: Picture[] = [
  picture('shine', 750, 750, shine, { scale: 0.6 }),
  picture('disc', 300, 96, disc('#5C8DF0', '#A9C8FF')),
  picture('disc-off', 300, 96, disc('#7E8AA8', '#A5B1C9')),
  picture('nobody', 260, 262, nobody, { scale: 0.75 }),
  picture('and', 116, 116, () => badge(58, 58, 50, 'orange', 10) + cross(58, 58, 19, 9)),
  picture('invite', 122, 132, () => button(5, 5, 112, 112, 'green', { radius: 36 }) + cross(61, 57, 25, 13)),
];
