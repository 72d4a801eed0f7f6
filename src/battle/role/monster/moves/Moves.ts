import type { MonsterSkillRecord } from '../../../contracts';
import type { Slime } from '../Slime';

/** Ways to move that a monster's row may give it. */
export class Moves {
  readyJump = false;
  /** Share of its attack that a jump onto the hero does. */
  JumpHarmRate = 1;

  constructor(protected readonly monster: Slime) {}

  reset(): void {
    this.readyJump = false;
  }

  /** Falls back after it has touched the hero. */
  monsBackJump(): void {}

  setColliEnable(_on: boolean): void {}

  JumpMonsDie(): void {}

  resetSkillJump(): void {}

  /** A hit makes it run or leap away. */
  reduceHpToSkill(): void {}

  /** It has come near enough to run. */
  monSprint(_record: MonsterSkillRecord): void {}

  Summon2Move(_speed: number): void {}

  /** Walk and sprint. */
  updateWalk(_dt: number): void {}

  updateTelePort(): void {}

  /** Jump, loop, to and fro. */
  updateWays(_dt: number): void {}
}
