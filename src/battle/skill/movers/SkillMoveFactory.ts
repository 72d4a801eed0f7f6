import { E_AtkMode } from '../../data/enums';
import type { Skill } from '../Skill';
import { straight } from './straight';

/** Moves a skill for `dt` seconds of battle. */
export type Mover = (skill: Skill, dt: number) => void;

/** Who moves the skills of each mode. The others fly by tweens, or stand. */
export const SkillMoveFactory: { readonly [mode: number]: Mover } = {
  [E_AtkMode.Straight]: straight,
  [E_AtkMode.Random]: straight,
  [E_AtkMode.RandomArea]: straight,
  [E_AtkMode.HeroDown]: straight,
  [E_AtkMode.Burst]: straight,
  [E_AtkMode.StraightLine]: straight,
  [E_AtkMode.BurstAngle]: straight,
  [E_AtkMode.ShadowLightWave]: straight,
  [E_AtkMode.RandBornToStraight]: straight,
  [E_AtkMode.Scattering]: straight,
};
