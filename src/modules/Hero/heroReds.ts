import { E_ItemType, E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey, E_OpenId } from '../../../content/vocabulary';
import type { HeroDetail, SCUmbrixInfo } from '../../auto/messages';
import { Cfg, fm, redDots } from '../../framework';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_SystemCtrl } from '../System/E_System';
import { told, unlocked } from '../shared/redRules';
import { E_UserCtrl } from '../shared/UserCtrl';
import { E_HeroCtrl } from './E_Hero';
import { E_HeroRedKey } from './E_HeroRedKey';
import { E_UmbrixCtrl } from './E_Umbrix';

/** The highest star, without a limit while the table is missing. */
const maxStar = (key: E_GlobalConfigKey): number => Cfg.get('GlobalConfig', key, true)?.IntValue ?? Number.POSITIVE_INFINITY;

export const R_HeroUmbrixRed = {
  /** Whether the weapon can be starred up, or activated, now. */
  canUpgrade({ Star, Consume }: SCUmbrixInfo): boolean {
    const cost = Consume[Math.max(0, Star)];
    return Star < maxStar(E_GlobalConfigKey.MaxUmbrixStar) && cost !== undefined && fm.itemCtrl.checkComsume([cost]);
  },
};

export const R_HeroUpgradeRed = {
  /** Whether the hero can be starred up, or unlocked, now. */
  canStarUp: ({ Star, StarConsume }: HeroDetail): boolean =>
    Star < maxStar(E_GlobalConfigKey.HeroMaxStar) && fm.itemCtrl.checkComsume(StarConsume),
};

redDots({
  R_GameMenuHero: {
    key: E_HeroRedKey.All,
    screen: 'UI_EquipPage',
    children: [
      E_HeroRedKey.Talent,
      E_HeroRedKey.Umbrix,
      E_HeroRedKey.Smith,
      E_HeroRedKey.GemOneKeyMerge,
      E_HeroRedKey.MaterialUse,
      E_HeroRedKey.Upgrade,
      E_HeroRedKey.BetterEquip,
      E_HeroRedKey.BetterGem,
    ],
  },
  R_HeroTalentRed: {
    key: E_HeroRedKey.Talent,
    after: () => [
      [fm.userCtrl, E_UserCtrl.MainSceneInfo],
      [fm.heroCtrl, E_HeroCtrl.TalentUpgrade],
      [fm.itemCtrl, E_ItemCtrl.BagRefresh],
    ],
    // Without a cost there is no next talent.
    rule: () => [fm.heroCtrl.Consume, fm.heroCtrl.Consume2].some((cost) => cost.length > 0 && fm.itemCtrl.checkComsume(cost)),
  },
  R_HeroUmbrixRed: {
    key: E_HeroRedKey.Umbrix,
    after: () => [
      [fm.umbrixCtrl, E_UmbrixCtrl.UmbrixList, E_UmbrixCtrl.UmbrixInfo],
      [fm.itemCtrl, E_ItemCtrl.BagRefresh],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed, E_SystemCtrl.FunctionEnabled],
    ],
    rule: () =>
      unlocked(E_OpenId.Umbrix) && (told(E_SystemRedType.Umbrix) || [...fm.umbrixCtrl.umbrixMap.values()].some(R_HeroUmbrixRed.canUpgrade)),
  },
  R_HeroUpgradeRed: {
    key: E_HeroRedKey.Upgrade,
    after: () => [
      [fm.itemCtrl, E_ItemCtrl.BagRefresh],
      [fm.heroCtrl, E_HeroCtrl.HeroList, E_HeroCtrl.HeroInfo, E_HeroCtrl.HeroUp],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed, E_SystemCtrl.FunctionEnabled],
    ],
    rule: () =>
      unlocked(E_OpenId.ChangeHero) &&
      (told(E_SystemRedType.HeroStarUp) || [...fm.heroCtrl.heroMap.values()].some(R_HeroUpgradeRed.canStarUp)),
  },
  R_HeroMaterialUseRed: {
    key: E_HeroRedKey.MaterialUse,
    after: () => [[fm.itemCtrl, E_ItemCtrl.BagRefresh]],
    rule: () => [...fm.itemCtrl.itemMap.keys()].some((id) => Cfg.get('Item', id, true)?.Type === E_ItemType.SelfSelectionBox),
  },
});
