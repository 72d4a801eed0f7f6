import { E_SkillAttributeType } from '../../../../content/enums';
import type { SkillRecord } from '../../contracts';

// Tables name the fields of skill records by number. Lists are shared with shots in flight: they are replaced, never changed.

type Value = number | number[];

const valuesOf = (record: SkillRecord) => record as unknown as Record<string, Value | undefined>;

export const fieldOf = (record: SkillRecord, attribute: number): Value => valuesOf(record)[E_SkillAttributeType[attribute] ?? ''] ?? 0;

export function setField(record: SkillRecord, attribute: number, value: Value): void {
  const name = E_SkillAttributeType[attribute];
  if (name) valuesOf(record)[name] = value;
}

/** Adds to a number, or to each number of a list. */
export function growField(record: SkillRecord, attribute: number, amount: number): void {
  const value = fieldOf(record, attribute);
  setField(record, attribute, Array.isArray(value) ? value.map((one) => one + amount) : value + amount);
}
