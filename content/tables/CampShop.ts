import { E_ItemId } from '../vocabulary';
import { table } from './columns';
import { goods } from './goods';
import { find, must, priced } from './rules';
import { sideShop } from './sideShop';

/**
 * One row for each entry of the guild shop.
 */
export const CampShop = table('CampShop', sideShop, [
  {
    Id: 1,
    Name: '英雄碎片自选箱',
    BuyType: 'Items',
    LimitType: 1,
    Reward: goods({ HeroBox: 1 }),
    Consume: goods({ CampContribute: 40 }),
    LimitCount: 10,
  },
  {
    Id: 2,
    Name: '宠物饼干',
    BuyType: 'Items',
    LimitType: 1,
    Reward: goods({ PetCookie: 1 }),
    Consume: goods({ CampContribute: 250 }),
    LimitCount: 1,
  },
  {
    Id: 3,
    Name: '英雄召唤券',
    BuyType: 'Items',
    LimitType: 1,
    Reward: goods({ AdvancedCard: 1 }),
    Consume: goods({ CampContribute: 200 }),
    LimitCount: 1,
  },
  {
    Id: 4,
    Name: '强化石',
    BuyType: 'Items',
    Reward: goods({ EnhanceStone: 100 }),
    Consume: goods({ CampContribute: 20 }),
    LimitCount: 2,
  },
  {
    Id: 5,
    Name: '核心精华',
    BuyType: 'Items',
    Condition: [1, 2],
    Reward: goods({ CoreEssence: 30 }),
    Consume: goods({ CampContribute: 20 }),
    LimitCount: 2,
  },
  {
    Id: 6,
    Name: '天赋书',
    BuyType: 'Items',
    Condition: [1, 3],
    Reward: goods({ TalentBook: 3 }),
    Consume: goods({ CampContribute: 40 }),
    LimitCount: 1,
  },
  {
    Id: 7,
    Name: '高级宝箱钥匙',
    BuyType: 'Items',
    LimitType: 1,
    Condition: [1, 4],
    Reward: goods({ AdvancedBoxKey: 1 }),
    Consume: goods({ CampContribute: 200 }),
    LimitCount: 2,
  },
  {
    Id: 8,
    Name: '霜冠杖',
    BuyType: 'Items',
    LimitType: 2,
    Condition: [1, 5],
    Reward: [[703, 1]],
    Consume: goods({ CampContribute: 1500 }),
    LimitCount: 1,
  },
]);

must(CampShop, 'Consume', 'what members earn', ({ Consume }) => Consume.every(([item]) => item === E_ItemId.CampContribute));
priced(CampShop);
must(CampShop, 'Condition', 'a level that guilds reach', ({ Condition }) => !Condition.length || find('CampLevel', Condition[1]));
