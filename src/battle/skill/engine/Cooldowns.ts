import type { SkillRecord } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** When skills are ready, and whether somebody is in range. */
export class Cooldowns {
  /** `Target.uuid` of whom the hero's impact aims at. */
  ImpactTargetUuid = '';

  constructor(protected readonly engine: SkillEngine) {}

  /** Fires what is ready and has a target. */
  updataSkill(): void {}

  /** Runs the clocks. */
  skillUpdate(_dt: number): void {}

  /** The clock begins again, once the skill's pause is over. `isStartCd`: the slot shows it. */
  resetSkillCd(_record: SkillRecord, _isExtra = false, _isStartCd = true): void {}

  reduceSkillCd(_id: number, _rate: number): void {}

  delayToResetCd(s: number, callback: () => void): void {
    this.engine.manager.game.scheduleOnce(callback, s);
  }

  resetBaguaCd(_record: SkillRecord): void {}
}
