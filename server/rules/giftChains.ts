import { CHAIN_GROUPS, E_ChainGift, E_RewardStatus } from '../../content/vocabulary';
import type { ActivityInfo, SCFreeReward } from '../../src/auto/messages';
import {
  type Around,
  type Context,
  grant,
  itemList,
  type Kept,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  rows,
  rowsWith,
  runningActivities,
  runningActivity,
  type Sale,
  spend,
  Video,
} from '../core';

// Gifts that follow one another: free ones, and ones for videos, items or money.

export const fields = {
  /** Number of claimed tiers of each gift chain, in the round that began at `start`. */
  chains: {} as Record<string, { start: number; taken: number }>,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'activity.free.reward.page': (p, { ActivityId }, x) => page(p, runningActivity(p, x, CHAIN_GROUPS, ActivityId)),

  'activity.free.reward.get'(p, { ActivityId, UnlockId }, x) {
    const chain = runningActivity(p, x, CHAIN_GROUPS, ActivityId);
    const tier = nextTier(p, chain);
    if (tier?.Id !== UnlockId || (tier.Type !== E_ChainGift.Free && tier.Type !== E_ChainGift.Items))
      throw new Refusal('CAN_NOT_GET_REWARD');
    if (tier.Type === E_ChainGift.Items) spend(p, [tier.ItemCost], Reason.FreeReward);
    takeTier(p, chain);
  },
} satisfies Rules;

export function saleOf(payId: number): Sale | undefined {
  const tier = rows('FreeReward').find(({ Type, PayId }) => Type === E_ChainGift.Money && PayId === payId);
  if (!tier) return undefined;
  const chainOf = (p: Player, { world }: Context) =>
    runningActivities(p, world.opened).find((act) => act.ActivityId === tier.ActivityId && nextTier(p, act)?.Id === tier.Id);
  return {
    open: (p, x) => chainOf(p, x) !== undefined,
    deliver(p, x) {
      const chain = chainOf(p, x);
      if (chain) takeTier(p, chain);
    },
  };
}

export const videos = {
  [Video.FreeReward](p: Player, x: Context, activityId: string) {
    const chain = runningActivity(p, x, CHAIN_GROUPS, activityId);
    if (nextTier(p, chain)?.Type !== E_ChainGift.Video) throw new Refusal('CAN_NOT_GET_REWARD');
    takeTier(p, chain);
  },
};

export const reds = {
  [Red.ActivityFreeShop]: (p: Player, { world }: Around) =>
    runningActivities(p, world.opened).filter((act) => {
      const type = CHAIN_GROUPS.includes(act.Group) ? nextTier(p, act)?.Type : undefined;
      return type === E_ChainGift.Free || type === E_ChainGift.Video;
    }).length,
};

const tiersOf = ({ ActivityId }: ActivityInfo): readonly Row<'FreeReward'>[] => rowsWith('FreeReward', 'ActivityId', ActivityId);

function taken(p: Player, { ActivityId, StartTime }: ActivityInfo): number {
  const chain = p.chains[ActivityId];
  return chain?.start === StartTime ? chain.taken : 0;
}

const nextTier = (p: Player, chain: ActivityInfo): Row<'FreeReward'> | undefined => tiersOf(chain)[taken(p, chain)];

function takeTier(p: Player, chain: ActivityInfo): void {
  grant(p, nextTier(p, chain)?.Reward ?? [], Reason.FreeReward);
  p.chains[chain.ActivityId] = { start: chain.StartTime, taken: taken(p, chain) + 1 };
}

/** Whether the player has claimed all gifts of a chain. */
export const chainIsOver = (p: Player, chain: ActivityInfo): boolean => !nextTier(p, chain);

const page = (p: Player, chain: ActivityInfo): SCFreeReward => ({
  FreeRewardList: tiersOf(chain).map(({ Id, Type, Reward }, step) => ({
    Id,
    Type,
    Reward: itemList(Reward),
    Status:
      step < taken(p, chain) ? E_RewardStatus.Claimed : step === taken(p, chain) ? E_RewardStatus.Claimable : E_RewardStatus.NotReached,
  })),
  EndTime: chain.EndTime,
});
