import { E_AtkMode } from '../../data/enums';
import type { Skill } from '../Skill';
import { boomerang } from './boomerang';
import { cubic } from './cubic';
import { curved } from './curved';
import { fall } from './fall';
import { lob } from './lob';
import { sword } from './sword';

/** Moves a skill for `dt` seconds of battle. */
export type Mover = (skill: Skill, dt: number) => void;

/** Movement by attack mode. Skills of all other modes fly straight. */
export const SkillMoveFactory: { readonly [mode: number]: Mover } = {
  [E_AtkMode.ArcFly]: cubic,
  [E_AtkMode.DiffTarget]: cubic,
  [E_AtkMode.MiaoMiao]: cubic,
  [E_AtkMode.ArcFly2]: curved,
  [E_AtkMode.FlySword]: sword,
  [E_AtkMode.Parabola]: lob,
  [E_AtkMode.HighFall]: fall,
  [E_AtkMode.RotateShoot]: curved,
  [E_AtkMode.Boomerang]: boomerang,
};
