import { E_SystemRedType } from '../../../content/enums';
import { E_ItemId, E_OpenId, E_RewardStatus } from '../../../content/vocabulary';
import { DATE, fm, redDots } from '../../framework';
import { E_CoreCtrl } from '../Core/E_Core';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_RankCtrl } from '../Rank/E_Rank';
import { E_SystemCtrl } from '../System/E_System';
import { owns, told, unlocked } from '../shared/redRules';
import { E_CanteenCtrl, E_LibraryCtrl } from './E_Island';
import { E_IslandRedKey } from './E_IslandRedKey';

redDots({
  R_IslandRed: {
    key: E_IslandRedKey.All,
    screen: 'UI_IslandPage',
    children: [E_IslandRedKey.Canteen, E_IslandRedKey.Library, E_IslandRedKey.Rank, E_IslandRedKey.Challenge],
  },
  R_CanteenRed: {
    key: E_IslandRedKey.Canteen,
    after: () => [
      [fm.canteenCtrl, E_CanteenCtrl.FoodList],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed, E_SystemCtrl.FunctionEnabled],
    ],
    rule: () =>
      unlocked(E_OpenId.Canteen) &&
      (told(E_SystemRedType.CanteenFood) || fm.canteenCtrl.foods.some(({ CreateTime }) => CreateTime <= DATE.sec)),
  },
  R_LibraryRed: {
    key: E_IslandRedKey.Library,
    after: () => [
      [fm.libraryCtrl, E_LibraryCtrl.LibraryInfo, E_LibraryCtrl.LibraryReward],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () =>
      unlocked(E_OpenId.Book) &&
      (told(E_SystemRedType.Library) || fm.libraryCtrl.RewardMonster.length < fm.libraryCtrl.UnlockMonster.length),
  },
  R_RankRed: {
    key: E_IslandRedKey.Rank,
    after: () => [
      [fm.RankCtrl, E_RankCtrl.FirstPass],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed, E_SystemCtrl.FunctionEnabled],
    ],
    rule: () =>
      unlocked(E_OpenId.Rank) &&
      (told(E_SystemRedType.RankReward) || (fm.RankCtrl.firstPassList?.some(({ State }) => State === E_RewardStatus.Claimable) ?? false)),
  },
  R_GachaRed: {
    key: E_IslandRedKey.Gacha,
    screen: 'UI_DrawView',
    after: () => [
      [fm.itemCtrl, E_ItemCtrl.ItemChanged],
      [fm.SystemCtrl, E_SystemCtrl.FunctionEnabled],
      [fm.coreCtrl, E_CoreCtrl.FreshGaCha],
    ],
    // Tickets of the wheel remind the player only until the draw screen was opened.
    rule: () =>
      unlocked(E_OpenId.Gacha) &&
      ((owns(E_ItemId.Draw2Ticket) && !fm.coreCtrl.intoGachaDlg) ||
        owns(E_ItemId.Gacha2) ||
        (unlocked(E_OpenId.ChangeHero) && owns(E_ItemId.AdvancedCard))),
  },
});
