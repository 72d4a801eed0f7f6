import { E_BaseAttributeType } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import type { Target } from '../contracts';
import type { Skill } from './Skill';

/** A hit in the making. */
export interface Strike {
  skill: Skill;
  target: Target;
  harm: number;
  isCrit: boolean;
  /** How many the skill object has hit, this one included. */
  count: number;
}

/** The damage of later hits grows no further. */
export const LAST_GROWTH = 5;

/** What the skill's cards and the moment make of its damage, in this order. */
export const multipliers: readonly ((strike: Strike) => void)[] = [
  // Everybody it has hit before.
  (strike) => {
    const { HitAddHarm } = strike.skill.Config;
    if (HitAddHarm) strike.harm *= (1 + HitAddHarm / WHOLE) ** (strike.count - 1);
    strike.harm = Math.max(1, strike.harm);
  },
  // The same monster as last time.
  (strike) => {
    const { Config, owner } = strike.skill;
    const { ContinueAtkAddHarm, Id } = Config;
    if (ContinueAtkAddHarm > 0 && owner.actor.IsContinueAtkTarget(strike.target.uuid, Id)) strike.harm *= 1 + ContinueAtkAddHarm / WHOLE;
  },
  // A monster that it has not hit yet. It is asked once: who gains the damage has no sure critical hit.
  (strike) => {
    const { FirstAtkAddHarm, FirstTouchCirt, Id } = strike.skill.Config;
    if (!(FirstAtkAddHarm > 0 || FirstTouchCirt) || !strike.target.defence.IsFirstAtk(Id)) return;
    if (FirstAtkAddHarm > 0) strike.harm *= 1 + FirstAtkAddHarm / WHOLE;
    else strike.isCrit = true;
  },
  // The hero's life is low.
  (strike) => {
    const { Config, owner } = strike.skill;
    if (!Config.BelowHpAddAttr.length) return;
    owner.manager.damage.getBelowHpAddAttr(Config.BelowHpAddAttr, (attrId, rate) => {
      if (attrId === E_BaseAttributeType.DmgCF) strike.harm *= 1 + rate / WHOLE;
    });
  },
  // Doors have strengthened it.
  (strike) => {
    const { Config, owner } = strike.skill;
    strike.harm *= 1 + owner.manager.doors.getPropDoorBulletHarmAdd(Config.Id) / WHOLE;
  },
];
