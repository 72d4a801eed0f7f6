import type { KitInput } from '../../uikit';

/** The whole number that a field begins with; not a number when there is none. */
export const numberIn = ({ text }: KitInput): number => Number.parseInt(text, 10);

/** A count: at least 1, and the field says so. */
export function countIn(input: KitInput): number {
  const count = Math.max(1, numberIn(input) || 1);
  input.text = String(count);
  return count;
}
