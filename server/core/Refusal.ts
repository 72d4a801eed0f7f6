/** Ends a request without effect. The player sees the text; known codes are worded by the client. */
export class Refusal extends Error {}

/** The value, if it is a whole number within the range. */
export function int(value: unknown, min: number, max: number): number {
  if (Number.isInteger(value) && (value as number) >= min && (value as number) <= max) return value as number;
  throw new Refusal('PARAMS_ERROR');
}
