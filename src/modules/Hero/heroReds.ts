import { E_ItemType, E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey, E_OpenId } from '../../../content/vocabulary';
import type { HeroDetail, SCUmbrixInfo } from '../../auto/messages';
import { Cfg, fm } from '../../framework';
import { redDots } from '../shared/redDots';
import { maxStar } from '../shared/redRules';
import { E_HeroRedKey } from './E_HeroRedKey';

export const R_HeroUmbrixRed = {
  /** Whether the player can pay the weapon's next star, or its activation. */
  canUpgrade({ Star, Consume }: SCUmbrixInfo): boolean {
    const cost = Consume[Math.max(0, Star)];
    return Star < maxStar(E_GlobalConfigKey.MaxUmbrixStar) && cost !== undefined && fm.itemCtrl.checkComsume([cost]);
  },
};

export const R_HeroUpgradeRed = {
  /** Whether the player can pay the hero's next star, or the hero's unlocking. */
  canStarUp: ({ Star, StarConsume }: HeroDetail): boolean =>
    Star < maxStar(E_GlobalConfigKey.HeroMaxStar) && fm.itemCtrl.checkComsume(StarConsume),

  /** Only stars light the dot, because the next level can nearly always be paid. */
  hasRed: (hero: HeroDetail): boolean => R_HeroUpgradeRed.canStarUp(hero),
};

redDots([
  {
    key: E_HeroRedKey.All,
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
  {
    key: E_HeroRedKey.Talent,
    openId: E_OpenId.Talent,
    // Without a cost there is no next talent.
    rule: () => [fm.heroCtrl.Consume, fm.heroCtrl.Consume2].some((cost) => cost.length > 0 && fm.itemCtrl.checkComsume(cost)),
  },
  {
    key: E_HeroRedKey.Umbrix,
    openId: E_OpenId.Umbrix,
    told: E_SystemRedType.Umbrix,
    rule: () => [...fm.umbrixCtrl.umbrixMap.values()].some(R_HeroUmbrixRed.canUpgrade),
  },
  {
    key: E_HeroRedKey.Upgrade,
    openId: E_OpenId.ChangeHero,
    told: E_SystemRedType.HeroStarUp,
    rule: () => [...fm.heroCtrl.heroMap.values()].some(R_HeroUpgradeRed.canStarUp),
  },
  {
    key: E_HeroRedKey.MaterialUse,
    rule: () => [...fm.itemCtrl.itemMap.keys()].some((id) => Cfg.get('Item', id, true)?.Type === E_ItemType.SelfSelectionBox),
  },
]);
