// The screens of heroes, talents and weapons.
import type { Picture } from '../../../tools/pictures/picture';
import {
  at,
  box,
  type Colour,
  clip,
  ellipse,
  figure,
  fill,
  form,
  glow,
  ink,
  line,
  part,
  puff,
  random,
  rays,
  smooth,
  type Tone,
  tone,
} from '../drawing/core';
import { badge, glyph, plate, qualities } from '../drawing/parts';
import { picture } from '../drawing/picture';
import { gradient } from '../drawing/scenery';

const grey: Tone = ['#7E8AA8', '#5F6A8A', '#A6B0C8'];
/**
 * The muted tone of talent slots and buds in their plain state; the -next and -lit pictures
 * replace it with brighter colours.
 */
const dull: Tone = ['#8E8497', '#675D74', '#B5ABBF'];

// ---------- Cards of heroes and weapons: 188 wide, 6 around and 12 below ----------

const card = (colour: Colour) => () =>
  plate(6, 6, 88, 88, 24, 4, 6) + form(box(6, 6, 88, 88, 24), colour, { sx: 0, sy: -7, light: 4, line: 0 });
/**
 * The corners end at 6 + 24 = 30, inside the 34. The last value is larger because the card leaves
 * 12 free below it instead of 6.
 */
const cardSlice: Picture['slice'] = [34, 34, 34, 44];

/** Background of the portrait on a hero's card, 170 × 210. */
const portrait = (ground: string, ray: string) => () => {
  // The box is inset by 3 and stroked with 6, so the outline just reaches the edge of the picture.
  // The clipped ground then covers the inner half of the stroke.
  const inner = box(3, 3, 170, 210, 16);
  return (
    fill(inner, ink, `stroke="${ink}" stroke-width="6"`) +
    clip(
      inner,
      fill(box(0, 0, 176, 216), ground) + fill(rays(88, 124, 220, 10, 0.3, 0.2), ray) + fill(ellipse(88, 200, 66, 15), ink, 'opacity=".2"'),
    )
  );
};

/** Background of a hero in a dialog, in the colour of the quality: 626 × 318 with an outline of 5. */
const window = (quality: number) => (): string => {
  // Qualities count from 1 and the array from 0, so window-3 reads entry 2. The cast silences the
  // check for a missing entry, and a number beyond the list would throw here.
  const [base, shade, light] = (qualities[quality - 1] as (typeof qualities)[number]).frame;
  const inner = box(5, 5, 626, 318, 24);
  // Rays, glow and stand are centred near x 153, which keeps the right side calm. The stand
  // reaches down to 332, past the inner edge at 323, and the clip trims it.
  return (
    fill(box(0, 0, 636, 328, 29), ink) +
    clip(
      inner,
      fill(inner, shade) +
        fill(rays(153, 235, 760, 14, 0.22), base, 'fill-opacity=".7"') +
        glow(153, 225, 230, light, 0.9) +
        fill(ellipse(153, 300, 131, 32), ink) +
        fill(ellipse(153, 295, 126, 28), base) +
        fill(ellipse(153, 293, 96, 19), light),
    )
  );
};

/**
 * The chosen frame nests radius 33 in radius 37 at a distance of 4, so its border keeps the same
 * width around the corners, and the slice of 42 holds them whole.
 */
const cards: Picture[] = [
  ...[3, 4, 5, 6].map((quality) => picture(`window-${quality}`, 636, 328, window(quality))),
  picture('card', 100, 106, card('frame'), { slice: cardSlice }),
  picture('card-off', 100, 106, card(grey), { slice: cardSlice }),
  picture('card-chosen', 104, 104, () => fill(`${box(0, 0, 104, 104, 37)}`, ink) + fill(box(4, 4, 96, 96, 33), '#fff'), {
    slice: [42, 42, 42, 42],
  }),
  picture('portrait', 176, 216, portrait('#FFDF9E', '#FFF3DA')),
  picture('portrait-off', 176, 216, portrait('#AEB9CE', '#C9D2E4')),
];

