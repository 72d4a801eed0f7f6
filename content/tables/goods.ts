import { E_ItemId } from '../vocabulary';

export type Goods = Partial<Record<keyof typeof E_ItemId, number>>;

/** Items by name, as pairs [item id, count]. Small places show only the first one. */
export const goods = (counts: Goods): number[][] =>
  Object.entries(counts).map(([name, count]) => [E_ItemId[name as keyof typeof E_ItemId], count]);
