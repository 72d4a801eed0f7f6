// The island in the sea, with six buildings.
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
  gloss,
  glow,
  ink,
  limb,
  line,
  type Point,
  part,
  polygon,
  random,
  shadow,
  smooth,
  starPoints,
  text,
} from '../drawing/core';
import { icons } from '../drawing/icons';
import { button, glyph, plate } from '../drawing/parts';
import { picture } from '../drawing/picture';
import { bush, gradient, grassTuft, mist, pine, rock, toadstool, tree } from '../drawing/scenery';

// ---------- Buildings: each stands on 0, 0 ----------

const sunlit: Colour = ['#FFE56B', '#FFAF2E', '#FFFBD8'];
/**
 * First and last colour are the same, and both uses also set `light: 0`, so these openings get no
 * bright edge and look hollow.
 */
const dark: Colour = ['#5A2B3C', '#3B1B33', '#5A2B3C'];

/** A door or window with a round top. */
const opening = (x: number, y: number, width: number, height: number): string =>
  `M${x - width / 2} ${y}V${y - height + width / 2}a${width / 2} ${width / 2} 0 0 1 ${width} 0V${y}Z`;
/**
 * `x`, `y` is the middle of the lower edge. The sides rise 22 and the half circle adds its radius
 * of 15, which makes 37, the length of the bar in the middle.
 */
const pane = (x: number, y: number): string =>
  form(opening(x, y, 30, 37), sunlit, { line: 4, sy: -4 }) + line(`M${x} ${y}V${y - 37}`, ink, 3.5);
/**
 * The knob sits a quarter of the width right of the middle and 38% up. For the tower's door at 0,
 * -4 with 48 × 66 that is x 12 and y -4 - 25.08 = -29.08.
 */
const door = (x: number, y: number, width: number, height: number, colour: Colour = 'brown'): string =>
  form(opening(x, y, width, height), colour, { line: 4.5, sx: -4 }) + fill(ellipse(x + width / 4, y - height * 0.38, 4), '#FFC233');

/** The tower of the challenges. */
function tower(): string {
  // Left edge, top and width of the stones in the wall; the height is 14 for all of them.
  const stones = [
    [-40, -66, 26],
    [12, -92, 30],
    [-36, -126, 28],
    [18, -146, 22],
    [-44, -40, 30],
  ] as const;
  const wall = stones.map(([x, y, width]) => fill(box(x, y, width, 14, 5), '#C3CEE2')).join('');
  // Three teeth, 24, 28 and 24 wide, with gaps 16 deep. Below them the crown narrows to 62 at each
  // side.
  const battlements = '-68,-214 -44,-214 -44,-198 -14,-198 -14,-214 14,-214 14,-198 44,-198 44,-214 68,-214 62,-164 -62,-164';
  // The list runs from back to front. The roof comes after the crown and the pole: it covers the
  // top of the middle tooth and the pole's lower end at -306, as its own tip is at -318. The top
  // of the pole at -350 sets the height of the picture: with a scale of 0.8 and the foot at 286 it
  // ends at 286 - 280 = 6.
  return (
    shadow(0, 0, 100, 26) +
    figure(
      [
        part(box(-74, -40, 148, 46, 18), 'stone', { sx: -8 }),
        part(polygon('-54,-22 -46,-176 46,-176 54,-22', 8), 'stone', { sx: -12, sy: 0, light: 0, inside: wall }),
        part(polygon(battlements, 6), ['#A9B5CF', '#7481A2', '#DCE4F2'], { sx: -8, sy: -6 }),
        limb('M0 -306V-350', 'brown', 9),
        part(smooth('0,-318,1 34,-250 66,-202,1 0,-192 -66,-202,1 -34,-250'), 'purple', { sx: -12, sy: -8, light: 6 }),
        pane(0, -108) + door(0, -4, 48, 66) + gloss(-26, -262, 14, 6, -62),
      ],
      6,
    )
  );
}

