import type { HarmEntry, LearntCore } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** What each core has done. */
export class HarmStatistics {
  constructor(protected readonly engine: SkillEngine) {}

  recordHarm(_skillId: number | undefined, _harm: number): void {}

  recordSkillTimes(_core: number, _skillId: number): void {}

  recoreSkillLearnTime(_core: number): void {}

  /** By core. */
  getHarmType(): Map<number, HarmEntry> {
    return new Map();
  }

  getLearnSkillInfo(): LearntCore[] {
    return [];
  }
}
