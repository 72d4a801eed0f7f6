import { E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { CoreInfo, SCPetInfo } from '../../auto/messages';
import { Cfg, fm } from '../../framework';
import { redDots } from '../shared/redDots';
import { maxStar } from '../shared/redRules';
import { setting } from '../shared/settings';
import { E_PetRedKey } from './E_PetRedKey';

export const R_CoreUpgradeRed = {
  /** Whether the player can pay the core's next level. */
  hasRed({ CoreId, Level, Consume }: CoreInfo): boolean {
    const row = Cfg.get('CoreBase', CoreId, true);
    const maxLevel = setting(E_GlobalConfigKey.CoreMaxLevel);
    return (
      row !== undefined && fm.StageCtrl.maxStage >= row.UnlockStage && Level > 0 && Level !== maxLevel && fm.itemCtrl.checkComsume(Consume)
    );
  },
};

export const R_PetUpgradeRed = {
  /** Whether the player can pay the pet's next star, or its unlocking. Leaves out the default pet. */
  hasRed({ ConfId, Star, Consume }: SCPetInfo): boolean {
    const everyonesPet = setting(E_GlobalConfigKey.DefaultPetId);
    return Star < maxStar(E_GlobalConfigKey.PetMaxStar) && ConfId !== everyonesPet && fm.itemCtrl.checkComsume(Consume);
  },
};

redDots([
  { key: E_PetRedKey.All, children: [E_PetRedKey.Core_Upgrade, E_PetRedKey.Pet_Library_Get] },
  // The library has nothing to claim, so this dot has no rule.
  { key: E_PetRedKey.Pet_Library_Get },
  {
    key: E_PetRedKey.Core_Upgrade,
    told: E_SystemRedType.CoreUpgrade,
    rule: () => [...fm.coreCtrl.coreMap.values()].some(R_CoreUpgradeRed.hasRed),
  },
  { key: E_PetRedKey.Pet_Switch, children: [E_PetRedKey.Pet_Upgrade, E_PetRedKey.Pet_Skill_Use] },
  {
    key: E_PetRedKey.Pet_Upgrade,
    told: E_SystemRedType.PetUpgrade,
    rule: () => [...fm.petCtrl.petMap.values()].some(R_PetUpgradeRed.hasRed),
  },
  {
    key: E_PetRedKey.Pet_Skill_Use,
    // Lights up if a slot is empty and there is an owned skill for it.
    rule: () => {
      const { wearSkills, petMap } = fm.petCtrl;
      return (
        wearSkills.includes(0) && [...petMap.values()].some(({ Star, PetSkill }) => Star > -1 && PetSkill && !wearSkills.includes(PetSkill))
      );
    },
  },
]);
