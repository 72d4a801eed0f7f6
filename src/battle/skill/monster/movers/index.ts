import { E_MonSkillMoveMode } from '../../../data/enums';
import { isOffScreen } from '../../isOffScreen';
import type { MonSkill } from '../MonSkill';
import { bezier1, bezier2 } from './bezier';
import { parabola } from './parabola';
import { sine } from './sine';
import { straight } from './straight';

const LONGEST = 600;
/** Bullets that come back from beyond the edges, and end at their goal. */
const arcs: readonly number[] = [E_MonSkillMoveMode.Bezier1, E_MonSkillMoveMode.Bezier2];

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
  if (!skill.node.parentNode || arcs.includes(skill.moveMode)) return;
  // The picture is larger than the collider.
  const size = 2 * (skill.circleCollider?.radius ?? 0);
  if (isOffScreen(skill.node, size, size)) skill.removeSelf();
}
