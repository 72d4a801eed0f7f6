import { E_ItemId } from '../vocabulary';
import { table } from './columns';
import { goods } from './goods';
import { must, priced } from './rules';
import { sideShop } from './sideShop';

/**
 * One row for each entry of the dragon shop.
 */
export const LoongShop = table('LoongShop', sideShop, [
  {
    Id: 1,
    Name: '核心碎片自选箱',
    BuyType: 'Items',
    LimitType: 1,
    Reward: goods({ CoreBox: 1 }),
    Consume: goods({ DragonCoin: 30 }),
    LimitCount: 15,
  },
  {
    Id: 2,
    Name: '武器精魄',
    BuyType: 'Items',
    LimitType: 1,
    Reward: goods({ WeaponSoul: 1 }),
    Consume: goods({ DragonCoin: 300 }),
    LimitCount: 1,
  },
  {
    Id: 3,
    Name: '扭蛋券',
    BuyType: 'Items',
    LimitType: 1,
    Reward: goods({ Gacha2: 1 }),
    Consume: goods({ DragonCoin: 100 }),
    LimitCount: 2,
  },
  { Id: 4, Name: '洗练石', BuyType: 'Items', Reward: goods({ RefineStone: 5 }), Consume: goods({ DragonCoin: 15 }), LimitCount: 1 },
  { Id: 5, Name: '宝石粉', BuyType: 'Items', Reward: goods({ GemDust: 20 }), Consume: goods({ DragonCoin: 20 }), LimitCount: 2 },
  { Id: 6, Name: '训练手册', BuyType: 'Items', Reward: goods({ TrainingBook: 10 }), Consume: goods({ DragonCoin: 30 }), LimitCount: 2 },
  { Id: 7, Name: '雷鸣弓', BuyType: 'Items', LimitType: 2, Reward: [[702, 1]], Consume: goods({ DragonCoin: 500 }), LimitCount: 1 },
]);

must(LoongShop, 'Consume', 'what dragons leave', ({ Consume }) => Consume.every(([item]) => item === E_ItemId.DragonCoin));
priced(LoongShop);
