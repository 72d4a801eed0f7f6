import type { GameNode, Point } from '../../../engine';
import type { SkillRecord } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** Waves of projectiles, a few in each frame. */
export class Firing {
  constructor(protected readonly engine: SkillEngine) {}

  /** From the point on the canvas; later waves start where the node is then. */
  createSkill(_record: SkillRecord, _canvasPos?: Point, _node?: GameNode | null): void {}

  updateTask(): void {}
}
