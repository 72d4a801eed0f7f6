import type { RewardBase } from '../../auto/messages';
import { Cfg } from '../../framework';

/** Quality of the item in a slot; 0 without an item. */
export const qualityOf = ({ Award }: RewardBase): number => (Award[0] && Cfg.get('Item', Award[0].ItemId)?.Quality) ?? 0;
