import { E_RewardStatus } from '../../../content/vocabulary';
import type { FilpCardPass } from '../../auto/messages';

/** Whether a level of the pass has something to claim. */
export const waits = ({ FreeStatus, PayStatus }: FilpCardPass): boolean =>
  FreeStatus === E_RewardStatus.Claimable || PayStatus === E_RewardStatus.Claimable;
