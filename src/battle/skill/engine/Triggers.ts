import type { GameNode } from '../../../engine';
import type { BuffTrigger, SkillRecord } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** What happens after so many hits, turns, uses or kills, and on the first line. */
export class Triggers {
  BuffTimingTypeData: BuffTrigger[] = [];

  constructor(protected readonly engine: SkillEngine) {}

  hitTimeAddSkillAddCount(_skillId: number, _node: GameNode): void {}

  CircleAddSkill(): void {}

  /** May fire a skill a second time. */
  isExtraShoot(_record: SkillRecord, _fire: () => void): void {}

  openKeepTimeAdd(_id: number, _open: boolean): void {}

  updateKeepTimeAdd(_dt: number, _node: GameNode, _id: number): void {}

  addUseSkillCount(_id: number, _core: number): void {}

  touchendToAddHeroSkill(): void {}

  getSkillToKillValue(_id: number): number {
    return 0;
  }

  getSkillBackToAddShieldValue(_id: number): number {
    return 0;
  }

  /** Kills change the skill. */
  killToChangeAttr(_skillId: number): void {}

  /** Doors that the hero's equipment puts on the first line. */
  addDoors(): void {}

  /** Offers that it opens at the start. */
  intoLevelOpenChoose(): void {}
}
