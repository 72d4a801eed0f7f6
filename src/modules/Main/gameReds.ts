import { E_RewardVideoReason } from '../../../content/enums';
import { fm } from '../../framework';
import { E_CampRedKey } from '../Camp/E_CampRedKey';
import { E_HeroRedKey } from '../Hero/E_HeroRedKey';
import { E_IslandRedKey } from '../Island/E_IslandRedKey';
import { E_PetRedKey } from '../Pet/E_PetRedKey';
import { E_ShopRedKey } from '../Shop/E_ShopRedKey';
import { E_GameMenuRedKey, E_GameRedKey } from '../shared/E_GameRedKey';
import { redDots } from '../shared/redDots';
import { E_FightRedKey } from './E_FightRedKey';

// Root of the red dots: the game, its menu, and a tree for each page.
redDots([
  { key: E_GameRedKey.All, children: [E_GameMenuRedKey.All] },
  {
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
  { key: E_GameRedKey.Energy, rule: () => Boolean(fm.sdkCtrl.letTimes.get(E_RewardVideoReason.FreeEnergy)) },
]);
