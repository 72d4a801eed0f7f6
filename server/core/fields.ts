/**
 * Fields of a player's record with the values they begin with; a function is called for each player. A rules file declares
 * what it keeps in two lines:
 *
 *     export const fields = { foods: [] as Food[], foodAt: now };
 *     declare module '../core/Player' { interface Player extends Kept<typeof fields> {} }
 */
export type Fields = Readonly<Record<string, unknown>>;

/** The fields as they stand in a record. */
export type Kept<F> = { -readonly [Name in keyof F]: F[Name] extends () => infer Value ? Value : F[Name] };

/** Adds missing fields to a record that was saved before these fields existed. */
export function fill<R extends object>(record: R, fields: object): R {
  const known = record as Record<string, unknown>;
  for (const [name, start] of Object.entries(fields)) known[name] ??= typeof start === 'function' ? start() : structuredClone(start);
  return record;
}