/** The codex: a house with an open book as its roof. */
function library(): string {
  // Builds one half of the open book, 1 for the right and -1 for the left, as a list of parts that
  // the caller spreads into its figure. Both halves meet at x = 0.
  const half = (side: 1 | -1) => {
    // Mirrors an outline by the sign of x: 136, -152 becomes -136, -152 on the left. The third
    // value, which some points lack, is passed on unchanged.
    const points = (outline: Point[]): Point[] => outline.map(([x, y, corner]) => [x * side, y, corner] as const);
    // Three lines across the pages, 12 apart. They are a path string and do not go through
    // `points`, so each x has to be multiplied by `side` here.
    const leaves = [0, 1, 2].map((i) => `M0 ${-184 + i * 12}Q${52 * side} ${-164 + i * 12} ${112 * side} ${-124 + i * 12}`).join('');
    const pages = points([
      [0, -196, 1],
      [52, -176],
      [112, -134, 1],
      [106, -92, 1],
      [48, -132],
      [0, -146, 1],
    ]);
    const cover = points([
      [0, -232, 1],
      [58, -210],
      [136, -152, 1],
      [128, -122, 1],
      [56, -178],
      [0, -198, 1],
    ]);
    // The cover follows the pages so that its outline lies over their upper edge.
    return [
      part(smooth(pages), 'white', { sx: -4, sy: -4, light: 0, inside: line(leaves, '#AEBBD6', 4) }),
      part(smooth(cover), 'green', { sx: -6, sy: -8, light: 6 }),
    ];
  };
  // The brown box comes before the book, which hides its lower part. The red strip has to follow
  // both halves, because it covers the joint between them at x = 0. The round sign and its paw
  // come last, on top of the wall.
  return (
    shadow(0, 2, 122, 28) +
    figure(
      [
        part(box(-84, -122, 168, 124, 14), 'cream', { sx: -10, inside: fill(box(-90, -22, 190, 26), '#D9B97E') }),
        part(box(46, -226, 30, 70, 5), 'brown', { sy: -4 }),
        ...half(-1),
        ...half(1),
        part(smooth('-11,-236,1 11,-236,1 11,-176,1 0,-188,1 -11,-176,1'), 'red', { sy: -4 }),
        door(0, 0, 52, 70, 'teal') + pane(-54, -38) + pane(54, -38),
        part(ellipse(0, -108, 23), 'navy', { sy: -5 }),
        at(0, -108, 1, glyph('paw', 30)),
      ],
      6,
    )
  );
}

/** The podium of the rankings. */
const podium = () =>
  shadow(0, 2, 128, 28) +
  figure(
    [
      part(box(-118, -54, 84, 56, 8), 'white', { sx: -6, sy: -8 }),
      part(box(34, -42, 84, 44, 8), 'white', { sx: -6, sy: -8 }),
      part(box(-44, -78, 88, 80, 8), 'white', { sx: -6, sy: -8 }),
      text(-78, -18, '2', { size: 30 }) + text(78, -12, '3', { size: 27 }) + text(0, -24, '1', { size: 42, colour: '#FFE27A' }),
      limb('M-46 -206Q-92 -206 -82 -166Q-74 -136 -38 -134', 'gold', 15),
      limb('M46 -206Q92 -206 82 -166Q74 -136 38 -134', 'gold', 15),
      part(box(-12, -122, 24, 34, 4), 'gold'),
      part(box(-38, -94, 76, 18, 8), 'brown', { sy: -4 }),
      part('M-58 -232H58C62 -158 38 -112 0 -112C-38 -112 -62 -158 -58 -232Z', 'gold', { sx: -12, sy: -8, light: 6 }),
      part(box(-64, -242, 128, 20, 10), 'gold', { sy: -5 }),
      form(polygon(starPoints(0, -174, 28, 13), 5), 'cream', { line: 4, sy: -5 }) + gloss(-40, -202, 16, 7, 84),
    ],
    6,
  );

