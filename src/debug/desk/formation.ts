const COLUMNS = 6;
const ROWS = 19;
export const PLACES = COLUMNS * ROWS;

/** Converts a place, counted from the lower left, to a list cell, counted from the upper left, or back. Both count from 1. */
export const mirrored = (place: number): number => (ROWS - Math.ceil(place / COLUMNS)) * COLUMNS + ((place - 1) % COLUMNS) + 1;

/** A formation as its table draws it: the farthest row first, "." for an empty place, "J2" for "J-2" and "1" for "G-1". */
export function drawing(monsters: ReadonlyMap<number, string>): string[] {
  const rows = Math.ceil(Math.max(0, ...monsters.keys()) / COLUMNS);
  const cell = (place: number): string => (monsters.get(place) ?? '.').replace(/^G-/, '').replace('-', '');
  const row = (first: number): string => Array.from({ length: COLUMNS }, (_, i) => cell(first + i).padEnd(4)).join(' ');
  return Array.from({ length: rows }, (_, i) => row((rows - 1 - i) * COLUMNS + 1).trimEnd());
}
