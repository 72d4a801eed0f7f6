import type { LevelShop } from '../../auto/messages';
import { Cfg } from '../../framework';
import { isSoldOut } from './offerGoods';

const stageOf = ({ ShopId }: LevelShop): number => Cfg.get('LevelsGift', ShopId)?.Value ?? 0;
const byStage = (a: LevelShop, b: LevelShop): number => stageOf(a) - stageOf(b);

/** Selects the gifts to show: all that can be bought and the next one. If there are none, the last that was bought. */
export function levelGifts(gifts: readonly LevelShop[]): LevelShop[] {
  const open = gifts.filter(({ UnlockStat }) => UnlockStat === 1 || UnlockStat === 2);
  const [next] = gifts.filter((gift) => !open.includes(gift)).sort(byStage);
  const list = open.filter((gift) => !isSoldOut(gift));
  if (next) list.push(next);
  return list.length ? list : open.sort((a, b) => byStage(b, a)).slice(0, 1);
}
