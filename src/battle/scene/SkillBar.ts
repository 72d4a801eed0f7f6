import type { SkillRecord } from '../contracts';
import type { Game } from './Game';

/** The slots below the field. */
export class SkillBar {
  constructor(protected readonly game: Game) {}

  initMySkill(): void {}

  /** A card of the core was learnt. */
  updateMySkill(_coreBaseId: number): void {}

  /** Without a time: the skill's own. */
  skillStartCd(_skillId: number, _s?: number, _isExtra = false): void {}

  skillUpdateCd(_coreBaseId: number, _s: number): void {}

  /** How long the skill stays. */
  skillStartKeep(_record: SkillRecord, _isUpdate = false): void {}

  extraAddMySkill(): void {}
}
