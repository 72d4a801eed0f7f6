import { E_RewardStatus } from '../../../content/vocabulary';

/** Whether one of the records waits to be claimed. */
export const hasClaimable = (records: readonly { readonly Status: number }[] | undefined): boolean =>
  records?.some(({ Status }) => Status === E_RewardStatus.Claimable) ?? false;