/** The capsule machine of the hero draws. */
function capsules(): string {
  // `as const` keeps the colour names as literal types; as plain strings they would not fit the
  // type `Colour`. All centres lie inside the glass, which is 78 × 74 around 0, -146.
  const balls = [
    [-38, -118, 'yellow'],
    [38, -116, 'green'],
    [0, -112, 'blue'],
    [-20, -146, 'purple'],
    [24, -148, 'orange'],
    [2, -176, 'pink'],
  ] as const;
  // The balls come after the glass and before its gloss, so that they seem to be behind the shine.
  // The pale box in a ball starts at the ball's centre and colours its lower half. The gold ring
  // from -96 to -72 is drawn later and hides the lowest edge of the blue ball, which reaches -112
  // + 21 = -91.
  return (
    shadow(0, 2, 92, 24) +
    figure(
      [
        part(box(-70, -92, 140, 94, 20), 'red', { sx: -10 }),
        part(ellipse(0, -146, 78, 74), ['#DDF3FF', '#A3D4F2', '#FFFFFF'], { sx: -10, sy: -8, light: 6 }),
        ...balls.map(([x, y, colour]) =>
          part(ellipse(x, y, 21), colour, { sx: -3, sy: -6, flat: true, inside: fill(box(x - 30, y, 60, 40), '#FFF9EA') }),
        ),
        gloss(-46, -182, 20, 8, -42) + line('M44 -196Q62 -172 60 -142', '#fff', 7, 'opacity=".7"'),
        part(box(-82, -96, 164, 24, 10), 'gold', { sy: -6 }),
        part(polygon('-30,-246 -14,-232 0,-254 14,-232 30,-246 25,-214 -25,-214', 4), 'gold', { sy: -5 }),
        form(ellipse(-24, -38, 19), 'cream', { line: 4.5, sy: -4 }) +
          line('M-34 -38H-14', ink, 6) +
          form(box(12, -56, 38, 40, 9), dark, { line: 4.5, light: 0, sy: 6 }),
      ],
      6,
    )
  );
}

/** The canteen, with a bowl on its roof and an awning over the counter. */
function canteen(): string {
  // Six waves of 25 lead from -74 to 76, the width of the bowl.
  const wave = line(`M-74 -176${'q12 12 25 0'.repeat(6)}`, '#93D8FF', 6);
  // The first two stripes are 42 wide and shift 18 outwards on the way down, from 24…66 to 42…84
  // on the right. They end where the scallops of the awning meet. The stripes reach above and
  // below the awning, so they depend on being cut off by its `inside`.
  const stripes = fill('M-66 -140H-24L0 -60H-42ZM24 -140H66L84 -60H42ZM-150 -140H-104L-84 -60H-130ZM104 -140H150L130 -60H126Z', '#FFF3DA');
  // Six scallops of 42 each lead from 126 back to -126 and meet at -80.
  const awning =
    'M-104 -136H104L126 -86C126 -66 96 -62 84 -80C76 -62 50 -62 42 -80C34 -62 8 -62 0 -80C-8 -62 -34 -62 -42 -80C-50 -62 -76 -62 -84 -80C-96 -62 -126 -66 -126 -86Z';
  // The food is drawn before the bowl, whose rim at -204 hides its lower edges at -186 and -198.
  // The awning follows the bowl and covers its foot: it starts at -136, while the bowl ends at
  // -132.
  return (
    shadow(0, 2, 136, 30) +
    figure(
      [
        part(box(-98, -118, 196, 120, 14), 'cream', { sx: -10, inside: fill(box(-100, -30, 210, 40), '#D9A670') }),
        part(ellipse(-26, -206, 26, 20), 'orange', { sy: -6 }),
        part(ellipse(26, -208, 28, 22), 'green', { sy: -6 }),
        part(ellipse(0, -218, 24, 20), 'red', { sy: -6 }),
        limb('M34 -212L76 -262', 'brown', 8),
        limb('M46 -208L92 -252', 'brown', 8),
        part('M-76 -204H76C76 -156 44 -132 0 -132C-44 -132 -76 -156 -76 -204Z', 'blue', { sx: -8, sy: -8, light: 7, inside: wave }),
        part(awning, 'red', { sy: -7, light: 6, inside: stripes }),
        form(box(-84, -62, 96, 40, 8), sunlit, { line: 4.5, sy: -4 }) +
          form(box(-92, -28, 112, 14, 6), 'brown', { line: 4, sy: -3 }) +
          door(58, 0, 46, 62),
      ],
      6,
    )
  );
}

/** The guild's camp. Its fire is a separate picture. */
const camp = () =>
  shadow(0, 4, 146, 26) +
  figure(
    [
      limb('M-4 -30V-236', 'brown', 9),
      part(polygon('-66,-150 -136,2 6,2', 10), 'blue', {
        sx: -10,
        light: 7,
        inside: fill('M-80 -150L-122 10H-92L-60 -150Z', '#93D8FF', 'opacity=".7"'),
      }),
      form('M-66 -58L-38 2H-94Z', ['#33407F', '#222B5E', '#33407F'], { line: 4.5, light: 0 }),
      part(polygon('50,-168 -40,4 140,4', 12), 'orange', {
        sx: -12,
        light: 8,
        inside: fill('M34 -176L-22 10H16L46 -176ZM66 -176L122 10H84L54 -176Z', '#FFF3DA'),
      }),
      form('M50 -78L86 4H14Z', dark, { line: 4.5, light: 0 }),
    ],
    6,
  ) +
  at(-36, -26, 1.1, figure([limb('M-26 26L26 10', 'brown', 12), limb('M26 26L-26 10', 'brown', 12)], 5));

