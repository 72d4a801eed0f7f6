import type { RewardBase } from '../../auto/messages';
import { Cfg } from '../../framework';

/** How good the item of a slot is. */
export const qualityOf = ({ Award }: RewardBase): number => (Award[0] && Cfg.get('Item', Award[0].ItemId)?.Quality) ?? 0;
