import { E_ActGroup, E_BuyType, E_ItemId, E_OpenId } from '../../content/vocabulary';
import type { ActivityInfo, LevelShop } from '../../src/auto/messages';
import {
  buyFrom,
  type Context,
  count,
  counter,
  grant,
  itemList,
  limit,
  offersOf,
  type Player,
  Reason,
  Red,
  Refusal,
  type Rules,
  row,
  rows,
  runningActivity,
  Section,
  sectionOf,
  spend,
  stamina,
  staminaCap,
  Task,
  Video,
} from '../core';
import { boxList } from './draws';
import { foodWaiting } from './island';

/** Tasks that count purchases with diamonds, by section. */
const purchases: Partial<Record<number, number>> = {
  [Section.Material]: Task.DmdBuyMaterial,
  [Section.Gold]: Task.DmdBuyGold,
  [Section.Stamina]: Task.DmdBuyStamina,
};

export const routes = {
  'shop.page': (p) => ({
    Tresure: boxList(p),
    Diamond: diamondPacks(p),
    Material: sectionOf(p, Section.Material),
    Coin: sectionOf(p, Section.Gold),
    DrawItems: sectionOf(p, Section.DrawItems),
    LastLevelPassGiftList: levelGifts(p),
  }),

  'shop.buy'(p, { ShopId, Num }) {
    const { BuyType, Type, Consume, OpenId } = row('Shop', ShopId);
    if (OpenId && !p.unlocked.includes(OpenId)) throw new Refusal('IS_UNLOCK');
    if (BuyType === E_BuyType.Video) throw new Refusal('CAN_NOT_GET_REWARD');
    const answer = buyFrom(p, 'Shop', ShopId, Num);
    const task = purchases[Type];
    if (task && Consume[0]?.[0] === E_ItemId.Diamond) count(p, task, Num);
    return answer;
  },

  'shop.diamond': (p) => ({ Diamond: diamondPacks(p) }),

  'shop.power': (p) => ({
    Power: sectionOf(p, Section.Stamina),
    MissPower: Math.max(0, staminaCap(p) - stamina(p).n),
    ...foodWaiting(p),
  }),

  'shop.endless': (p) => ({ EndLess: sectionOf(p, Section.Endless) }),

  'shop.dragon': (p) => ({ EndLess: sectionOf(p, Section.Dragon) }),

  'shop.limit.page': (p, { ActivityId }, x) => ({ LimitList: offersOf(p, limitedRound(p, x, ActivityId)) }),

  'shop.limit.buy'(p, { ActivityId, ShopId, Num }, x) {
    buyFrom(p, 'TimeLimitGift', ShopId, Num, Reason.ShopBuy, limitedRound(p, x, ActivityId));
  },

  'trigger.level.reward'(p, { TriggerId }) {
    const { Id, Value, LimitCount, Consume, Reward } = row('LevelsGift', TriggerId);
    if (Value > p.maxStage) throw new Refusal('IS_UNLOCK');
    limit(p, giftKey(Id), 'all', LimitCount);
    spend(p, Consume, Reason.TriggerLevelCost);
    grant(p, Reward, Reason.TriggerLevelGift);
    count(p, Task.DmdBuyStageGift);
  },
} satisfies Rules;

export const videos = {
  [Video.ShopGold]: (p: Player) => giveForVideo(p, Section.Gold, Reason.VideoShopGold),
  [Video.FreeEnergy]: (p: Player) => giveForVideo(p, Section.Stamina, Reason.VideoEnergy),
  [Video.EndlessTicket]: (p: Player) => giveForVideo(p, Section.Endless, Reason.VideoEndlessTicket),
  [Video.DragonTicket]: (p: Player) => giveForVideo(p, Section.Dragon, Reason.ShopBuy),
};

export const reds = {
  [Red.ShopFreeCoin]: (p: Player) =>
    p.unlocked.includes(E_OpenId.Shop) &&
    sectionOf(p, Section.Gold).some(
      ({ ShopId, BuyCount, LimitCount }) => row('Shop', ShopId).BuyType === E_BuyType.Free && BuyCount < LimitCount,
    ),
};

const limitedRound = (p: Player, x: Context, activityId: string): ActivityInfo => runningActivity(p, x, E_ActGroup.Limit, activityId);

const giftKey = (id: number): string => `buy:LevelsGift:${id}`;

/** Gifts for won stages, also those still locked. */
export const levelGifts = (p: Player): LevelShop[] =>
  rows('LevelsGift').map(({ Id, Value, Reward, Consume, LimitCount }) => ({
    ShopId: Id,
    Reward: itemList(Reward),
    Consume: itemList(Consume),
    BuyCount: counter(p, giftKey(Id)),
    LimitCount,
    UnlockStat: Value <= p.maxStage ? 1 : 0,
  }));

const diamondPacks = (p: Player) =>
  rows('DiamondPay').map(({ PayId, Reward, RewardFirst }) => ({
    PayId,
    Reward: itemList(Reward),
    RewardFirst: itemList(RewardFirst),
    IsFirst: counter(p, `pay:${PayId}`) ? 0 : 1,
  }));

/** Gives the goods of a section that cost a video. */
function giveForVideo(p: Player, section: Section, reason: number): void {
  const goods = rows('Shop').find(({ Type, BuyType }) => Type === section && BuyType === E_BuyType.Video);
  if (!goods) throw new Refusal('CONF_NOT_FOUND');
  buyFrom(p, 'Shop', goods.Id, 1, reason);
}
