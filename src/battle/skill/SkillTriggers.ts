import type { Target } from '../contracts';
import type { Skill } from './Skill';

/** Skills fired by its hits, its rebounds and its end. */
export class SkillTriggers {
  constructor(protected readonly skill: Skill) {}

  hit(_target: Target): void {}

  rebound(): void {}

  end(): void {}
}
