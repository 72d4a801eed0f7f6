import { E_RewardStatus } from '../../../content/vocabulary';

/** Whether one of the records has a claimable reward. */
export const hasClaimable = (records: readonly { readonly Status: number }[] | undefined): boolean =>
  records?.some(({ Status }) => Status === E_RewardStatus.Claimable) ?? false;
