import type { KitInput } from '../../uikit';

/** The whole number at the beginning of the field; NaN if there is none. */
export const numberIn = ({ text }: KitInput): number => Number.parseInt(text, 10);

/** The count in the field, at least 1. The field then shows the same number. */
export function countIn(input: KitInput): number {
  const count = Math.max(1, numberIn(input) || 1);
  input.text = String(count);
  return count;
}
