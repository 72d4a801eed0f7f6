/** Thrown to refuse a request, which then changes nothing. The player sees the text; the client translates known codes. */
export class Refusal extends Error {}

/** The value, if it is a whole number within the range. Otherwise refuses the request. */
export function int(value: unknown, min: number, max: number): number {
  if (Number.isInteger(value) && (value as number) >= min && (value as number) <= max) return value as number;
  throw new Refusal('PARAMS_ERROR');
}
