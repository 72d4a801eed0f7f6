import { E_Entry } from '../../../content/entries';
import type { RuneEntryRow } from '../../auto/tables';
import { Cfg, fm } from '../../framework';
import { AttrUtil } from '../Hero/AttrUtil';
import { SLOTS } from './sockets';

type Values = [number, number, number];

/** What all gems of the active preset do, in lines of text. */
export function gemTotals(): string[] {
  const gems = SLOTS.flatMap((slot) => fm.equipCtrl.getEquipGems(slot)).map((ulid) => fm.equipCtrl.getGemInfo(ulid));
  return entryTotals(gems.map((gem) => gem && Cfg.get('RuneEntry', gem.RuneEntryId)));
}

/** What gem entries do together, in lines of text. Values of the same effect and target are added up. */
export function entryTotals(entries: readonly (RuneEntryRow | undefined)[]): string[] {
  const lines: string[] = [];
  /** Effect type → target → values. */
  const sums = new Map<number, Map<number, Values[]>>();
  for (const entry of entries) {
    if (entry && !entry.CanAdd) lines.push(entry.Desc);
    for (const id of (entry?.CanAdd && entry.SkillEntryId) || []) {
      const effect = Cfg.get('SkillEntry', id);
      if (!effect) continue;
      const { EffectType, Target, EffectValue1, EffectValue2, EffectValue3 } = effect;
      const targets = sums.get(EffectType) ?? new Map<number, Values[]>();
      sums.set(EffectType, targets);
      for (const target of EffectType === E_Entry.DamageVsTypes ? Target : [Target[0] ?? 0])
        targets.set(target, [...(targets.get(target) ?? []), [EffectValue1[0] ?? 0, EffectValue2[0] ?? 0, EffectValue3[0] ?? 0]]);
    }
  }
  const inOrder = <T>(map: Map<number, T>): [number, T][] => [...map].sort(([a], [b]) => a - b);
  for (const [effect, targets] of inOrder(sums))
    for (const [target, values] of inOrder(targets))
      for (const sum of AttrUtil.sumAttr(effect, values) ?? []) lines.push(AttrUtil.getDesc(effect, target, ...sum));
  return lines;
}
