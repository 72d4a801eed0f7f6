// The monster codex: entries by kind of monster, and the background of the large picture.
import { at, box, type Colour, clip, fill, form, glow, ink, line, rays, shadow, text, tone } from '../drawing/core';
import { plate } from '../drawing/parts';
import { picture } from '../drawing/picture';
import { places, view } from '../drawing/places';

/**
 * Also serves as a mark: entry() compares with this very array, so a copy with the same shades
 * would count as a known monster.
 */
const UNKNOWN: Colour = ['#A5B1C9', '#7481A2', '#DCE4F2'];

/** The frame of an entry. Its window begins at 9, 9; the name stands below it. */
const entry = (name: string, width: number, height: number, colour: Colour, caption: number) =>
  picture(name, width + 10, height + 16, () => {
    // For a small entry this gives 238 - 50 - 12 = 176, so the window runs from 9 to 185 and
    // leaves 53 for the name.
    const window = box(9, 9, width - 18, height - caption - 12, 17);
    // Centre of the rays. It lies 3 above the true middle of the window: 94 against 97 in a small
    // entry.
    const middle = (height - caption) / 2;
    // An unknown monster gets a grey window without rays; the frame keeps its size.
    const known = colour !== UNKNOWN;
    return at(
      5,
      5,
      1,
      plate(0, 0, width, height, 24, 4, 6) +
        form(box(0, 0, width, height, 24), colour, { sx: 0, sy: -7, light: 4, line: 0 }) +
        fill(window, ink, `stroke="${ink}" stroke-width="6"`) +
        clip(
          window,
          fill(window, known ? '#FFF6DC' : '#C3CCDF') +
            (known ? fill(rays(width / 2, middle, width * 1.1, 12, 0.26, 0.1), tone(colour)[2], 'fill-opacity=".55"') : ''),
        ),
    );
  });

/**
 * The picture becomes 220 × 254, because entry() adds 10 and 16 for the plate around the frame.
 */
const minor = (name: string, colour: Colour) => entry(name, 210, 238, colour, 50);
const boss = (name: string, colour: Colour) => entry(name, 322, 324, colour, 58);

/**
 * The cast tells the compiler that the first place exists, as an index alone may give undefined.
 */
const forest = places[0] as (typeof places)[number];

const scene = () => {
  // Leaves 5 on each side of the 640 × 370 picture, enough for half of the outline's width.
  const window = box(5, 5, 630, 360, 24);
  const land = at(5, 5, 1, view(forest, 630, 360)) + glow(320, 190, 260, '#FFFBE0', 0.9) + shadow(320, 316, 120, 22);
  // The outline follows after the clip. Inside it, its outer half would be cut away.
  return clip(window, land) + line(window, ink, 5);
};

/**
 * Known and unknown entries of a kind come from the same function and thus have equal sizes, so
 * they can be exchanged in place.
 */
export const codex = [
  minor('entry-monster', 'green'),
  minor('entry-elite', 'purple'),
  minor('entry-unknown', UNKNOWN),
  boss('entry-boss', 'red'),
  boss('entry-boss-unknown', UNKNOWN),
  picture('question', 64, 92, () => text(32, 70, '?', { size: 68, colour: '#F1F3F8', outlineColour: '#46527A' })),
  // Glows behind an entry whose reward can be claimed.
  picture('entry-glow', 80, 80, () => fill(box(0, 0, 80, 80, 34), '#FFB52E', 'opacity=".5"') + fill(box(5, 5, 70, 70, 30), '#FFB52E'), {
    slice: [36, 36, 36, 36],
  }),
  picture('monster-scene', 640, 370, scene),
];