// ---------- The tree of talents: slots 180 apart, rows of 196 ----------

const thick = 34;
/**
 * Strokes of one path, from wide to narrow: outline 46, wood 34, a highlight moved up and left,
 * and last a dark groove of about 14.3.
 */
const wood = (d: string): string =>
  line(d, '#3A2836', thick + 12) +
  line(d, '#8B6252', thick) +
  line(d, '#A98470', thick * 0.28, `transform="translate(${-thick * 0.2} ${-thick * 0.26})"`) +
  line(d, '#4F3640', thick * 0.42);
/**
 * The widest stroke has the same factor, 0.42, as the groove in the wood and fills it exactly.
 * Change both together, and draw the sap after the wood.
 */
const sap = (d: string): string => line(d, '#FFB52E', thick * 0.42) + line(d, '#FFE27A', thick * 0.24) + line(d, '#FFFBE0', thick * 0.09);
/**
 * The stem is at the origin, so the turn swings the leaf around the point where it is attached.
 * The vein takes the second colour of the tone, the shade.
 */
const leaf = (x: number, y: number, degrees: number, scale: number, colour: 'green' | 'moss' = 'green'): string => {
  const blade = part(smooth('0,0,1 18,-22 52,-24 74,-4,1 50,14 18,14'), colour);
  return at(x, y, scale, figure([blade, line('M8 -2Q34 -8 60 -5', tone(colour)[1], 3.5)], 5), degrees);
};

/** Path from a talent to the one at its right. */
const across = 'M0 70Q90 84 180 70';
/**
 * These sit near the middle of the path, far from both ends where the slots are, and must be drawn
 * after the sap to lie on top of it.
 */
const leaves = leaf(82, 66, -128, 0.6) + leaf(100, 68, -52, 0.68, 'moss') + leaf(94, 92, 66, 0.5);
/** Path from a talent to the one above. It ends at the ring of the upper one. */
const up = 'M50 196Q64 98 50 0';
/**
 * The rectangle runs clockwise and the circle the other way, so under the nonzero rule the circle
 * becomes a hole. Its radius of 64 is that of a slot, centred on the upper end of the path, which
 * keeps the twig out of the slot above.
 */
const below = (content: string): string => clip(`M0 -40H100V220H0ZM50 -64a64 64 0 0 0 0 128a64 64 0 0 0 0 -128Z`, content);

/**
 * The inner disc of 48 leaves a coloured ring of about 11, and its dark middle is free for a sign.
 * The shadow, 7 lower, ends at 141 and is why the picture is 144 high.
 */
const slot = (colour: Colour): string =>
  fill(ellipse(70, 77, 64), '#3A2836', 'opacity=".4"') +
  fill(ellipse(70, 70, 64), ink) +
  form(ellipse(70, 70, 59), colour, { sx: 0, sy: -7, light: 5, line: 0 }) +
  fill(ellipse(70, 69, 48), ink);

/**
 * The bands run the full 196 of a row and the grain marks stay away from both ends, so stacked
 * pieces join without a seam. The groove is 26 wide, the width of trunk-lit.
 */
const trunk = () =>
  fill(box(0, 0, 104, 196), '#3A2836') +
  fill(box(7, 0, 90, 196), '#8B6252') +
  fill(box(18, 0, 16, 196), '#A98470') +
  fill(box(73, 0, 18, 196), '#6C4A47') +
  line('M20 22q8 20 -2 40M66 108q8 20 -2 40', '#6C4A47', 5) +
  fill(box(39, 0, 26, 196), '#4F3640');

