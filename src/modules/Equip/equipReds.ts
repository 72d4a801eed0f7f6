import { E_SystemRedType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import type { UserEquip, UserRune } from '../../auto/messages';
import { Cfg, fm } from '../../framework';
import { E_HeroRedKey } from '../Hero/E_HeroRedKey';
import { redDots } from '../shared/redDots';
import { fitOf } from './gemFit';
import { mergeable } from './gemStacks';
import { SLOTS } from './sockets';

// Red dots of the smith, the equipment and the gems. They light the hero tab.

/** Up to this stage tasks tell the player to enhance; from here on the red dot does. */
const ENHANCE_STAGE = 4;

export const R_HeroSmithEnhanceRed = {
  /** Whether the slot can be enhanced now. */
  hasRed(slot: number): boolean {
    const next = fm.equipCtrl.EquipPartUp.get(slot);
    return next !== undefined && Cfg.get('EquipEnhance', next.Level, true) !== undefined && fm.itemCtrl.checkComsume(next.StrengthCons);
  },
};

export const R_HeroSmithRefineRed = {
  /** Whether the piece worn in the slot can be promoted now. */
  hasRed(slot: number): boolean {
    const next = fm.equipCtrl.EquipPartUp.get(slot);
    const worn = fm.equipCtrl.getWearingEquipInfo(slot);
    const stageId = worn && fm.equipCtrl.getStageId(worn.ConfId);
    if (!next || stageId === undefined) return false;
    return Cfg.get('EquipStage', stageId + 1, true) !== undefined && fm.itemCtrl.checkComsume(next.UpgradeCons);
  },
};

export const R_HeroBetterEquipRed = {
  /** Whether the piece is stronger than the worn one. */
  hasRed({ ConfId, Atk }: UserEquip): boolean {
    const slot = Cfg.get('Equipment', ConfId, true)?.Type;
    const worn = slot && fm.equipCtrl.getWearingEquipInfo(slot);
    return worn ? Atk > worn.Atk : false;
  },
};

const R_HeroBetterGemRed = {
  /** Whether the gem would improve the active preset: in a free socket, or in place of a weaker gem of its group. */
  hasRed(gem: UserRune): boolean {
    const slot = Cfg.get('Rune', gem.ConfId, true)?.EquipPart ?? 0;
    // No slots are known before the login.
    if (!fm.equipCtrl.curGemPartGroupMap.has(slot)) return false;
    const { rival, isBetter, free } = fitOf(gem);
    return rival === undefined ? free !== undefined : isBetter;
  },
};

redDots([
  { key: E_HeroRedKey.Smith, children: [E_HeroRedKey.SmithRefine, E_HeroRedKey.SmithEnhance] },
  {
    key: E_HeroRedKey.SmithEnhance,
    openId: E_OpenId.Equip,
    when: () => fm.StageCtrl.maxStage >= ENHANCE_STAGE,
    told: E_SystemRedType.EquipStrenthen,
    rule: () => SLOTS.some(R_HeroSmithEnhanceRed.hasRed),
  },
  {
    key: E_HeroRedKey.SmithRefine,
    openId: E_OpenId.EquipQualityUp,
    told: E_SystemRedType.EquipStarUp,
    rule: () => SLOTS.some(R_HeroSmithRefineRed.hasRed),
  },
  {
    key: E_HeroRedKey.GemOneKeyMerge,
    rule: () => mergeable([...fm.equipCtrl.gemMap.values()].filter(({ Ulid }) => !fm.equipCtrl.curGemMap.has(Ulid))).length > 0,
  },
  {
    key: E_HeroRedKey.BetterEquip,
    rule: () => {
      const { newEquips, equipMap, curEquipMap } = fm.equipCtrl;
      return (
        newEquips.length > 0 || [...equipMap.values()].some((equip) => !curEquipMap.has(equip.Ulid) && R_HeroBetterEquipRed.hasRed(equip))
      );
    },
  },
  {
    key: E_HeroRedKey.BetterGem,
    rule: () => {
      const { gemMap, curGemMap, newGems } = fm.equipCtrl;
      return [...gemMap.values()].some((gem) => !curGemMap.has(gem.Ulid) && (newGems.includes(gem.Ulid) || R_HeroBetterGemRed.hasRed(gem)));
    },
  },
]);
