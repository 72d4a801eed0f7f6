import { fm } from '../../framework';

/** State of the gift for unlocking a function. */
export enum E_GiftState {
  Locked,
  Claimable,
  Claimed,
}

export function unlockGiftState(openId: number): E_GiftState {
  const { getedFunctionReward, unlockFuncs } = fm.SystemCtrl;
  if (getedFunctionReward.includes(openId)) return E_GiftState.Claimed;
  return unlockFuncs.includes(openId) ? E_GiftState.Claimable : E_GiftState.Locked;
}