/** A building. The middle of its foot is 30 above the lower edge. */
const building = (name: string, width: number, height: number, scale: number, draw: () => string): Picture =>
  picture(name, width, height, () => at(width / 2, height - 30, scale, draw()));

// ---------- What moves on them ----------

/** A pennant with its pole at the left end. */
const pennant = () => at(5, 5, 0.86, figure([part(polygon('0,0 52,14 0,30', 3), 'red', { sy: -4 })], 6));
/**
 * The cloth starts at 0, 0 of its own drawing; the offset of 5, 12 leaves room for the outline.
 * The acorn is drawn outside the figure and after it, so it lies on the cloth.
 */
const banner = () =>
  at(
    5,
    12,
    0.9,
    figure([part(smooth('0,0,1 66,10 62,38 68,62,1 0,58,1'), 'green', { sy: -6 })], 6) +
      at(34, 32, 1, glyph('acorn', 34, ['#FFF3DA', '#FFE27A', '#FFFFFF'])),
  );
/**
 * The flame is drawn around x = -19, between -38 and 0. Moved by 64 it is centred at 45, the
 * middle of the glow and of the 90 wide picture.
 */
const fire = () =>
  glow(45, 52, 45, '#FFB24A', 0.8) +
  at(
    64,
    62,
    1,
    figure(
      [part(smooth('-20,14 -38,-6 -28,-28 -22,-46,1 -8,-30 0,-8'), 'orange', { sy: -5, inside: fill(ellipse(-19, 4, 8, 12), '#FFF09A') })],
      5,
    ),
  );
/**
 * The `t` mirrors the control point of the first bend, so the line swings left, then right, and
 * ends at y 8, straight above its start at 48.
 */
const steam = () => line('M16 48q-8 -10 0 -20t0 -20', '#FFFFFF', 7, 'opacity=".85"');

// ---------- The land ----------

/** Outline of the island, enlarged by `out`. */
const shore = (out: number): string =>
  smooth([
    [375, 236 - out],
    [560, 262 - out],
    [700 + out * 0.6, 380],
    [722 + out * 0.5, 560],
    [690 + out * 0.6, 720],
    [728 + out * 0.5, 900],
    [716 + out * 0.6, 1120],
    [690 + out, 1330],
    [560, 1470 + out],
    [375, 1500 + out],
    [180, 1470 + out],
    [54 - out, 1330],
    [30 - out * 0.6, 1120],
    [24 - out * 0.5, 900],
    [62 - out * 0.6, 730],
    [28 - out * 0.5, 560],
    [52 - out * 0.6, 380],
    [190, 262 - out],
  ]);

/**
 * Three side roads cross the middle road at y 640, 880 and 1130. The middle road runs on to 1500,
 * beyond the edge of the grass at 1486, and is cut there by the clip in `land`. The path is
 * stroked twice, 74 and 62 wide, which leaves a darker rim of 6 on both sides.
 */
const road =
  'M186 530Q250 640 372 640T566 520M372 640Q380 760 372 880M166 866Q280 930 372 880T590 860M372 880Q400 1030 372 1130M190 1240Q290 1180 372 1130T570 1236M372 1130Q380 1300 372 1500';

/** An old oak. */
function oak(x: number, y: number): string {
  // Drawn once at full size and reused at a scale of 0.3, where its height of 68 becomes about 20.
  // The cap comes second and covers the top of the nut.
  const acorn = figure(
    [
      part(smooth('-20,-6 20,-6 16,22 0,38,1 -16,22'), ['#F5B75A', '#C97B2A', '#FFE0A0'], { sy: -6 }),
      part(smooth('-26,-8 -20,-24 0,-30 20,-24 26,-8 0,0'), 'brown', { sy: -5 }),
    ],
    7,
  );
  // Places of the acorns relative to the foot of the tree. They are drawn after the tree, or its
  // leaves would cover them.
  const places = [
    [-44, -150],
    [34, -128],
    [10, -196],
    [-18, -104],
  ] as const;
  return at(x, y, 1, shadow(0, 0, 84, 20) + tree(0, 0, 1.5, { seed: 6 }) + places.map(([ax, ay]) => at(ax, ay, 0.3, acorn)).join(''));
}

