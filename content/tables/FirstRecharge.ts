import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { product } from './PayList';
import { must, only } from './rules';

/**
 * One row for each tier of the first recharge.
 */
export const FirstRecharge = table(
  'FirstRecharge',
  {
    Id: int,
    PayId: server(product),
    /** Items of day 1, pairs [item id, count]. */
    Reward1: server(pairs('Item')),
    /** Items of day 2. */
    Reward2: server(pairs('Item')),
    /** Items of day 3. */
    Reward3: server(pairs('Item')),
  },
  [
    {
      Id: 1,
      PayId: 21,
      Reward1: [[8053, 20], ...goods({ Diamond: 100 })],
      Reward2: goods({ AdvancedCard: 1, Gold: 20000 }),
      Reward3: [[8053, 10], ...goods({ AdvancedBoxKey: 1 })],
    },
    {
      Id: 2,
      PayId: 22,
      Reward1: [[301, 1], ...goods({ Diamond: 300 })],
      Reward2: [[3301, 20], ...goods({ TrainingBook: 60 })],
      Reward3: [[3301, 20], ...goods({ AdvancedCard: 2 })],
    },
    {
      Id: 3,
      PayId: 23,
      Reward1: [[500, 1], ...goods({ Diamond: 600 })],
      Reward2: [[3500, 20], ...goods({ TrainingBook: 120 })],
      Reward3: [[3500, 20], ...goods({ AdvancedCard: 5 })],
    },
  ],
);

// Each row belongs to one of the functions 15, 21 and 29.
only(FirstRecharge, [1, 2, 3], 'a page of the dialog for each');
must(FirstRecharge, 'Reward1', '8053, 301 and 500 first: the dialog shows them', ({ Id, Reward1: [first] }) => {
  return first?.[0] === [8053, 301, 500][Id - 1];
});
