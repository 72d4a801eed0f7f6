import { clamp } from '../engine';
import type { PropertyName } from './format';

const channel = (from: number, to: number, t: number, shift: number): number =>
  Math.round(((from >> shift) & 255) + (((to >> shift) & 255) - ((from >> shift) & 255)) * t) << shift;

/** Value of a property between `from` and `to`. `t` may go beyond 0 and 1. */
export function between(property: PropertyName, from: number, to: number, t: number): number {
  if (property !== 'color' && property !== 'strokeColor') return from + (to - from) * t;
  const part = clamp(t, 0, 1);
  return channel(from, to, part, 16) | channel(from, to, part, 8) | channel(from, to, part, 0);
}
