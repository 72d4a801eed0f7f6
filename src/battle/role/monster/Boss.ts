import { SkillTimeLine } from './SkillTimeLine';
import { Slime } from './Slime';

/** One of the three parts of a boss. The middle one is seen, the outer ones are hit. */
export class Boss extends Slime {
  /** Props that it leaves. */
  DeadDrop: readonly number[] = [];
  /** Its skills run. */
  timeLineStart = false;
  readonly timeLine = new SkillTimeLine(this);

  /** `index`: 0 left, 1 middle, 2 right. */
  bossDie(_isLast: boolean, _index: number): void {}

  resetBossSkillTimeLine(): void {}
}