/** Treetops in mist, 1000 × 1624. */
const air = () => {
  const next = random(31);
  const crown = (x: number, y: number, r: number, colour: string): string => {
    // Nine points around the centre, 40 degrees apart as 6.283 is a full turn. A random reach
    // makes the edge uneven, and the factor 0.74 flattens the crown.
    const outline = Array.from({ length: 9 }, (_, i) => {
      const angle = (i / 9) * 6.283 + 0.3;
      const reach = r * (0.84 + next() * 0.28);
      return [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach * 0.74] as const;
    });
    return fill(puff(outline, 0.6), colour, 'opacity=".42"');
  };
  // The remainders scatter the crowns without random draws: the first four lie at y 250, 773, 1296
  // and 579. Radii stay between 180 and 239.
  const crowns = [40, 420, 720, 190, 520, 20, 330, 700, 90, 500, 940, 900].map((x, i) =>
    crown(x + 60, 250 + ((i * 523) % 1240), 180 + ((i * 37) % 60), i % 2 ? '#8CCBB4' : '#5FA99F'),
  );
  return (
    gradient(0, 0, 1000, 1624, [
      [0, '#BFE6D6'],
      [0.5, '#7CBFB4'],
      [1, '#46908F'],
    ]) +
    glow(345, 180, 520, '#FFFBE0', 0.7) +
    crowns.join('')
  );
};

/**
 * The colour is full down to the share `solid` and then fades to nothing: 0.8 of 160 keeps the
 * veil opaque to 128. The rectangle finds its gradient by id, so two used in one SVG need
 * different ids.
 */
