import type { EffectRow } from '../../auto/tables';
import type { Skill } from './Skill';

/** What is seen of it: skeleton, frames or picture, tail, ground. */
export class SkillLook {
  constructor(protected readonly skill: Skill) {}

  show(_row: EffectRow | undefined): void {}

  /** The ground below it, anew. */
  updateEffDi(): void {}

  update(_dt: number): void {}
}
