import { int, ints, pairs, ref, server, table } from './columns';
import { goods } from './goods';
import { find, must } from './rules';

/** Settings of the nature summon, in row 1. */
export const Draw2 = table(
  'Draw2',
  {
    Id: int,
    /** [first, second] luck threshold. */
    LuckyVal: ints,
    /** Diamonds for a new page. */
    RefreshCost: int,
    /** Price of one draw, pairs [item id, count]; sent as LotteryCost. */
    Consume: server(pairs('Item')),
    /** Drop row of the three slots. */
    DropId: server(ref('Drop')),
    /** Shop row that sells the ticket. */
    ShopId: server(ref('Shop')),
    /** Seconds until the page renews itself, above 0. */
    RefreshTime: server(int),
    /** Auto draws a day. */
    MaxDrawTime: server(int),
  },
  [
    {
      Id: 1,
      LuckyVal: [60, 150],
      RefreshCost: 20,
      Consume: goods({ Draw2Ticket: 1 }),
      DropId: 5,
      ShopId: 24,
      RefreshTime: 14400,
      MaxDrawTime: 100,
    },
  ],
);

must(Draw2, 'ShopId', 'the row of Shop that sells the ticket', ({ ShopId, Consume: [ticket] }) => {
  return find('Shop', ShopId)?.Reward[0]?.[0] === ticket?.[0];
});
