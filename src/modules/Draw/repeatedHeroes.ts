import type { HeroConf, ItemBase } from '../../auto/messages';
import { Cfg } from '../../framework';
import type { Gain } from '../Common/view/UIGetItemComp';

const nameOf = (item: number): string => Cfg.get('Item', item)?.Name ?? '';

/** Marks drawn heroes that the player already had. `tip` says what they were turned into. */
export function repeatedHeroes(drawn: readonly ItemBase[], repeated: readonly HeroConf[]): { gains: Gain[]; tip: string } {
  const left = repeated.map(({ HeroId }) => HeroId);
  // If a new hero was drawn twice, the first one counts as new.
  const gains = drawn.toReversed().map((item): Gain => {
    const index = left.indexOf(item.ItemId);
    if (index < 0) return item;
    left.splice(index, 1);
    return { ...item, IsNew: 0 };
  });
  const shards = new Map<number, number>();
  for (const { ItemId, ItemCount } of repeated.flatMap(({ ReplaceItem }) => ReplaceItem))
    shards.set(ItemId, (shards.get(ItemId) ?? 0) + ItemCount);
  const became = [...shards].map(([item, count]) => `${nameOf(item)}×${count}`).join('、');
  return { gains: gains.toReversed(), tip: became && `重复的英雄变成了${became}` };
}
