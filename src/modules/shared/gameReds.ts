import { E_RewardVideoReason } from '../../../content/enums';
import { fm, redDots } from '../../framework';
import { E_CampRedKey } from '../Camp/E_CampRedKey';
import { E_HeroRedKey } from '../Hero/E_HeroRedKey';
import { E_IslandRedKey } from '../Island/E_IslandRedKey';
import { E_FightRedKey } from '../Main/E_FightRedKey';
import { E_PetRedKey } from '../Pet/E_PetRedKey';
import { E_ShopRedKey } from '../Shop/E_ShopRedKey';
import { E_GameMenuRedKey, E_GameRedKey } from './E_GameRedKey';
import { E_SDKCtrl } from './SdkCtrl';

// The top of the red dots: the game, its menu, and below it a tree for each page.
redDots({
  R_GameRed: { key: E_GameRedKey.All, children: [E_GameMenuRedKey.All] },
  R_GameMenuRed: {
    key: E_GameMenuRedKey.All,
    children: [
      E_ShopRedKey.All,
      E_HeroRedKey.All,
      E_FightRedKey.All,
      E_PetRedKey.All,
      E_IslandRedKey.All,
      E_GameRedKey.Energy,
      E_CampRedKey.All,
    ],
  },
  R_GameEnergyRed: {
    key: E_GameRedKey.Energy,
    screen: 'UI_PowerBuyDlg',
    after: () => [[fm.sdkCtrl, E_SDKCtrl.VideoLeftTime]],
    rule: () => Boolean(fm.sdkCtrl.letTimes.get(E_RewardVideoReason.FreeEnergy)),
  },
});
