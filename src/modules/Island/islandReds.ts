import { E_SystemRedType } from '../../../content/enums';
import { E_ItemId, E_OpenId, E_RewardStatus } from '../../../content/vocabulary';
import { DATE, fm } from '../../framework';
import { redDots } from '../shared/redDots';
import { owns, unlocked } from '../shared/redRules';
import { E_IslandRedKey } from './E_IslandRedKey';

redDots([
  {
    key: E_IslandRedKey.All,
    children: [E_IslandRedKey.Canteen, E_IslandRedKey.Library, E_IslandRedKey.Rank, E_IslandRedKey.Challenge],
  },
  {
    key: E_IslandRedKey.Canteen,
    openId: E_OpenId.Canteen,
    told: E_SystemRedType.CanteenFood,
    rule: () => fm.canteenCtrl.foods.some(({ CreateTime }) => CreateTime <= DATE.sec),
  },
  {
    key: E_IslandRedKey.Library,
    openId: E_OpenId.Book,
    told: E_SystemRedType.Library,
    rule: () => fm.libraryCtrl.hasReward(),
  },
  {
    key: E_IslandRedKey.Rank,
    openId: E_OpenId.Rank,
    told: E_SystemRedType.RankReward,
    rule: () => fm.RankCtrl.firstPassList?.some(({ State }) => State === E_RewardStatus.Claimable) ?? false,
  },
  {
    key: E_IslandRedKey.Gacha,
    openId: E_OpenId.Gacha,
    // Tickets for the wheel light the dot only until the draw screen is opened.
    rule: () =>
      (owns(E_ItemId.Draw2Ticket) && !fm.coreCtrl.intoGachaDlg) ||
      owns(E_ItemId.Gacha2) ||
      (unlocked(E_OpenId.ChangeHero) && owns(E_ItemId.AdvancedCard)),
  },
]);
