import { E_SystemRedType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { CoreInfo, SCPetInfo } from '../../auto/messages';
import { Cfg, fm, redDots } from '../../framework';
import { E_CoreCtrl } from '../Core/E_Core';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_SystemCtrl } from '../System/E_System';
import { told } from '../shared/redRules';
import { E_UserCtrl } from '../shared/UserCtrl';
import { E_PetCtrl } from './E_Pet';
import { E_PetRedKey } from './E_PetRedKey';

export const R_CoreUpgradeRed = {
  /** Whether the core can be levelled up now. */
  hasRed({ CoreId, Level, Consume }: CoreInfo): boolean {
    const row = Cfg.get('CoreBase', CoreId, true);
    const maxLevel = Cfg.get('GlobalConfig', E_GlobalConfigKey.CoreMaxLevel, true)?.IntValue;
    return (
      row !== undefined && fm.StageCtrl.maxStage >= row.UnlockStage && Level > 0 && Level !== maxLevel && fm.itemCtrl.checkComsume(Consume)
    );
  },
};

export const R_PetUpgradeRed = {
  /** Whether the pet can be starred up, or activated, now. The pet that everyone has is left out. */
  hasRed({ ConfId, Star, Consume }: SCPetInfo): boolean {
    const maxStar = Cfg.get('GlobalConfig', E_GlobalConfigKey.PetMaxStar, true)?.IntValue;
    const everyonesPet = Cfg.get('GlobalConfig', E_GlobalConfigKey.DefaultPetId, true)?.IntValue;
    return Star !== maxStar && ConfId !== everyonesPet && fm.itemCtrl.checkComsume(Consume);
  },
};

redDots({
  R_PetRed: { key: E_PetRedKey.All, screen: 'UI_PetPage', children: [E_PetRedKey.Core_Upgrade, E_PetRedKey.Pet_Library_Get] },
  // The library has nothing to claim.
  R_PetLibraryRed: { key: E_PetRedKey.Pet_Library_Get },
  R_CoreUpgradeRed: {
    key: E_PetRedKey.Core_Upgrade,
    after: () => [
      [fm.coreCtrl, E_CoreCtrl.CoreList, E_CoreCtrl.CoreUpgrade],
      [fm.itemCtrl, E_ItemCtrl.BagRefresh],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () => told(E_SystemRedType.CoreUpgrade) || [...fm.coreCtrl.coreMap.values()].some(R_CoreUpgradeRed.hasRed),
  },
  R_PetSwitchRed: { key: E_PetRedKey.Pet_Switch, children: [E_PetRedKey.Pet_Upgrade, E_PetRedKey.Pet_Skill_Use] },
  R_PetUpgradeRed: {
    key: E_PetRedKey.Pet_Upgrade,
    after: () => [
      [fm.itemCtrl, E_ItemCtrl.BagRefresh],
      [fm.petCtrl, E_PetCtrl.PetList],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () => told(E_SystemRedType.PetUpgrade) || [...fm.petCtrl.petMap.values()].some(R_PetUpgradeRed.hasRed),
  },
  R_PetSkillUseRed: {
    key: E_PetRedKey.Pet_Skill_Use,
    after: () => [
      [fm.userCtrl, E_UserCtrl.MainSceneInfo],
      [fm.petCtrl, E_PetCtrl.PetPreset, E_PetCtrl.PetList, E_PetCtrl.PetInfo, E_PetCtrl.PetSkillWear],
    ],
    // An empty slot, and a skill for it.
    rule: () => {
      const { wearSkills, petMap } = fm.petCtrl;
      return (
        wearSkills.includes(0) && [...petMap.values()].some(({ Star, PetSkill }) => Star > -1 && PetSkill && !wearSkills.includes(PetSkill))
      );
    },
  },
});
