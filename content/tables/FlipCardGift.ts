import { E_RewardVideoReason } from '../enums';
import { E_BuyType } from '../vocabulary';
import { code, int, pairs, server, table } from './columns';
import { goods } from './goods';
import { product } from './PayList';
import { once, priced } from './rules';
import { videosADay } from './VideoAd';

/**
 * One row for each entry of the flip-card shop.
 */
export const FlipCardGift = table(
  'FlipCardGift',
  {
    Id: int,
    /** Sent as ShopType. */
    BuyType: code(E_BuyType),
    /** Display order. */
    Order: server(int),
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price of an entry for Items, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases. */
    LimitCount: server(int),
    /** Pay id of an entry for Money. */
    PayId: server(product),
  },
  [
    { Id: 1, BuyType: E_BuyType.Free, Reward: goods({ FlipTicket: 1 }), LimitCount: 1 },
    { Id: 2, BuyType: E_BuyType.Video, Reward: goods({ FlipTicket: 1 }), LimitCount: videosADay(E_RewardVideoReason.FlipCardReward) },
    { Id: 3, BuyType: E_BuyType.Items, Reward: goods({ FlipTicket: 1 }), Consume: goods({ Diamond: 30 }), LimitCount: 20 },
    { Id: 4, BuyType: E_BuyType.Items, Reward: goods({ FlipTicket: 10 }), Consume: goods({ Diamond: 250 }), LimitCount: 3 },
    { Id: 5, BuyType: E_BuyType.Money, Reward: goods({ FlipTicket: 20, Diamond: 60 }), LimitCount: 3, PayId: 72 },
  ].map((gift) => ({ ...gift, Order: gift.Id })),
);

once(FlipCardGift, 'BuyType', 'one Video: its reward is asked for without a name', ({ BuyType }) => BuyType === E_BuyType.Video && 'video');
priced(FlipCardGift);
