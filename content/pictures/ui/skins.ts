// Pictures that are stretched to any size: buttons, panels, rows, tabs, bars. Outline and shadow are part of the picture.
import type { Picture } from '../../../tools/pictures/picture';
import { box, type Colour, clip, ellipse, fill, form, ink, line, type Tone, tone } from '../drawing/core';
import { barFill, barGroove, button, panel, plate, qualities, rivet, tab } from '../drawing/parts';
import { picture } from '../drawing/picture';

// ---------- Buttons: 5 around the face, 11 below ----------

const buttonColours = ['green', 'orange', 'blue', 'red', 'purple'] as const;

/**
 * Width, height and radius describe the face alone; the picture adds 5 at the left, top and right
 * and 11 below. All colours of a size share one slice, so a button can change its colour without
 * changing its shape.
 */
function buttonSkins(size: string, [width, height, radius]: [number, number, number], colours: readonly (Colour | 'off')[]): Picture[] {
  // The stretchable rows lie a little above the middle of the face. For a height of 66 this gives
  // 30 + 10 = 40.
  const top = Math.round(height * 0.45) + 10;
  // The last value is chosen so that exactly 2 rows stretch at any height: with 66, 40 at the top
  // and 40 below leave 2 of 82. Sideways, a width of 90 keeps 57 and 32 of 100 columns, so 11 can
  // grow.
  const slice: Picture['slice'] = [Math.round(width * 0.58) + 5, top, Math.round(width * 0.3) + 5, height + 14 - top];
  return colours.map((colour) =>
    picture(`button-${size}-${colour}`, width + 10, height + 16, () => button(5, 5, width, height, colour, { radius }), { slice }),
  );
}

/**
 * Only the small and tiny sizes have an 'off' picture, and huge and tiny lack some colours, so not
 * each pairing of size and colour exists.
 */
const buttons = [
  ...buttonSkins('huge', [120, 136, 40], ['green', 'orange']),
  ...buttonSkins('big', [110, 92, 26], buttonColours),
  ...buttonSkins('normal', [90, 66, 22], buttonColours),
  ...buttonSkins('small', [72, 54, 18], [...buttonColours, 'off']),
  ...buttonSkins('tiny', [54, 42, 14], ['blue', 'off']),
];

// ---------- Panels: 6 around, 16 below ----------

const panelSkin = (name: string, radius: number, rim: number, rivets: boolean, colour: Colour = 'frame', inner: Colour = 'cream') => {
  // The smallest square that holds both corners and 12 more for stretching. A radius of 34 gives a
  // side of 80 and a picture of 92 × 102.
  const side = 2 * radius + 12;
  // Margin of 6, the radius and 2 to spare, so a rounded corner never reaches into the stretched
  // part.
  const edge = radius + 8;
  // The bottom keeps 10 more than the top because the margin there is 16 instead of 6. At any
  // radius this leaves 8 columns and 8 rows to stretch.
  return picture(name, side + 12, side + 22, () => panel(6, 6, side, side, { radius, rim, rivets, colour, inner }), {
    slice: [edge, edge, edge, edge + 10],
  });
};

const dark = ['#2B3570', '#222B5E', '#3A4684'] as const;

/**
 * The place in qualities sets the number in the name, so changing the order there would give the
 * items other colours. Only the frame changes; the inside stays cream by default.
 */
const panels = [
  panelSkin('panel', 34, 16, true),
  panelSkin('panel-card', 30, 11, false),
  panelSkin('panel-strip', 28, 9, false),
  panelSkin('panel-orange', 30, 11, false, 'orange'),
  panelSkin('panel-dark', 30, 11, false, 'frame', dark),
  // Panels of items, in the colours of the qualities 1 to 7.
  ...qualities.map(({ frame }, i) => panelSkin(`panel-quality-${i + 1}`, 30, 11, false, frame)),
];

