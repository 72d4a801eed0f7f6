import type { Card, SkillRecord } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** The hero's skills. One that he has learnt is found 0.2 s later. */
export class SkillRecords {
  readonly MySkillArr: SkillRecord[] = [];

  constructor(protected readonly engine: SkillEngine) {}

  getMySkill(id: number): SkillRecord | undefined {
    return this.MySkillArr.find((record) => record.Id === id);
  }

  addMySkill(_record: SkillRecord, _entryIds?: readonly number[]): void {}

  learnCoreSkill(_card: Card): void {}

  getCoreBaseIdByBulletId(_id: number): number | undefined {
    return undefined;
  }

  /** A new record at the core's level; without strength at level 1. Nothing without its row. */
  replaceCoreMore(_id: number, _core: number, _isNoStrengthen = false): SkillRecord | undefined {
    return undefined;
  }

  /** A further skill of a core. */
  AddSkill(_id: number, _core?: number, _isNoStrengthen = false): SkillRecord | undefined {
    return undefined;
  }

  /** Lends its numbers and never fires. */
  getFakeCoreskill(_id: number, _core?: number): SkillRecord | undefined {
    return undefined;
  }

  /** Id of the copy without strength. */
  getNoStrengthenId(id: number): number {
    return 10 * id + 1;
  }
}
