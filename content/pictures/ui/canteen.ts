// The canteen: a cook behind the counter, and a dish for each time of the day.
import {
  at,
  box,
  type Colour,
  clip,
  ellipse,
  figure,
  fill,
  form,
  gloss,
  glow,
  ink,
  limb,
  line,
  part,
  shadow,
  smooth,
  tone,
} from '../drawing/core';
import { kettleHero } from '../drawing/heroes';
import { icon, picture } from '../drawing/picture';

/**
 * Three shades in a fixed order: the main colour, the darker one for shade and lines, the lighter
 * one for highlights. The colours below follow it as well.
 */
const bamboo: Colour = ['#E3B06A', '#B67B3C', '#F7D9A0'];
const wood: Colour = ['#B97A4B', '#8A5233', '#DDA36E'];
/**
 * Shared by buns and dumplings, so a change affects both dishes. Their folds use a separate brown,
 * which has to stay visible on it.
 */
const dough: Colour = ['#FFF6E2', '#E8CFA4', '#FFFFFF'];
const yolk: Colour = ['#FFB02E', '#E07F12', '#FFD98A'];

// ---------- Dishes, in a box of 108 ----------

const bun = (x: number, y: number) =>
  figure(
    [
      part(
        smooth(
          `${x - 24},${y + 14} ${x - 24},${y - 6} ${x - 8},${y - 22} ${x + 8},${y - 22} ${x + 24},${y - 6} ${x + 24},${y + 14} ${x},${y + 20}`,
        ),
        dough,
        {
          sx: -4,
          sy: -4,
        },
      ),
      line(`M${x} ${y - 19}q-9 7 -12 15M${x} ${y - 19}q2 8 0 16M${x} ${y - 19}q9 7 12 15`, '#D9BD8A', 3),
    ],
    4,
  );

/**
 * The order builds the depth: the tray's back, two buns, the third above them, then the basket's
 * front. The lower buns reach down to y 12 and the basket begins at 2, so it hides their bottoms
 * and they seem to lie in it.
 */
const buns = () =>
  figure([part(ellipse(0, 2, 46, 16), wood)]) +
  bun(-20, -8) +
  bun(20, -8) +
  bun(0, -22) +
  figure([part(box(-46, 2, 92, 34, 12), bamboo, { sx: -4, sy: -5, inside: line('M-46 18H46', '#B67B3C', 4) })]);

/** A bowl from the front. The food looks over its edge. */
const bowl = (colour: Colour, waves: string, content: string) =>
  content +
  figure([
    part('M-46 -8H46C46 22 24 40 0 40C-24 40 -46 22 -46 -8Z', colour, {
      sx: -4,
      light: 6,
      inside: line('M-44 8q11 10 22 0q11 10 22 0q11 10 22 0q11 10 22 0', waves, 4),
    }),
    gloss(-30, 2, 8, 5, 60),
  ]);

/**
 * The chopsticks come first so that the soup covers their lower ends, and egg and greens lie on
 * top of the soup. The bowl then hides what is below its edge at -8. The room reuses this dish on
 * the counter, so changes show there too.
 */
const noodles = () =>
  bowl(
    'red',
    '#FFC9B5',
    figure([
      limb('M10 -14L34 -48', 'brown', 6),
      limb('M22 -12L46 -44', 'brown', 6),
      part(ellipse(0, -10, 43, 17), ['#FFD98A', '#E0A03C', '#FFEDBE'], {
        sy: -4,
        inside: line('M-34 -14q10 -10 20 0t20 0t20 0M-28 -6q10 -9 20 0t20 0t20 0', '#E0A03C', 3.5),
      }),
      part(ellipse(-18, -20, 17, 13, -12), 'white', { sy: -4 }),
      part(ellipse(-18, -21, 8, 7), yolk, { flat: true, sy: -2, light: 2, line: 3 }),
      part(ellipse(12, -18, 12, 7, 14), 'green', { sy: -3 }),
    ]),
  );

/**
 * The bone is drawn before the meat, which hides its lower end. The two knobs follow the bone and
 * cover its upper end, so they read as one piece.
 */
const roast = () =>
  figure([
    part(ellipse(0, 26, 50, 15), 'blue', { sy: -5 }),
    part(ellipse(0, 22, 37, 9), ['#D8EEFF', '#93C3EE', '#FFFFFF'], { flat: true, line: 0 }),
    limb('M22 -4L40 -24', 'white', 10),
    part(ellipse(42, -30, 8), 'white', { sy: -2 }),
    part(ellipse(35, -33, 7), 'white', { sy: -2 }),
    part(smooth('-40,4 -34,-24 -6,-36 18,-22 26,-2 8,20 -18,26'), ['#D9803A', '#9C4A1E', '#F7B26A'], { sx: -5, sy: -7, light: 6 }),
    line('M-20 -18q8 -8 18 -7M-26 2q4 10 14 12', '#9C4A1E', 4),
    gloss(-24, -14, 10, 5, -40),
  ]);

