import type { SkillRecord } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** Blades that circle around the hero. */
export class Blades {
  constructor(protected readonly engine: SkillEngine) {}

  /** Lays the blades of a skill around him. */
  addSurBlade3(_record: SkillRecord): void {}

  updateSurBlade(_dt: number): void {}
}
