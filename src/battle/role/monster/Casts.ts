import type { MonsterSkillRow } from '../../../auto/tables';
import type { MonsterSkillRecord } from '../../contracts';
import type { Slime } from './Slime';

/** Its skills and their clocks. */
export class Casts {
  constructor(protected readonly monster: Slime) {}

  reset(): void {}

  initMonsSkill(): void {}

  /** Nothing comes back for a kind that is no cast: a way to move, a shield. */
  addMonsSkill(_row: MonsterSkillRow | undefined): MonsterSkillRecord | undefined {
    return undefined;
  }

  /** A boss's time line has picked this skill. */
  ShootBossSkillType(_skillId: number): void {}

  /** What it throws just now is gone. */
  removeNowSkill(): void {}

  startSkill(_dt: number): void {}

  updateTreatment(_dt: number): void {}
}
