import { int, pairs, ref, server, table } from './columns';
import { shardsOf } from './Drop';
import { goods } from './goods';
import { find, fixed, must } from './rules';
import { Shop } from './Shop';

/**
 * One row for each box or draw.
 *
 * - row 5 holds the wish settings
 * - 1 normal box, 2 advanced box, 4 heroes, 5 pets; 3 has no screen, but is answered beside 4
 */
export const Draw = table(
  'Draw',
  {
    Id: int,
    /** Entries whose first value is a core shard that can be wished. */
    WishReward: pairs('Item'),
    /** Pet draws per wish; above 0. */
    WishNum: int,
    /** Price of one draw, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Key or ticket for one draw, pairs [item id, count]. */
    ReplaceItem: server(pairs('Item')),
    /** Shop row that sells the ticket. */
    ShopId: server(ref('Shop')),
    /** Draws a day. */
    LimitCount: server(int),
    /** Drop row. */
    DropId: server(ref('Drop')),
  },
  [
    { Id: 1, ReplaceItem: goods({ NormalBoxKey: 1 }), ShopId: 21, LimitCount: 200, DropId: 1 },
    { Id: 2, ReplaceItem: goods({ AdvancedBoxKey: 1 }), ShopId: 22, LimitCount: 100, DropId: 2 },
    { Id: 3, ReplaceItem: goods({ AdvancedCard: 1 }), ShopId: 23, LimitCount: 100, DropId: 4 },
    { Id: 4, ReplaceItem: goods({ AdvancedCard: 1 }), ShopId: 23, LimitCount: 100, DropId: 4 },
    {
      Id: 5,
      WishReward: [4, 5, 6].flatMap(shardsOf).map((shard) => [shard, 10]),
      WishNum: 20,
      ReplaceItem: goods({ Gacha2: 1 }),
      ShopId: 25,
      LimitCount: 100,
      DropId: 6,
    },
    // Without a ticket a draw costs what the ticket costs.
  ].map((draw) => ({ ...draw, Consume: Shop.rows.find(({ Id }) => Id === draw.ShopId)?.Consume })),
);

fixed(Draw, [1, 2, 3, 4, 5], 'requests name them');
must(Draw, 'ShopId', 'the row of Shop that sells the ticket', ({ ShopId, ReplaceItem: [ticket] }) => {
  return find('Shop', ShopId)?.Reward[0]?.[0] === ticket?.[0];
});
must(Draw, 'LimitCount', 'draws a day', ({ LimitCount }) => LimitCount);
