import { E_SystemRedType } from '../../../content/enums';
import type { CoreInfo } from '../../auto/messages';
import { Cfg, fm, redDots } from '../../framework';
import { E_CoreCtrl } from '../Core/E_Core';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_SystemCtrl } from '../System/E_System';
import { E_GlobalConfigKey } from '../shared/E_Common';
import { told } from '../shared/redRules';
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

redDots({
  [E_PetRedKey.All]: { children: [E_PetRedKey.Core_Upgrade] },
  [E_PetRedKey.Core_Upgrade]: {
    after: () => [
      [fm.coreCtrl, E_CoreCtrl.CoreList, E_CoreCtrl.CoreUpgrade],
      [fm.itemCtrl, E_ItemCtrl.BagRefresh],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () => told(E_SystemRedType.CoreUpgrade) || [...fm.coreCtrl.coreMap.values()].some(R_CoreUpgradeRed.hasRed),
  },
});
