import type { GameNode, Point } from '../../../engine';
import type { SkillRecord } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** Skills fired by skills. */
export class Timing {
  constructor(protected readonly engine: SkillEngine) {}

  /** Fires a skill that the hero has; `bornUuid` is the monster that it is born on. */
  addSkillById(_id: number, _canvasPos: Point, _node?: GameNode, _bornUuid?: string, _extra = false): void {}

  /** One projectile along the way of another. */
  addSkill202(_id: number, _canvasPos: Point, _father: SkillRecord): void {}
}
