import { E_RarityType } from '../../../content/enums';
import { MERGED_GEMS } from '../../../content/limits';
import type { UserRune } from '../../auto/messages';
import { Cfg, fm } from '../../framework';

/** Gems with the same row and the same effect. */
export interface GemStack {
  Ulids: string[];
  ConfId: number;
  RuneEntryId: number;
  /** 1 if any gem of the stack is locked. */
  IsLock: number;
}

export const kindOf = ({ ConfId, RuneEntryId }: Pick<UserRune, 'ConfId' | 'RuneEntryId'>): string => `${ConfId}_${RuneEntryId}`;
const qualityOf = ({ ConfId }: { ConfId: number }): number => Cfg.get('Rune', ConfId)?.Quality ?? 0;

/** Groups gems into stacks, the best first. */
export function stackGems(gems: readonly UserRune[]): GemStack[] {
  const stacks = new Map<string, GemStack>();
  for (const gem of gems) {
    const { Ulid, ConfId, RuneEntryId, IsLock } = gem;
    const stack = stacks.get(kindOf(gem));
    if (stack) {
      stack.Ulids.push(Ulid);
      stack.IsLock ||= IsLock;
    } else stacks.set(kindOf(gem), { Ulids: [Ulid], ConfId, RuneEntryId, IsLock });
  }
  return [...stacks.values()].sort((a, b) => qualityOf(b) - qualityOf(a) || a.RuneEntryId - b.RuneEntryId);
}

/** The gems that a merge would use: groups of five with the same slot and quality, without locked gems and gems of presets. */
export function mergeable(gems: readonly UserRune[]): UserRune[] {
  const kinds = new Map<string, { order: number; gems: UserRune[] }>();
  for (const gem of gems) {
    const row = Cfg.get('Rune', gem.ConfId, true);
    if (!row || gem.IsLock || row.Quality === E_RarityType.Supreme || fm.equipCtrl.usingGemMap.has(gem.Ulid)) continue;
    const key = `${row.EquipPart}-${row.Quality}`;
    const kind = kinds.get(key) ?? { order: row.EquipPart * 10 + row.Quality, gems: [] };
    kind.gems.push(gem);
    kinds.set(key, kind);
  }
  return [...kinds.values()]
    .sort((a, b) => a.order - b.order)
    .flatMap(({ gems }) => gems.slice(0, gems.length - (gems.length % MERGED_GEMS)));
}
