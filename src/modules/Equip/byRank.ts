import type { UserEquip } from '../../auto/messages';
import { Cfg } from '../../framework';

/** Sorts pieces, the best first: by quality, then stage, then slot. */
export function byRank(equips: readonly UserEquip[]): UserEquip[] {
  const ranks = new Map<UserEquip, number>();
  for (const equip of equips) {
    const row = Cfg.get('Equipment', equip.ConfId);
    ranks.set(equip, row ? row.Quality * 10_000 + row.Stage * 10 - row.Type : 0);
  }
  return [...equips].sort((a, b) => (ranks.get(b) ?? 0) - (ranks.get(a) ?? 0));
}
