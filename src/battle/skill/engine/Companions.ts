import { Vec2 } from '../../../engine';
import type { OtherPet } from '../../role/followers/OtherPet';
import type { SkillEngine } from './SkillEngine';

/** Companions of the cores beside the hero. */
export class Companions {
  /** By core. */
  readonly otherHeroInfo = new Map<number, OtherPet>();

  constructor(protected readonly engine: SkillEngine) {}

  addOtherHero(_core: number): void {}

  /** Where the skills of a core begin. */
  getSkillPosByCBId(_core: number, _isFollow: boolean, _isBlade = false): Vec2 {
    return new Vec2();
  }
}
