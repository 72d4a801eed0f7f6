import type { SkillEngine } from './SkillEngine';

/** What cards and equipment change, by rows of `SkillEntry`. */
export class Entries {
  isDemo = false;
  TornadoEle = false;
  IsGoldRed = false;
  LaserHasOneBounce: number[] = [];

  constructor(protected readonly engine: SkillEngine) {}

  addSkillEntry(_ids: readonly number[]): void {}
}
