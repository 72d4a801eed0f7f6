import type { Point } from '../../engine';
import { Geometry } from '../../framework';
import { E_Game2SkillMoveType } from '../control/Game2Const';
import type { SkillEntity } from './SkillEntity';

type Move = (skill: SkillEntity, dt: number) => void;

/** Turns the skill to the direction of its last step. */
function turn(skill: SkillEntity): void {
  const { logicX, logicY, logicAngle } = skill;
  if (logicX.delta || logicY.delta) logicAngle.set(Geometry.verctor2angle(logicX.delta, logicY.delta));
}

/** Moves along a curve from the first of `moveParams` to `end`. The second one bends the curve. */
function curve(skill: SkillEntity, t: number, end: Readonly<Point>): void {
  const [a = skill, b = skill] = skill.moveParams;
  const at = (p: number, q: number, r: number): number => (1 - t) ** 2 * p + 2 * (1 - t) * t * q + t ** 2 * r;
  skill.setPos(at(a.x, b.x, end.x), at(a.y, b.y, end.y));
  turn(skill);
}

/** Flies to the target, or if that is gone, to where it was at the release. */
const trace: Move = (skill, dt) => {
  const { x, y } = skill.target ?? skill.moveParams[0] ?? skill;
  const distance = Geometry.len(skill.x, skill.y, x, y);
  const step = skill.moveSpeed * dt;
  if (distance < step) {
    skill.disposed = true;
    skill.setPos(x, y);
    return;
  }
  skill.setPos(skill.x + ((x - skill.x) / distance) * step, skill.y + ((y - skill.y) / distance) * step);
  turn(skill);
};

/** Moves a skill for one step, by `moveType`. */
export const Game2SkillMoveFactory: { readonly [type in E_Game2SkillMoveType]?: Move } = {
  [E_Game2SkillMoveType.Static]: () => {},
  [E_Game2SkillMoveType.Up]: (skill, dt) => skill.setPos(skill.x, skill.y - skill.moveSpeed * dt),
  [E_Game2SkillMoveType.Down]: (skill, dt) => skill.setPos(skill.x, skill.y + skill.moveSpeed * dt),
  [E_Game2SkillMoveType.Straight]: (skill, dt) => skill.setPos(skill.x + skill.speed.x * dt, skill.y + skill.speed.y * dt),
  [E_Game2SkillMoveType.Trace]: trace,
  [E_Game2SkillMoveType.Bezier1]: (skill) => curve(skill, Math.min(1, skill.time / skill.moveTime), skill.moveParams[2] ?? skill),
  [E_Game2SkillMoveType.Bezier2]: (skill) => curve(skill, skill.time / skill.moveTime, skill.target ?? skill.moveParams[2] ?? skill),
  [E_Game2SkillMoveType.FollowOwner]: (skill) => skill.setPos(skill.owner.x, skill.owner.y),
  [E_Game2SkillMoveType.FollowTarget]: (skill) => skill.target && skill.setPos(skill.target.x, skill.target.y),
  [E_Game2SkillMoveType.Laser]: (skill) => {
    const { owner, target, targetX, targetY } = skill;
    skill.setPos(owner.x, owner.y);
    if (!target) return;
    targetX.set(target.x);
    targetY.set(target.y);
  },
};