/**
 * The centres of the ellipses are shifted on purpose. Sand shows 9 below the water but only 1
 * above it, and the dark water shows 11 at the top but only 1 at the bottom, so the pond seems to
 * lie lower than the grass.
 */
const pond = (x: number, y: number) =>
  at(
    x,
    y,
    1,
    fill(ellipse(0, 4, 92, 40), '#C7B37E') +
      fill(ellipse(0, 0, 86, 35), '#4FB3D2') +
      fill(ellipse(0, 5, 80, 29), '#7FD3E4') +
      line('M-44 4q8 -7 16 0t16 0M10 16q8 -7 16 0t16 0', '#D3F4F6', 5) +
      fill(ellipse(44, -8, 17, 8) + ellipse(-20, 18, 15, 7), '#5FB27A') +
      fill(ellipse(44, -13, 6), '#FFB3C9'),
  );

/** Beds of carrots behind the canteen. */
const beds = (x: number, y: number) =>
  [0, 36, 72]
    .map((row) => {
      // The leaves reach 18 up from the carrot: in the row at 36 to 36 - 6 - 18 = 12, while the
      // bed above ends at 18. The rows must therefore be drawn from top to bottom.
      const carrots = [-56, -28, 0, 28, 56].map((column) =>
        at(column, row - 6, 1, line('M-7 0Q-7 -9 -11 -14M0 0V-18M7 0Q7 -9 11 -14', '#3F9B4E', 5) + fill(ellipse(0, 1, 7, 5), '#FF9320')),
      );
      // The light soil lies 3 higher and is 4 lower in height than the dark one, so a dark edge of
      // 7 remains below it.
      return at(
        x,
        y,
        1,
        fill(box(-74, row - 8, 148, 26, 13), '#8A5F45') + fill(box(-74, row - 11, 148, 22, 11), '#A97A58') + carrots.join(''),
      );
    })
    .join('');

/**
 * The flowers take these colours in turn. The index in `land` counts to 3, so a longer list needs
 * a change there too.
 */
const petals = ['#FFFFFF', '#FFE27A', '#FFB3C9'];

/** The sea from top to bottom. */
const sea = (width: number, height: number) =>
  gradient(0, 0, width, height, [
    [0, '#8FD6E4'],
    [0.35, '#5FC0DA'],
    [0.7, '#49ADD1'],
    [1, '#49ADD1'],
  ]);

