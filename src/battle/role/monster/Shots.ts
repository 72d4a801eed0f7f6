import type { Point } from '../../../engine';
import type { MonsterSkillRecord } from '../../contracts';
import type { Slime } from './Slime';

/** One cast, by its kind. */
export class Shots {
  constructor(protected readonly monster: Slime) {}

  /** `dieJudge`: a dead monster casts nothing. */
  shootSkillType(_record: MonsterSkillRecord, _dieJudge = true, _pos?: Point): void {}

  monsKick(): void {}
}
