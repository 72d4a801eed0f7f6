import type { SkillEngine } from './SkillEngine';

/** What cards and equipment change, by rows of `SkillEntry`. */
export class Entries {
  isDemo = false;
  TornadoEle = false;
  IsGoldRed = false;
  LaserHasOneBounce: number[] = [];

  constructor(protected readonly engine: SkillEngine) {}

  addSkillEntry(_ids: readonly number[]): void {}

  /** The hero has a new skill: what waits for it, or for a big card of its core, may count now. */
  updateQualityChange(_skill: number, _core: number): void {}

  /** Entries that came before their skill. */
  applyKept(_skill: number): void {}
}