/** A sunken area on cream for lists and texts. */
const well = (name: string, [base, shade, light]: Tone, radius = 20) =>
  picture(
    name,
    2 * radius + 16,
    2 * radius + 16,
    () => {
      // Two corners and 16 more: 56 for the usual radius of 20.
      const size = 2 * radius + 16;
      const inside = box(2, 2, size - 4, size - 4, radius);
      // The shade fills the hollow first and the base starts only at y 8, which leaves a dark
      // strip of 6 along the top, as if the edge threw a shadow. The base runs past the bottom and
      // is cut by the clip. Its upper corners end at 8 + 20 = 28, within the 30 rows the slice
      // keeps at the top.
      return (
        fill(box(0, 0, size, size, radius + 2), light) + clip(inside, fill(inside, shade) + fill(box(2, 8, size - 4, size, radius), base))
      );
    },
    { slice: [radius + 4, radius + 10, radius + 4, radius + 4] },
  );

/** A sheet on cream or on a dimmed screen: no outline, only a little shade below. */
const sheet = (name: string, colour: string, shade: string, radius = 18) =>
  picture(
    name,
    2 * radius + 8,
    2 * radius + 12,
    () => fill(box(0, 4, 2 * radius + 8, 2 * radius + 8, radius), shade) + fill(box(0, 0, 2 * radius + 8, 2 * radius + 8, radius), colour),
    { slice: [radius + 2, radius + 2, radius + 2, radius + 6] },
  );

/** A frame around something that lies behind it, such as a picture. */
const window = (name: string, radius: number, rim: number, rivets: boolean) =>
  picture(
    name,
    2 * radius + 24,
    2 * radius + 24,
    () => {
      // All insets below are measured from this square, 72 for a radius of 24 and 92 for 34.
      const size = 2 * radius + 24;
      // Two boxes in one path: with the evenodd rule the inner one becomes a hole, so what lies
      // behind the frame shows through. The rim must stay smaller than the radius, or the corner
      // of the hole would get a radius of 0 or less.
      const hollow = (inset: number, r: number) =>
        box(inset, inset, size - 2 * inset, size - 2 * inset, r) +
        box(rim + 5, rim + 5, size - 2 * rim - 10, size - 2 * rim - 10, radius - rim);
      // The same distance from both edges for all four rivets. With a rim of 16 it is 16, well
      // inside the 42 that the slice keeps, so rivets are not stretched.
      const at = rim / 2 + 8;
      // The coloured ring lies on a dark one. Its hole starts at rim + 1 and the dark one's at rim
      // + 5, which leaves an inner outline of 4. The light line along the top covers y 5 to 10, so
      // with a rim below 9 it would run over that outline.
      return (
        fill(hollow(0, radius + 5), ink, 'fill-rule="evenodd"') +
        clip(
          box(5, 5, size - 10, size - 10, radius),
          fill(
            `${box(5, 5, size - 10, size - 10, radius)}${box(rim + 1, rim + 1, size - 2 * rim - 2, size - 2 * rim - 2, radius - rim + 4)}`,
            tone('frame')[0],
            'fill-rule="evenodd"',
          ) +
            line(
              `M5 ${radius}V${radius + 5}A${radius} ${radius} 0 0 1 ${radius + 5} 7.5H${size - radius - 5}A${radius} ${radius} 0 0 1 ${size - 5} ${radius + 5}`,
              tone('frame')[2],
              5,
            ),
        ) +
        (rivets ? rivet(at, at) + rivet(size - at, at) + rivet(at, size - at) + rivet(size - at, size - at) : '')
      );
    },
    { slice: [radius + 8, radius + 8, radius + 8, radius + 8] },
  );

/**
 * The third colour of a well is the ring of 2 around it. It is almost white for 'well' but brown
 * for 'input', whose white field would otherwise have no edge on a pale ground.
 */
const sheets = [
  well('well', ['#F3E1BC', '#D9BD8A', '#FFFBF0']),
  well('well-dark', ['#2B3570', '#1B2250', '#4A5699']),
  well('input', ['#FFFFFF', '#D8C7A2', '#C9B287'], 14),
  sheet('sheet', '#FFFFFF', '#E4CFA3'),
  window('window', 24, 9, false),
  window('window-rivets', 34, 16, true),
];

// ---------- Rows of a list: the state is told by the ground, too ----------

const row = (name: string, colours: Tone, outline: string, glow = false) =>
  picture(
    name,
    90,
    90,
    () =>
      (glow ? fill(box(0, 0, 90, 90, 33), '#FFB52E', 'opacity=".55"') : '') +
      fill(box(5, 5, 80, 80, 28), outline) +
      form(box(9, 9, 72, 72, 24), colours, { sx: 0, sy: -6, light: glow ? 5 : 3, line: 0 }),
    { slice: [36, 36, 36, 36] },
  );

