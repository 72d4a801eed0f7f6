import type { SkillEngine } from './SkillEngine';

/** Blades that circle around the hero. */
export class Blades {
  constructor(protected readonly engine: SkillEngine) {}

  updateSurBlade(_dt: number): void {}
}