/**
 * Drawn around 0,0 and only then moved and turned, so the turn in degrees tilts it about its own
 * middle and does not shift it along the bowl.
 */
const dumpling = (x: number, y: number, turn: number) =>
  at(
    x,
    y,
    1,
    figure(
      [part(smooth('-21,8 -16,-8 0,-15 16,-8 21,8 0,13'), dough, { sx: -3, sy: -4 }), line('M-12 -7l4 7M0 -11v8M12 -7l-4 7', '#D9BD8A', 3)],
      4,
    ),
    turn,
  );

/**
 * The middle dumpling comes last and lies 8 higher, so it overlaps the two others, which lean
 * outwards by 12 degrees. The bowl covers the lower part of the filling.
 */
const dumplings = () =>
  bowl(
    'green',
    '#D6F7B0',
    figure([part(ellipse(0, -8, 43, 15), ['#FFE7B0', '#E8BC70', '#FFF5DA'])]) +
      dumpling(-20, -16, -12) +
      dumpling(21, -16, 12) +
      dumpling(0, -24, 0),
  );

// ---------- The room, 1000 × 640: what matters lies in the middle 750 ----------

const COUNTER = 486;

/**
 * Width of one stripe of the awning. Ten of them fill the room's 1000, and two make the tile that
 * continues it. The tile's dividing lines are written out as 0, 100 and 200, so they have to be
 * changed along with this value.
 */
const FLAP = 100;

/**
 * Drawn last in the room, because it hides the upper ends of the lanterns' cords.
 */
const awning = () => {
  // A stripe with a rounded lower end: the arc runs back from right to left with half the width as
  // its radius. It hangs down to 104 + 42 = 146. The top starts at -10, so its outline falls
  // outside the picture.
  const flap = (x: number, colour: Colour) =>
    form(`M${x} -10H${x + FLAP}V104a${FLAP / 2} 42 0 0 1 ${-FLAP} 0Z`, colour, { sx: 0, sy: -8, light: 0, line: 5 });
  // Even stripes are cream and odd ones red. The tile of the awning starts with cream too, so the
  // stripes of both pictures line up.
  const flaps = Array.from({ length: 10 }, (_, i) => flap(i * FLAP, i % 2 ? 'red' : 'cream')).join('');
  // The shadow lies under the stripes and is moved down by 10. In the middle it reaches 116 + 30 +
  // 10 = 156, ten below the stripes, and so shows on the wall.
  return at(0, 10, 1, `<g opacity=".22">${fill(box(0, 0, 1000, 116) + ellipse(500, 116, 500, 30), ink)}</g>`) + flaps;
};

/**
 * The point x, y is the top of the lantern, not its middle. The cord starts at 100, which is
 * behind the awning, as a stripe reaches down to at least 104.
 */
const lantern = (x: number, y: number) =>
  line(`M${x} 100V${y}`, ink, 5) +
  glow(x, y + 40, 120, '#FFE27A', 0.6) +
  at(
    x,
    y,
    1,
    figure([
      limb('M0 74V96', 'gold', 7),
      part(box(-16, -4, 32, 14, 5), 'gold'),
      part(ellipse(0, 40, 40, 34), 'red', { sx: -6, sy: -7, inside: line('M-18 6Q-30 40 -18 74M18 6Q30 40 18 74M0 4V76', '#B4273B', 3.5) }),
      part(box(-16, 68, 32, 12, 5), 'gold'),
    ]),
  );

/**
 * Stands on y 0 and takes only an x, because shelf() moves the whole row to its place.
 */
const jar = (x: number, colour: Colour) =>
  figure([
    part(box(x - 19, -46, 38, 46, 10), colour, { sx: -4 }),
    part(box(x - 15, -56, 30, 14, 5), wood),
    form(box(x - 11, -32, 22, 16, 3), 'cream', { line: 3, light: 0, sy: -2 }),
  ]);

/**
 * A stack of three, 13 apart. Reversing the list paints the lowest bowl first, so each higher one
 * covers the rim of the bowl it sits in. The lowest ends at y 12, behind the board of the shelf.
 */
const bowls = (x: number, colour: Colour) =>
  figure(
    [0, 1, 2]
      .map((i) => part(`M${x - 30} ${-40 + i * 13}H${x + 30}q-4 24 -22 26H${x - 8}q-18 -2 -22 -26Z`, colour, { sy: -3, light: 3 }))
      .reverse(),
  );