/**
 * The states of a row share one size and one slice, so a row can change its state without anything
 * moving. The glow of 'row-take' uses the margin of 5 that stays empty in the others.
 */
const rows = [
  row('row', ['#FFF9EA', '#EBD3A4', '#FFFFFF'], ink),
  row('row-take', ['#FFE9A6', '#EDBF58', '#FFFBE0'], ink, true),
  row('row-done', ['#E4DBC6', '#CFC3A6', '#EFE8D8'], '#A99C80'),
  row('row-lock', ['#CBD2E2', '#9DA8C2', '#D9DFEC'], '#6B7797'),
  row('row-chosen', ['#CFE4FF', '#8FB8F2', '#F2F8FF'], ink),
  row('row-dark', ['#3A4684', '#2B3570', '#5361A8'], ink),
  // Background of a large number or a worn item, higher than a row.
  picture(
    'tray',
    90,
    96,
    () =>
      plate(6, 6, 78, 76, 30, 5, 8) + form(box(6, 6, 78, 76, 30), ['#2B3570', '#222B5E', '#4A5699'], { sx: 0, sy: -6, light: 4, line: 0 }),
    { slice: [42, 42, 50, 42] },
  ),
];

// ---------- Tabs: they stand on a panel ----------

const tabs = [
  picture('tab-chosen', 80, 70, () => tab(5, 5, 70, 65, 'orange', true), { slice: [30, 36, 30, 8] }),
  picture('tab', 80, 58, () => tab(5, 5, 70, 53, 'frame'), { slice: [30, 30, 30, 8] }),
  picture('tab-off', 80, 58, () => tab(5, 5, 70, 53, ['#7E8AA8', '#5F6A8A', '#A6B0C8']), { slice: [30, 30, 30, 8] }),
];

// ---------- Bars: 5 around the groove ----------

const grooves = (
  [
    ['bar', 28],
    ['bar-thin', 16],
  ] as const
).map(([name, height]) =>
  picture(name, height + 24, height + 10, () => barGroove(5, 5, height + 14, height), { slice: [height / 2 + 6, 0, height / 2 + 6, 0] }),
);

/**
 * The keys become part of the picture names, as in fill-green. With satisfies, each value is
 * checked as a Colour while the exact keys and values stay known to the type check.
 */
const barColours = {
  green: 'green',
  orange: 'orange',
  blue: 'blue',
  red: 'red',
  purple: 'purple',
  yellow: 'yellow',
  grey: ['#7E8AA8', '#66718F', '#A6B0C8'],
} as const satisfies Record<string, Colour>;

/**
 * The heights of 28 and 16 match those of the two grooves and have to change together with them.
 * The thin fills are drawn without stripes, so they can be stretched: 9 at each end stay, and the
 * 6 columns between them grow.
 */
const fills = [
  // Striped, so they must be clipped and not stretched.
  ...Object.entries(barColours).map(([name, colour]) => picture(`fill-${name}`, 300, 28, () => barFill(0, 0, 300, 28, colour))),
  ...(['green', 'blue', 'yellow'] as const).map((colour) =>
    picture(`fill-thin-${colour}`, 24, 16, () => barFill(0, 0, 24, 16, colour, false), { slice: [9, 0, 9, 0] }),
  ),
];

// ---------- Small grounds for texts ----------

const tag = (name: string, colour: string, radius = 10) =>
  picture(name, 2 * radius + 4, 2 * radius + 8, () => fill(box(0, 0, 2 * radius + 4, 2 * radius + 8, radius), colour), {
    slice: [radius + 1, radius + 1, radius + 1, radius + 1],
  });

/**
 * The outline is 4 wide, and the radii of 13 and 9 differ by the same 4, which keeps it even
 * around the corners. The slice leaves just 2 columns and 2 rows to stretch.
 */
const outlinedTag = (name: string, colour: Colour) =>
  picture(
    name,
    32,
    30,
    () => fill(box(0, 0, 32, 30, 13), ink) + form(box(4, 4, 24, 22, 9), colour, { sx: 0, sy: -3, light: 2.5, line: 0 }),
    { slice: [15, 14, 15, 14] },
  );

