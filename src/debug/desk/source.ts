import { fm } from '../../framework';

/** A value as source code of the tables. */
export function sourceOf(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(sourceOf).join(', ')}]`;
  if (typeof value !== 'object' || !value) return typeof value === 'string' ? `'${value}'` : String(value);
  const fields = Object.entries(value).map(([name, field]) => `${name}: ${sourceOf(field)}`);
  return `{ ${fields.join(', ')} }`;
}

export const copySource = (value: unknown): void => void fm.sdkCtrl.copy(sourceOf(value));
