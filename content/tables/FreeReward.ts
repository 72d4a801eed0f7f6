import { E_ChainGift } from '../vocabulary';
import { code, int, pair, pairs, server, table, text } from './columns';
import { goods } from './goods';
import { product } from './PayList';

/** Core shards in the rewards of each chain. */
const chains = [8082, 8053, 8042, 8032, 8022, 8072];

/** Players can only take the tiers in order. The paid ones come last, because they would block the others. */
const tiers = (shard: number, payId: number) => [
  { Type: E_ChainGift.Free, Reward: [[shard, 1], ...goods({ Diamond: 10 })] },
  { Type: E_ChainGift.Video, Reward: [[shard, 1], ...goods({ NormalBoxKey: 1 })] },
  { Type: E_ChainGift.Free, Reward: goods({ Gold: 10000 }) },
  { Type: E_ChainGift.Video, Reward: [[shard, 2]] },
  { Type: E_ChainGift.Items, Reward: [[shard, 5]], ItemCost: [2, 120] },
  { Type: E_ChainGift.Video, Reward: goods({ Gacha2: 1 }) },
  { Type: E_ChainGift.Free, Reward: [[shard, 2]] },
  { Type: E_ChainGift.Money, Reward: [[shard, 10], ...goods({ Diamond: 60 })], PayId: payId },
];

/**
 * One row for each tier of a free-reward chain.
 */
export const FreeReward = table(
  'FreeReward',
  {
    Id: int,
    Type: code(E_ChainGift),
    /** [item id, count] of a tier for Items. */
    ItemCost: pair('Item'),
    /** Pay id of a tier for Money. */
    PayId: product,
    /** Chain, "freeReward" to "freeReward6". */
    ActivityId: server(text),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  chains.flatMap((shard, index) => {
    const chain = index + 1;
    return tiers(shard, 80 + chain).map((tier, step) => ({
      Id: 100 * chain + step + 1,
      ActivityId: `freeReward${chain > 1 ? chain : ''}`,
      ...tier,
    }));
  }),
);
