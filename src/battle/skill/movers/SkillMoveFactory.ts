import { E_AtkMode } from '../../data/enums';
import type { Skill } from '../Skill';
import { cubic } from './cubic';
import { curved } from './curved';
import { fall } from './fall';
import { lob } from './lob';
import { straight } from './straight';
import { sword } from './sword';

/** Moves a skill for `dt` seconds of battle. */
export type Mover = (skill: Skill, dt: number) => void;

/** Who moves the skills of each mode. The others fly by tweens, or stand. */
export const SkillMoveFactory: { readonly [mode: number]: Mover } = {
  [E_AtkMode.Straight]: straight,
  [E_AtkMode.Random]: straight,
  [E_AtkMode.RandomArea]: straight,
  [E_AtkMode.HeroDown]: straight,
  [E_AtkMode.ArcFly]: cubic,
  [E_AtkMode.Burst]: straight,
  [E_AtkMode.DiffTarget]: cubic,
  [E_AtkMode.MiaoMiao]: cubic,
  [E_AtkMode.StraightLine]: straight,
  [E_AtkMode.ArcFly2]: curved,
  [E_AtkMode.BurstAngle]: straight,
  [E_AtkMode.FlySword]: sword,
  [E_AtkMode.Parabola]: lob,
  [E_AtkMode.HighFall]: fall,
  [E_AtkMode.RotateShoot]: curved,
  [E_AtkMode.ShadowLightWave]: straight,
  [E_AtkMode.RandBornToStraight]: straight,
  [E_AtkMode.Scattering]: straight,
};
