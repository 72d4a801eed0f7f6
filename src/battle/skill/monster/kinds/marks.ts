import { GameConfig } from '../../../data/GameConfig';
import { showHit, strike } from '../hitTest';
import type { MonSkill } from '../MonSkill';
import { grow } from '../warnings';

/** `MonsterSkill` ids whose monsters leap forward with the attack. */
const lunging: readonly number[] = [9070, 9071];

/** A mark on the ground fills up. `seconds` later the hero takes damage if he is on it. */
const mark =
  (isStrip: boolean, seconds: number, begun?: (skill: MonSkill) => void) =>
  (skill: MonSkill): void =>
    grow(skill, isStrip, () => {
      begun?.(skill);
      skill.playSpineAc();
      skill.scheduleOnce(() => {
        strike(skill);
        showHit(skill);
        skill.removeSelf();
      }, seconds / GameConfig.instance.TimeScale);
    });

export const ele = mark(false, 0.1);
export const venomFall = mark(false, 0.3);
export const floor = mark(true, 0.3);
export const kick = mark(true, 0.3, ({ Config, monster, isCasterAlive }) => {
  if (isCasterAlive && lunging.includes(Config.id)) monster.shots.monsKick();
});
