import type { ItemBase } from '../../auto/messages';
import { ItemUtil } from './ItemUtil';

/** How a star of a pet or a weapon is paid (`UseReplace`). */
export enum StarPay {
  Replacement = 1,
  Own = 2,
}

/**
 * Pays with the replacement item only if the own item of the pet or weapon is short. The two are not mixed. If both are
 * short, shows where to get the own item. Unlocking (`Star` is −1) always takes the own item.
 */
export function payStar(
  { Star, ReplaceItem }: { Star: number; ReplaceItem: number },
  price: ItemBase | undefined,
  send: (pay: StarPay) => void,
): void {
  if (!price) return;
  const { ItemId, ItemCount } = price;
  if (Star > -1 && !ItemUtil.isItemEnough(ItemId, ItemCount) && ItemUtil.isItemEnough(ReplaceItem, ItemCount)) send(StarPay.Replacement);
  else ItemUtil.checkItemEnough(ItemId, ItemCount, () => send(StarPay.Own));
}
