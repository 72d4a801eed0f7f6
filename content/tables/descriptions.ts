import { E_Entry } from '../entries';
import { find } from './rules';

/** The numbers of an entry, and of the buff or the pick-up that it gives. */
function numbersOf(id: number): number[] {
  const { EffectType, EffectValue1 = [], ...entry } = find('SkillEntry', id) ?? {};
  if (EffectType === E_Entry.ApplyEntries) return EffectValue1.flatMap(numbersOf);
  const given = EffectType === E_Entry.GiveBuff ? 'Buff' : EffectType === E_Entry.LeaveProp ? 'Prop' : undefined;
  return [entry, EffectValue1, given && find(given, EffectValue1[0])].flatMap((part) => Object.values(part ?? {}).flat()).map(Number);
}

/** Whether the entries have all numbers of their text. It shows rates in per cent, and times in seconds. */
export function agrees(text: string, entries: readonly number[]): boolean {
  const numbers = entries.flatMap(numbersOf).flatMap((value) => [1, 100, 1000].map((unit) => Math.abs(value) / unit));
  return !numbers.length || (text.match(/[\d.]+/g) ?? []).every((number) => numbers.includes(Number(number)));
}
