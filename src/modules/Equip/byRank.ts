import type { UserEquip } from '../../auto/messages';
import { Cfg } from '../../framework';

const rank = ({ ConfId }: UserEquip): [quality: number, stage: number, slot: number] => {
  const row = Cfg.get('Equipment', ConfId);
  return [row?.Quality ?? 0, row?.Stage ?? 0, row?.Type ?? 0];
};

/** Puts the best pieces first. */
export function byRank(a: UserEquip, b: UserEquip): number {
  const [[quality, stage, slot], [otherQuality, otherStage, otherSlot]] = [rank(a), rank(b)];
  return otherQuality - quality || otherStage - stage || slot - otherSlot;
}
