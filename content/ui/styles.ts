import type { TextStyle } from '../../src/uikit/format';

/** Colours by name, as interface sources use them. */
export const colors = {
  ink: 0x1b2250,
  white: 0xffffff,
  cream: 0xfff3da,
  sand: 0xebd3a4,
  frame: 0x2f57bc,
  night: 0x2b3570,
  /** Background of the forge. */
  wall: 0x3c4a80,
  meadow: 0x8dcb88,
  dusk: 0x6c7fc9,
  lawn: 0x6fa98b,
  woods: 0x5a9f88,
  /** Background of the codex and of the canteen's counter. */
  lagoon: 0x2e8f8c,
  counter: 0xa8693f,
  /** Background of the lucky wheel. */
  violet: 0x5a3fa8,
  /** Background of the flip-card event. */
  feast: 0x5ca38a,
  /** The sea, far out and near. */
  surf: 0x8fd6e4,
  deep: 0x49add1,
  pale: 0xd9e6ff,
  /** Texts on light panels. Lighter ones could not be read in sunlight: 4.5:1 against cream is the least. */
  dull: 0x525a6e,
  faint: 0x6b6454,
  number: 0xb03f09,
  done: 0x286f34,
  orange: 0xff9320,
  green: 0x56c836,
  blue: 0x359af6,
  red: 0xf04a3e,
  purple: 0x9a5cee,
  gold: 0xffc233,
  lemon: 0xfff148,
  /** Prices that the player can or cannot pay, on cream and on colour. */
  enough: 0x286f34,
  short: 0xb83023,
  rose: 0xffa08c,
  /** Names of items, by quality from 1 to 7, on cream. */
  name1: 0x5e6b8c,
  name2: 0x277a26,
  name3: 0x1c67cc,
  name4: 0x7a3cd0,
  name5: 0xb04f0a,
  name6: 0xc23325,
  name7: 0xc8307a,
  /** Tint of pressed buttons. */
  pressed: 0xdcdcdc,
  quality1: 0xaeb9ce,
  quality2: 0x5cc83c,
  quality3: 0x3f9ff8,
  quality4: 0xa365f2,
  quality5: 0xff9a2a,
  quality6: 0xf3503f,
  quality7: 0xf0619f,
} satisfies Record<string, number>;

export type ColorName = keyof typeof colors;

/** Texts on colour: white with an outline of 17 % of the font size, and a copy of the outline 7 % lower. */
const outlined = (fontSize: number, color: number = colors.white): TextStyle => ({
  fontSize,
  color,
  bold: true,
  stroke: Math.max(3, Math.round(fontSize * 0.17 * 2) / 2),
  strokeColor: colors.ink,
  drop: Math.max(1.5, Math.round(fontSize * 0.07 * 2) / 2),
});
/** Texts on cream. */
const plain = (fontSize: number, color: number = colors.ink): TextStyle => ({ fontSize, color, bold: true });

export const texts = {
  hero: outlined(54),
  /** The result of a battle. */
  banner: outlined(96),
  /** Names of the guild and of a chain of gifts. */
  name: { fontSize: 38, color: 0xfff33b, bold: true, stroke: 3, strokeColor: 0x000000 },
  title: outlined(38),
  big: outlined(40),
  button: outlined(30),
  label: outlined(26),
  caption: outlined(22),
  heading: plain(30),
  body: plain(26),
  small: plain(22),
  quiet: plain(26, colors.faint),
  number: plain(26, colors.number),
} satisfies Record<string, TextStyle>;

/** Sets of attributes by name, for everything but texts. Attributes in the source override them. */
export const looks = {
  /** Invisible. Catches taps, or marks a place. */
  none: { alpha: '0' },
  dim: { color: 'ink', alpha: '0.78' },
  shade: { color: 'ink', alpha: '0.28' },
  /** A button. Its outline and shadow lie outside the component, and it sinks when pressed. */
  face: {
    at: '-5,-5',
    size: 'fill+10,fill+16',
    'shift.button': '|0,6||0,6',
    'grow.button': '|0,-6||0,-6',
    'color.button': '|pressed||pressed',
  },
} satisfies Record<string, Record<string, string>>;
