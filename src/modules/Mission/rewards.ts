/** State of everything that can be claimed: tasks, boxes, offers. */
export enum E_RewardStatus {
  NotReached,
  Claimable,
  Claimed,
}

/** Whether one of the records waits to be claimed. */
export const hasClaimable = (records: readonly { readonly Status: number }[] | undefined): boolean =>
  records?.some(({ Status }) => Status === E_RewardStatus.Claimable) ?? false;