/** The island without buildings, and the sea around it. One picture for both, so that little of the screen is drawn twice. */
function land(): string {
  // Waves and plants share this one sequence, the waves first with two numbers each. Another
  // number of waves would therefore also move all the plants.
  const next = random(17);
  // A wave is 36 wide. The y values cover only the upper part of the sea, and the island, drawn
  // later, hides the waves that fall under it.
  const waves = Array.from({ length: 24 }, () => `M${-20 + next() * 770} ${-60 + next() * 1000}q9 -9 18 0q9 9 18 0`).join('');
  const meadows = [
    [230, 560, 150, 70],
    [560, 640, 130, 60],
    [360, 1010, 190, 80],
    [180, 1290, 120, 50],
    [590, 1240, 110, 60],
  ] as const;
  // Both numbers are taken before the kind of plant is chosen, so a change of the kinds leaves the
  // places as they are. Plants may fall outside the grass or on the road: the clip cuts the
  // former, and the road is painted over the latter.
  const plants = Array.from({ length: 54 }, (_, i) => {
    const [x, y] = [70 + next() * 610, 320 + next() * 1130];
    // Every third plant is a pair of flowers, 18 of the 54, the others are tufts of grass. Here
    // `i` is a multiple of 3, so `i / 3` is whole: 0, 3 and 6 give white, yellow and pink, and 9
    // gives white again. The index stays within 0 to 2, which is why the cast holds.
    return i % 3 ? grassTuft(x, y, 0.6, '#69B377') : fill(ellipse(x, y, 4.5) + ellipse(x + 8, y + 3, 3.6), petals[(i / 3) % 3] as string);
  });
  // The shore is stacked from the outside in: two rings of shallow water, sand, grass. A darker
  // copy moved down by 16 under the sand, and by 4 under the grass, shows as a step at the lower
  // edge. The second green is moved down by 9 and clipped to the grass, which leaves a light strip
  // along the upper edge. Trees and buildings' surroundings follow outside the clip, because their
  // tops may reach over the shore.
  return (
    sea(800, 1620) +
    at(
      25,
      110,
      1,
      line(waves, '#CDF0F4', 5, 'opacity=".7"') +
        fill(shore(34), '#8FE0E2', 'opacity=".75"') +
        fill(shore(20), '#C9F3EE', 'opacity=".8"') +
        at(0, 16, 1, fill(shore(8), '#B98D5A')) +
        fill(shore(8), '#F8E6B4') +
        at(0, 4, 1, fill(shore(-14), '#5E9F78')) +
        fill(shore(-14), '#A9DF98') +
        clip(
          shore(-14),
          at(0, 9, 1, fill(shore(-14), '#8FD08A')) +
            meadows.map(([x, y, rx, ry]) => fill(ellipse(x, y, rx, ry), '#A3DC95', 'opacity=".8"')).join('') +
            plants.join('') +
            line(road, '#C7B37E', 74) +
            line(road, '#EBDDAC', 62) +
            fill(ellipse(372, 882, 118, 60), '#C7B37E') +
            fill(ellipse(372, 876, 112, 56), '#EBDDAC'),
        ) +
        // From back to front.
        pine(398, 330, 0.72) +
        tree(300, 340, 0.7, { seed: 3 }) +
        pine(452, 344, 0.6) +
        pine(96, 350, 0.9) +
        pine(664, 356, 0.95) +
        oak(372, 500) +
        tree(36, 700, 0.8, { seed: 5 }) +
        bush(712, 712, 0.7, { seed: 4 }) +
        bush(58, 1046, 0.7, { seed: 7 }) +
        tree(712, 1046, 0.8, { seed: 2 }) +
        toadstool(96, 1058, 0.7) +
        toadstool(650, 1336, 0.7) +
        beds(182, 1338) +
        pond(560, 1368) +
        bush(52, 1400, 0.8, { seed: 1 }) +
        rock(676, 1398, 0.6) +
        bush(290, 1456, 0.6, { seed: 9 }),
    )
  );
}

// ---------- Signs ----------

/** The wooden sign of a building. Outline and shadow take 5 around and 10 below. */
const board = (name: string, colour: Colour): Picture =>
  picture(name, 60, 61, () => plate(5, 5, 50, 46, 14, 4, 5) + form(box(5, 5, 50, 46, 14), colour, { sx: 0, sy: -5, light: 4, line: 0 }), {
    slice: [26, 26, 30, 26],
  });

/** A sign over a hero who has found something. */
const surprise = () =>
  at(
    42,
    38,
    1,
    fill('M-13 34L0 52L13 34Z', ink) + button(-34, -34, 68, 70, 'purple', { radius: 22, gloss: false }) + at(0, -4, 0.5, icons.gift()),
  );

/**
 * The strip `sea` has the same height and gradient as the sea in `land`, so the colours agree at
 * equal heights. `building` puts the foot at half the width and 30 above the lower edge, for the
 * tower at 86, 286; a new height therefore moves the foot within the picture.
 */
export const island: Picture[] = [
  { ...picture('land', 800, 1620, land), scale: 1.25 },
  { ...picture('sea', 8, 1620, () => sea(8, 1620)), scale: 0.5 },
  picture('wave', 44, 26, () => line('M4 14q9 -9 18 0q9 9 18 0', '#CDF0F4', 5, 'opacity=".8"')),
  building('tower', 172, 316, 0.8, tower),
  building('library', 260, 252, 0.9, library),
  building('podium', 240, 256, 0.9, podium),
  building('capsules', 176, 264, 0.9, capsules),
  building('canteen', 262, 282, 0.92, canteen),
  building('camp', 276, 250, 0.9, camp),
  picture('pennant', 60, 40, pennant),
  picture('banner', 76, 76, banner),
  picture('fire', 90, 90, fire),
  picture('steam', 32, 56, steam),
  picture('cloud', 320, 90, () => mist(10, 30, 300, 36, 0.75)),
  board('board', ['#A8693F', '#7B4329', '#D99A62']),
  board('board-off', 'grey'),
  picture('surprise', 84, 92, surprise),
];
