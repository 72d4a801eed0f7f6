import { int, table, text } from './columns';

/**
 * One row for each effect code: its text.
 *
 * - a row for every EffectType whose text is shown on gems, cores or heroes
 */
export const EntryInfo = table(
  'EntryInfo',
  {
    Id: int,
    /** Text with {T}, {V1}, {V2}, {V3}. */
    Desc: text,
    /** How the target is written. */
    TType: int,
    /** How the first value is written. */
    V1Type: int,
    /** How the second value is written. */
    V2Type: int,
    /** How the third value is written. */
    V3Type: int,
  },
  [],
);