const fading = (id: string, colour: string, solid: number, height: number): string =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="${solid}" stop-color="${colour}" stop-opacity="1"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient><rect width="16" height="${height}" fill="url(#${id})"/>`;

/**
 * Lit pictures repeat the plain ones at the same size and add to them, so a swap does not shift
 * anything. The leaves of twig-lit stay outside the clip that cuts the wood.
 */
const tree: Picture[] = [
  { ...picture('air', 1000, 1624, air), scale: 0.75, sheet: 'grounds' },
  picture('veil', 16, 160, () => fading('veil', '#BFE6D6', 0.8, 160)),
  picture('level-light', 16, 75, () => at(0, 8, 1, fading('lift', '#FFE98A', 0, 67)) + fill(box(0, 0, 16, 8), '#FFF9DC')),
  picture('branch', 180, 140, () => wood(across)),
  picture('branch-lit', 180, 140, () => wood(across) + sap(across) + leaves),
  picture('twig', 100, 196, () => below(wood(up))),
  picture('twig-lit', 100, 196, () => below(wood(up) + sap(up)) + leaf(62, 112, -24, 0.56) + leaf(36, 96, -160, 0.5, 'moss')),
  picture('trunk', 104, 196, trunk),
  picture(
    'trunk-lit',
    26,
    196,
    () => fill(box(0, 0, 26, 196), '#FFB52E') + fill(box(6, 0, 14, 196), '#FFE27A') + fill(box(10.5, 0, 5, 196), '#FFFBE0'),
  ),
  picture('slot', 140, 144, () => slot(dull)),
  picture('slot-next', 140, 144, () => slot('white')),
  picture('slot-lit', 140, 144, () => slot('gold')),
  picture(
    'slot-glow',
    180,
    180,
    () => fill(ellipse(90, 90, 84), '#FFE27A', 'opacity=".4"') + fill(ellipse(90, 90, 74), '#FFF3B0', 'opacity=".7"'),
  ),
  picture('bud', 212, 216, () => badge(106, 104, 92, dull, 12)),
  picture('bud-next', 212, 216, () => badge(106, 104, 92, 'yellow', 12)),
  picture('bud-lit', 212, 216, () => badge(106, 104, 92, 'orange', 12)),
];

// ---------- The hall of weapons: a stone in a beam of light, 1000 × 900, the stone's top at 742 ----------

const stone = '#1F4560';

const hall = () => {
  const next = random(5);
  // The origin is at the foot, so a scaled arch stays on the same ground line and only its top
  // sinks: 560 high at scale 1, 448 at 0.8.
  const arch = (x: number, scale: number): string =>
    at(
      x,
      720,
      scale,
      fill('M-118 0V-420Q-118 -560 0 -560T118 -420V0Z', '#8CC7DA', 'opacity=".35"') +
        fill('M-96 0V-414Q-96 -536 0 -536T96 -414V0Z', '#BFE8EC', 'opacity=".35"'),
    );
  // The outer pillars stand at 91 and 909, mirrored about 500, and run past the picture's edges.
  // Their feet end at 760, where the floor painted later from 730 hides the last part.
  const pillar = (x: number, wide: number): string => {
    const shaft = box(-wide / 2, -20, wide, 780);
    const foot = box(-wide / 2 - 20, 690, wide + 40, 70, 12);
    const joints = [140, 300, 460, 620].map((y) => fill(box(-wide / 2, y, wide, 6), '#4F6B98')).join('');
    return at(
      x,
      0,
      1,
      fill(shaft, stone, `stroke="${stone}" stroke-width="10"`) +
        form(shaft, ['#6E8CB6', '#4F6B98', '#9DB9DC'], { sx: -12, sy: 0, light: 0, line: 0 }) +
        joints +
        fill(foot, stone, `stroke="${stone}" stroke-width="10"`) +
        form(foot, ['#7E9CC4', '#4F6B98', '#B4CCEA'], { sx: -10, sy: -10, light: 6, line: 0 }),
    );
  };
  const red: Tone = ['#C4566C', '#973F5C', '#E08C98'];
  const banner = (x: number): string =>
    at(
      x,
      150,
      1,
      figure(
        [
          part(smooth('-44,0,1 44,0,1 44,196,1 0,236,1 -44,196'), red, {
            sx: -4,
            sy: -6,
            light: 5,
            inside: line('M-32 0V200M32 0V200', red[2], 5, 'opacity=".7"'),
          }),
          part(box(-56, -12, 112, 18, 9), 'brown', { sy: -4 }),
        ],
        5,
      ) + at(0, 96, 1, glyph('acorn', 62, ['#FFF3DA', '#FFCB2B', '#FFFFFF'])),
    );
  // A mote takes four values in the order x, y, radius, opacity. Reordering these calls or adding
  // one rearranges the motes that follow.
  const motes = Array.from({ length: 16 }, () =>
    fill(ellipse(245 + next() * 510, 60 + next() * 640, 2 + next() * 4), '#FFFBE0', `opacity="${0.4 + next() * 0.5}"`),
  );
  // The side is a band 40 high between two arcs. The ellipses of the top share its centre 742 and
  // cover the upper arc, so all these heights have to move together.
  const dais =
    fill(ellipse(500, 788, 236, 56), stone) +
    form('M274 742A226 50 0 0 1 726 742V782A226 50 0 0 1 274 782Z', ['#7E9CC4', '#54709E', '#B4CCEA'], {
      sx: -10,
      sy: -6,
      light: 0,
      line: 0,
    }) +
    fill(ellipse(500, 742, 226, 50), '#A9C6E6') +
    fill(ellipse(500, 742, 196, 41), '#7E9CC4') +
    fill(ellipse(500, 742, 184, 37), '#C6E4F6') +
    glow(500, 742, 190, '#FFF6C8', 0.7);
  // Painted from back to front. The floor follows the beams and pillars to cut them off at 730,
  // and the last glow lies over everything to light the space above the stone.
  return (
    gradient(0, 0, 1000, 900, [
      [0, '#2C4C86'],
      [0.55, '#3F74A8'],
      [1, '#5C9CB8'],
    ]) +
    arch(500, 1) +
    arch(253, 0.8) +
    arch(747, 0.8) +
    fill('M375 -20H625L765 760H235Z', '#F4FBFF', 'opacity=".2"') +
    fill('M435 -20H565L655 760H345Z', '#F4FBFF', 'opacity=".24"') +
    pillar(91, 216) +
    pillar(909, 216) +
    banner(213) +
    banner(787) +
    fill('M0 730H1000V900H0Z', '#3B6180') +
    fill('M0 730H1000V742H0Z', '#86B4C6') +
    fill(ellipse(500, 790, 340, 70), '#2D4E6E', 'opacity=".6"') +
    motes.join('') +
    dais +
    glow(500, 470, 330, '#FFF6C8', 0.9)
  );
};

export const hero: Picture[] = [...cards, ...tree, { ...picture('hall', 1000, 900, hall), scale: 1, sheet: 'grounds' }];
