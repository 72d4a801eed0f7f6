import type { SCLockRune } from '../../auto/messages';
import type { Events } from '../../engine';

/** Events of equipment and gems. */
export enum E_EquipCtrl {
  /** The controller was filled at login. */
  EquipInfo = 'EquipInfo',
  EquipPreset = 'EquipPreset',
  EquipEnhance = 'EquipEnhance',
  EquipPromote = 'EquipPromote',
  EquipDecompose = 'EquipDecomp',
  /** Pieces have arrived, or, with `true`, one was put on. */
  EquipChange = 'EquipChange',
  GemChange = 'GemChange',
  GemRefine = 'GemRefine',
  SeeGem = 'SeeGem',
  EquipUpgradeInfo = 'EquipUpgradeInfo',
  SeeEquip = 'SeeEquip',
  OpenEquipView = 'OpenEquipView',
  EquipRefine = 'EquipRefine',
  MinSQ = 'MinSQ',
}

/** Payloads of the events. */
export type EquipEvents = Events<
  E_EquipCtrl,
  {
    [E_EquipCtrl.EquipChange]: [worn?: boolean];
    [E_EquipCtrl.GemRefine]: [answer: SCLockRune];
  }
>;
