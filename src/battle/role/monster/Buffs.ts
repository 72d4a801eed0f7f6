import type { BuffRecord } from '../../contracts';
import type { Slime } from './Slime';

export class Buffs {
  readonly BuffData = new Map<number, BuffRecord>();
  /** Seconds of stun left. */
  vertigoTime = 0;

  constructor(protected readonly monster: Slime) {}

  reset(): void {
    this.BuffData.clear();
    this.vertigoTime = 0;
  }

  addBuff(_buffs: readonly BuffRecord[] | undefined, _skillNodeUuid: string): void {}

  IsVertigo(): boolean {
    return this.vertigoTime > 0;
  }

  updateVertigo(dt: number): void {
    this.vertigoTime = Math.max(0, this.vertigoTime - dt);
  }

  updateBuff(_dt: number): void {}

  /** This skill object may not hurt it now. */
  isLocked(_skillNodeUuid: string): boolean {
    return false;
  }

  /** A skill has hit it: marks count that. */
  countMagic(_skillId: number): void {}

  /** It was hurt: what hits back does so. */
  beAtkToSkill(_isTeammales: boolean): void {}

  /** Which skill objects may not hurt it, and for how long. */
  updateSkillUuids(_dt: number): void {}

  /** Skills that answer to hits. */
  updateBeAtkToSkills(_dt: number): void {}
}
