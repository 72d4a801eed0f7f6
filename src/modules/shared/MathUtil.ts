import { clamp, type Point, RADIANS, Vec2 } from '../../engine';
import { Str } from '../../framework';

const UNITS: readonly (readonly [size: number, letter: string])[] = [
  [1e3, 'K'],
  [1e6, 'M'],
  [1e9, 'B'],
];

const mix = (a: Point, b: Point, ratio: number): Vec2 => new Vec2(a.x + (b.x - a.x) * ratio, a.y + (b.y - a.y) * ratio);

/** Points and curves for flying objects, number formats, and bars with uneven marks. */
export const MathUtil = {
  clamp01: (value: number): number => clamp(value, 0, 1),

  /** The point at this distance from another one. `angle`: direction in degrees; 0 is along the x axis. */
  getOtherPos: ({ x, y }: Point, angle: number, length: number): Vec2 =>
    new Vec2(x + length * Math.cos(angle * RADIANS), y + length * Math.sin(angle * RADIANS)),

  /** Height of a thrown object. `ratio`: share of its way, 0 to 1. */
  getParabolaHeight(ratio: number, maxHeight: number): number {
    const p = MathUtil.clamp01(ratio);
    return 4 * p * (1 - p) * maxHeight;
  },

  /** Strength of the red flash, 0 to 1, `time` seconds after a hit. */
  getRedMix: (time: number): number => MathUtil.clamp01(MathUtil.getParabolaHeight(time / 0.5, 1)),

  /** Position of a boomerang. It flies out on one side, around `turn`, and back on the other side. `side` −1 swaps the sides. */
  dartBezierTrace(start: Point, turn: Point, end: Point, ratio: number, side = 1): Vec2 {
    const x = turn.x - start.x;
    const y = turn.y - start.y;
    const beside = (s: number): Point => ({ x: start.x + (x + y * s) / 2, y: start.y + (y - x * s) / 2 });
    let points: Point[] = [start, beside(side), turn, beside(-side), end];
    while (points.length > 1) points = points.slice(1).map((point, i) => mix(points[i] as Point, point, ratio));
    return points[0] as Vec2;
  },

  /** Short format with up to two decimals: 1500 is "1.50K". Up to billions. */
  formatNumberToKMGT(num: number): string {
    const size = Math.abs(num);
    // A number that would be rounded to 1000 of a unit takes the next unit.
    const unit = UNITS.findLast(([from], i) => size >= (i ? from * 0.99995 : from));
    const text = unit ? (size / unit[0]).toFixed(2) + unit[1] : String(size);
    return num < 0 ? `-${text}` : text;
  },

  /** The whole part of a number: 1234567.8 is "1,234,567". */
  numberFormat: (num: number): string => Str.num2money(Math.trunc(num)),

  /** Share of a bar in percent. Its marks at `positions` (percent) stand for the values in `thresholds`. */
  multiSegProgress(value: number, positions: readonly number[], thresholds: readonly number[]): number {
    const i = thresholds.findIndex((threshold) => value < threshold);
    if (i < 0) return 100;
    const from = thresholds[i - 1] ?? 0;
    const low = positions[i - 1] ?? 0;
    const high = positions[i] || 100;
    return ((value - from) / ((thresholds[i] as number) - from)) * (high - low) + low;
  },
};
