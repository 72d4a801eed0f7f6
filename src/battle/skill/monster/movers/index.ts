import { E_MonSkillMoveMode } from '../../../data/enums';
import type { MonSkill } from '../MonSkill';
import { bezier1, bezier2 } from './bezier';
import { checkBoundary } from './checkBoundary';
import { parabola } from './parabola';
import { sine } from './sine';
import { straight } from './straight';

const LONGEST = 600;

/** One step of a bullet, by its `E_MonSkillMoveMode`; `dt` is battle time. */
export const MonSkillMoveFactory: Readonly<Record<number, (skill: MonSkill, dt: number) => void>> = {
  [E_MonSkillMoveMode.Straight]: straight,
  [E_MonSkillMoveMode.Bezier1]: bezier1,
  [E_MonSkillMoveMode.Bezier2]: bezier2,
  [E_MonSkillMoveMode.Sine]: sine,
  [E_MonSkillMoveMode.Parabola]: parabola,
};

export function moveBullet(skill: MonSkill, dt: number): void {
  skill.moveTime += dt;
  MonSkillMoveFactory[skill.moveMode]?.(skill, dt);
  if (skill.moveTime > LONGEST) skill.removeSelf();
  else if (skill.node.parentNode) checkBoundary(skill);
}