/**
 * The things are drawn before the board, so the board's front edge covers whatever reaches below
 * -2. Their x counts from the middle of the shelf, which is 96 wide to either side.
 */
const shelf = (x: number, y: number, things: string) =>
  at(x, y, 1, things + fill(box(-92, 8, 184, 16, 6), ink, 'opacity=".2"') + figure([part(box(-96, -2, 192, 16, 6), wood, { sy: -4 })]));

/**
 * Stands on its origin. The handles and the soup come before the body, whose upper edge at -88
 * runs through the middle of the soup. Only the upper half of the soup stays visible, as if seen
 * over the rim.
 */
const pot = (x: number, y: number) =>
  at(
    x,
    y,
    1,
    figure(
      [
        limb('M-78 -62q-26 4 -20 26', 'navy', 12),
        limb('M78 -62q26 4 20 26', 'navy', 12),
        part(ellipse(0, -88, 70, 18), ['#FFD98A', '#E0A03C', '#FFEDBE']),
        part(ellipse(-20, -94, 18, 12), 'orange', { sy: -4 }),
        part(ellipse(22, -94, 20, 12), 'green', { sy: -4 }),
        part('M-76 -88H76V-30Q76 0 46 0H-46Q-76 0 -76 -30Z', ['#5C6C9E', '#39446F', '#8B9BCB'], { sx: -10, sy: -8, light: 7 }),
        gloss(-54, -62, 16, 8, 80),
      ],
      6,
    ),
  );

/**
 * Painted from the wall to the front: shelves and lanterns, the counter, what stands on it, then
 * the awning. The shelves cover 140 to 332 and 668 to 860, inside the middle 750, which runs from
 * 125 to 875.
 */
const room = () => {
  // The joints lie 52 apart from 130 on. The last, at 130 + 7 × 52 = 494, is already behind the
  // counter, so the wall has no gap above it.
  const planks = Array.from({ length: 8 }, (_, i) => line(`M0 ${130 + i * 52}H1000`, '#EBC183', 4)).join('');
  return (
    fill(box(0, 0, 1000, 640), '#F8DCA6') +
    planks +
    glow(500, 330, 330, '#FFF8DC', 0.95) +
    shelf(236, 286, bowls(-44, 'blue') + jar(24, 'green') + jar(68, 'orange')) +
    shelf(764, 286, jar(-66, 'purple') + jar(-20, 'red') + bowls(46, 'cream')) +
    lantern(376, 150) +
    lantern(624, 150) +
    fill(box(0, COUNTER - 8, 1000, 170), ink) +
    form(box(-20, COUNTER + 28, 1040, 140), ['#A8693F', '#7B4329', '#C98752'], { sx: 0, sy: 10, light: 0, line: 0 }) +
    Array.from({ length: 11 }, (_, i) => line(`M${i * 100} ${COUNTER + 44}V640`, '#7B4329', 5)).join('') +
    fill(box(0, 628, 1000, 12), '#7B4329') +
    form(box(-20, COUNTER - 3, 1040, 36), ['#E8B27A', '#B97A4B', '#FFD9A8'], { sx: 0, sy: -10, light: 5, line: 5 }) +
    shadow(262, COUNTER + 12, 92, 12) +
    pot(262, COUNTER + 12) +
    shadow(724, COUNTER + 10, 62, 10) +
    at(724, COUNTER - 38, 1.25, noodles()) +
    awning()
  );
};

/**
 * The number in a dish's name comes from its place in the list: buns are food-1, dumplings food-4.
 * Reordering the list would give the names to other dishes, so new ones belong at the end.
 */
export const canteen = [
  // The last rows of the picture lie behind the list.
  picture('canteen-room', 1000, 640, () => clip(box(0, 0, 1000, 640), room())),
  // By himself, because wide windows repeat the room. The counter hides his feet.
  picture('canteen-cook', 400, 330, () => clip(box(0, 0, 400, 330), at(200, 412, 1.62, kettleHero()))),
  // Continues the awning above the room.
  picture(
    'awning',
    2 * FLAP,
    16,
    () =>
      fill(box(0, 0, FLAP, 16), tone('cream')[0]) +
      fill(box(FLAP, 0, FLAP, 16), tone('red')[0]) +
      line('M0 -4V20M100 -4V20M200 -4V20', ink, 5),
    { tile: true },
  ),
  ...[buns, noodles, roast, dumplings].map((draw, i) => icon(`food-${i + 1}`, 104, draw, 114)),
];
