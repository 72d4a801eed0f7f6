import type { Card } from '../contracts';
import type { SkillEngine } from '../skill/engine/SkillEngine';

export class Learning {
  constructor(protected readonly engine: SkillEngine) {}

  /** Counts the card; before it is learnt. */
  recordMyStrengthen(_card: number): void {}

  learnSkill(_card: Card): void {}

  /** False: the card can no longer be learnt. */
  LearnSkillOne(_card: number): boolean {
    return false;
  }

  learnMoreSkill(_cards: readonly number[]): void {}
}
