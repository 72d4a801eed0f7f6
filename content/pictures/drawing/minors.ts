import { at, type Tone } from './core';
import { beetle, bud, crab, fog, jelly, kite, mushroom, slime, stump, treasureMushroom } from './monsters';
import { burr, candle, jar, slider, tadpole, zombie } from './natives';

export interface Minor {
  draw: () => string;
  /** Distance by which the figure is moved down to the ground. */
  foot?: number;
  /** Half the width of its shadow. */
  width?: number;
  /** Size in a picture of 200 x 200, and distance from its lower edge. */
  scale: number;
  lift?: number;
  /** True if it also has angry poses. */
  angry?: boolean;
}

const white: Tone = ['#EDF5FF', '#A9C3EA', '#FFFFFF'];
const frost: Tone = ['#A9DDF8', '#5E9FDB', '#EFFBFF'];
const crust: Tone = ['#5B4668', '#3B2C4C', '#9A83AC'];
const ember: Tone = ['#FF8A45', '#D2451F', '#FFD08A'];
const sand: Tone = ['#E9B46A', '#B0763A', '#FFE3AC'];
const mire: Tone = ['#2E9C8C', '#1C6670', '#8FE3BE'];
const coal: Tone = ['#75607F', '#4C3C5C', '#AB95B8'];
const dusk: Tone = ['#7C6A94', '#544569', '#B3A2CC'];
const rot: Tone = ['#9CCB5B', '#5F8A3F', '#DCF5A6'];

export const zombieBud = (): string => zombie(bud(rot, dusk), rot, 40);
export const zombieMushroom = (): string => zombie(mushroom(rot, dusk[0]), rot, 34);
export const zombieStump = (): string => zombie(stump(dusk, rot), rot, 38);

const kinds = {
  fog: { scale: 1.32 },
  mushroom: { scale: 1.45 },
  stump: { scale: 1.3 },
  beetle: { scale: 1.5 },
  crab: { scale: 1.1, lift: 12 },
  bud: { scale: 1.25 },
  kite: { foot: -14, width: 26, scale: 1.05, lift: 30 },
  jelly: { foot: -6, width: 34, scale: 1.45, lift: 14 },
  slime: { width: 50, scale: 1.4 },
  zombie: { scale: 1.2 },
} as const;

/**
 * Small monsters by avatar. The last digit is the kind, the one before it the region, from 0; 5 stands for the slimes of the
 * talent challenge, 6 for the zombies of the pet challenge.
 */
export const minors: Record<number, Minor> = {
  100: { ...kinds.fog, draw: fog, angry: true },
  101: { ...kinds.mushroom, draw: mushroom, angry: true },
  102: { ...kinds.stump, draw: stump, angry: true },
  103: { ...kinds.beetle, draw: beetle, angry: true },
  104: { ...kinds.crab, draw: crab, angry: true },
  105: { ...kinds.bud, draw: bud, angry: true },
  106: { ...kinds.kite, draw: kite, angry: true },
  107: { ...kinds.jelly, draw: jelly, angry: true },
  108: { draw: burr, scale: 1.4 },
  111: { ...kinds.mushroom, draw: () => mushroom(mire, '#F4F08C') },
  118: { draw: () => at(-10, 0, 0.95, tadpole()), scale: 1.15 },
  124: { ...kinds.crab, draw: () => crab('red', sand) },
  128: { draw: jar, scale: 1.25 },
  130: { ...kinds.fog, draw: () => fog(white) },
  136: { ...kinds.kite, draw: () => kite(frost, white) },
  138: { draw: slider, scale: 1.06 },
  143: { ...kinds.beetle, draw: () => beetle(crust, '#FF9320', ember) },
  145: { ...kinds.bud, draw: () => bud(ember, coal), angry: true },
  147: { ...kinds.jelly, draw: () => jelly(ember) },
  148: { draw: candle, scale: 1.15 },
  150: { ...kinds.slime, draw: () => slime('green') },
  151: { ...kinds.slime, draw: () => slime('yellow') },
  152: { ...kinds.slime, draw: () => slime('blue') },
  153: { ...kinds.slime, draw: () => slime('pink') },
  160: { ...kinds.zombie, draw: zombieBud },
  161: { ...kinds.zombie, draw: zombieMushroom },
  162: { ...kinds.zombie, draw: zombieStump },
  701: { draw: treasureMushroom, scale: 1.2, angry: true },
};