/**
 * A plain tag also leaves 2 columns but 6 rows, as its picture is 4 higher than wide. That holds
 * for the larger radius of 'tag-ink' as well: 32 × 36 with 15 kept on each side.
 */
const tags = [
  tag('tag-orange', '#DB5F12'),
  tag('tag-red', '#B4273B'),
  tag('tag-green', '#2E7A3A'),
  tag('tag-blue', '#1C67CC'),
  tag('tag-purple', '#5831AC'),
  tag('tag-grey', '#6B7797'),
  tag('tag-ink', ink, 14),
  outlinedTag('level', 'yellow'),
  outlinedTag('level-cream', 'cream'),
  outlinedTag('level-red', 'red'),
];

// ---------- Others ----------

/** A board for the name of a place. */
const board = () =>
  plate(5, 5, 70, 68, 16, 5, 6) + form(box(5, 5, 70, 68, 16), ['#A8693F', '#7B4329', '#D99A62'], { sx: 0, sy: -6, light: 4, line: 0 });

/**
 * Pictures with tile are repeated, so their edges have to fit together. In 'dots' the two dots are
 * 18 apart both ways, and from 27 to the next tile's 9 it is 18 again, which gives an even,
 * staggered pattern. The ends of 'toast' and 'resource' are kept whole at the sides, and with 0 at
 * the top and bottom only their length is meant to grow.
 */
const others = [
  picture('board', 80, 84, board, { slice: [28, 28, 28, 34] }),
  // Background of a resource in the top bar. The icon stands out at the left.
  picture(
    'resources',
    200,
    56,
    () =>
      fill(box(18, 6, 168, 48, 24), ink, 'opacity=".25"') +
      fill(box(18, 2, 168, 48, 24), ink) +
      fill(box(22, 6, 160, 40, 20), '#3A4684') +
      fill(box(22, 10, 160, 36, 18), '#2B3570'),
    { tile: true },
  ),
  picture(
    'resource',
    64,
    52,
    () =>
      fill(box(0, 4, 64, 48, 24), ink, 'opacity=".25"') +
      fill(box(0, 0, 64, 48, 24), ink) +
      fill(box(4, 4, 56, 40, 20), '#3A4684') +
      fill(box(4, 8, 56, 36, 18), '#2B3570'),
    { slice: [28, 0, 28, 0] },
  ),
  picture(
    'toast',
    120,
    68,
    () => fill(box(0, 0, 120, 68, 34), ink, 'opacity=".82"') + fill(box(4, 4, 112, 60, 30), '#2B3570', 'opacity=".75"'),
    {
      slice: [40, 0, 40, 0],
    },
  ),
  picture('bubble', 76, 82, () => plate(5, 5, 66, 66, 22) + form(box(5, 5, 66, 66, 22), 'cream', { sx: 0, sy: -5, line: 0 }), {
    slice: [30, 30, 30, 36],
  }),
  picture(
    'bubble-dark',
    76,
    82,
    () => plate(5, 5, 66, 66, 22) + form(box(5, 5, 66, 66, 22), ['#33407F', '#222B5E', '#5F70BB'], { sx: 0, sy: -5, line: 0 }),
    {
      slice: [30, 30, 30, 36],
    },
  ),
  picture(
    'bubble-tail',
    40,
    30,
    () => fill('M0 0H40L20 30Z', ink) + fill('M6 0H34L20 21Z', tone('cream')[1]) + fill('M6 0H34L31 4H9Z', tone('cream')[1]),
  ),
  picture('dots', 36, 36, () => fill(ellipse(9, 9, 3.2) + ellipse(27, 27, 3.2), '#EBD3A4', 'opacity=".42"'), { tile: true }),
  picture('line', 60, 4, () => fill(box(0, 0, 60, 4, 2), '#7FA8FF', 'opacity=".5"'), { slice: [4, 0, 4, 0] }),
  picture('line-cream', 60, 4, () => fill(box(0, 0, 60, 4, 2), '#DDBE88'), { slice: [4, 0, 4, 0] }),
];

/**
 * The single way out of these groups: a new group has to be added here, or nothing outside can
 * reach its pictures.
 */
export const skins: Picture[] = [...buttons, ...panels, ...sheets, ...rows, ...tabs, ...grooves, ...fills, ...tags, ...others];
