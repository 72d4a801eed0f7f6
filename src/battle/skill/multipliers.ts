import { E_BaseAttributeType } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import type { Target } from '../contracts';
import type { Skill } from './Skill';

/** A hit while its damage is calculated. */
export interface Strike {
  skill: Skill;
  target: Target;
  harm: number;
  isCrit: boolean;
  /** Number of hits by the skill object, including this one. */
  count: number;
}

/** Number of hits after which the damage does not grow any more. */
export const LAST_GROWTH = 5;

/** Bonuses to the damage by cards and conditions, in this order. */
export const multipliers: readonly ((strike: Strike) => void)[] = [
  // For each earlier hit.
  (strike) => {
    const { HitAddHarm } = strike.skill.Config;
    if (HitAddHarm) strike.harm *= (1 + HitAddHarm / WHOLE) ** (strike.count - 1);
    strike.harm = Math.max(1, strike.harm);
  },
  // For hitting the same monster as last time.
  (strike) => {
    const { Config, owner } = strike.skill;
    const { ContinueAtkAddHarm, Id } = Config;
    if (!(ContinueAtkAddHarm > 0)) return;
    const { stats, records } = owner;
    // Refracted beams have lost their bounces. Each further beam can touch two monsters.
    const whole = records.getMySkill(Id) ?? Config;
    const beams = stats.getAllLaunchNum(whole) * (1 + stats.getBounceCount(whole));
    if (owner.actor.IsContinueAtkTarget(strike.target.uuid, Id, 2 * beams - 1)) strike.harm *= 1 + ContinueAtkAddHarm / WHOLE;
  },
  // For the first hit on a monster: more damage, or else a critical hit. `IsFirstAtk` is true only at its first call for a skill.
  (strike) => {
    const { FirstAtkAddHarm, FirstTouchCirt, Id } = strike.skill.Config;
    if (!(FirstAtkAddHarm > 0 || FirstTouchCirt) || !strike.target.defence.IsFirstAtk(Id)) return;
    if (FirstAtkAddHarm > 0) strike.harm *= 1 + FirstAtkAddHarm / WHOLE;
    else strike.isCrit = true;
  },
  // For low hp of the hero.
  (strike) => {
    const { Config, owner } = strike.skill;
    if (!Config.BelowHpAddAttr.length) return;
    owner.manager.damage.getBelowHpAddAttr(Config.BelowHpAddAttr, (attrId, rate) => {
      if (attrId === E_BaseAttributeType.DmgCF) strike.harm *= 1 + rate / WHOLE;
    });
  },
  // For bonuses from doors.
  (strike) => {
    const { Config, owner } = strike.skill;
    strike.harm *= 1 + owner.manager.skillBonuses.getPropDoorBulletHarmAdd(Config.Id) / WHOLE;
  },
];
