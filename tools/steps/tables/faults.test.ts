import { expect, test } from 'vitest';
import { code, int, ints, pairs, picture, refs, signed, table } from '../../../content/tables/columns';
import { bands, fault, once, rising } from '../../../content/tables/rules';
import { E_BuyType } from '../../../content/vocabulary';
import { findFaults } from './faults';

test('codes are written by name and kept as numbers; a number without a name is a mistake', () => {
  const shop = table('Codes', { Id: int, BuyType: code(E_BuyType) }, [
    { Id: 1, BuyType: 'Items' },
    { Id: 2 },
    { Id: 3, BuyType: 9 as E_BuyType },
  ]);
  expect(shop.rows.map(({ BuyType }) => BuyType)).toEqual([2, undefined, 9]);
  expect(findFaults([shop as never])).toEqual([
    'Codes 2, BuyType: found nothing, expected one of Video, Items, Free, Money',
    'Codes 3, BuyType: found 9, expected one of Video, Items, Free, Money',
  ]);
});

test('there may be no gift codes, but no other table may lose all rows', () => {
  const empty = [table('CDKEY', { Id: int }, []), table('Shops', { Id: int }, [])];
  expect(findFaults(empty as never)).toEqual(['Shops 1, Id: found nothing, expected a row']);
});

test('a mistake names table, row and column, what was found and what was expected', () => {
  const columns = { Id: int, Icon: picture('skill/icon/'), Next: refs('Sample'), Sizes: ints, Shift: signed(ints), Price: pairs('Sample') };
  const sample = table('Sample', columns, [
    { Id: 1, Icon: 'fire_ball', Next: [2, 0] },
    { Id: 2, Icon: 'nobody_drew_this', Next: [1, 7] },
    { Id: 2, Sizes: [6_001_018_150] },
    {
      Id: 3,
      Sizes: [-5],
      Shift: [-5],
      Price: [
        [1, 5],
        [2, 0],
      ],
    },
    // As from a function: there the compiler does not notice a misspelt column.
    { Id: 4, ...{ Prise: [[1, 5]] } },
  ]);
  sample.rules.push(() => [fault('Sample', 1, 'Sizes', [], 'two sizes')]);
  expect(findFaults([sample as never])).toEqual([
    'Sample 2, Icon: found "nobody_drew_this", expected something that is drawn or composed: there is no img/skill/icon/nobody_drew_this',
    'Sample 2, Next: found [1,7], expected rows of Sample: there is no 7',
    'Sample 2, Id: found 2, expected an id that no other row has',
    'Sample 2, Sizes: found [6001018150], expected whole numbers of 32 bits',
    'Sample 3, Sizes: found [-5], expected numbers from 0: the column is not `signed`',
    'Sample 3, Price: found [[1,5],[2,0]], expected a number with each id, and not 0',
    'Sample 4, Prise: found [[1,5]], expected a column of the table',
    'Sample 1, Sizes: found [], expected two sizes',
  ]);
});

test('rules find keys that come twice, places that two rows cover, and empty rewards', () => {
  const prizes = table('Prizes', { Id: int, Order1: int, Order2: int, Reward: pairs('Prizes') }, [
    { Id: 1, Order1: 1, Order2: 3, Reward: [[1, 1]] },
    { Id: 2, Order1: 3, Order2: 2, Reward: [] },
    { Id: 3, Order1: 3, Order2: 9, Reward: [[1, 1]] },
  ]);
  bands(prizes);
  once(prizes, 'Order1', 'another place', ({ Order1 }) => Order1);
  rising(prizes, 'Order2');
  expect(findFaults([prizes as never])).toEqual([
    'Prizes 2, Reward: found [], expected a value',
    'Prizes 2, Order1: found 3, expected the place after those of the row before',
    'Prizes 3, Order1: found 3, expected another place',
    'Prizes 2, Order2: found 2, expected more than in the row before',
  ]);
});
