import { E_MonsActionType } from '../../data/enums';
import { Poses } from './Poses';

const { Run, Skill1 } = E_MonsActionType;

/** Heroes are seen from behind when they run and cast. An opponent faces the player, with other animations. */
const poses: Readonly<Record<string, string>> = { [Run]: 'stroll', [Skill1]: 'attack' };
const own = (pose: string): string => poses[pose] ?? pose;

/** A hero's figure in place of a monster's. */
export class RivalPoses extends Poses {
  override setSpineAni(pose: string, loop: boolean, done?: () => void): void {
    super.setSpineAni(own(pose), loop, done);
  }

  override setSpineMixAni(pose: string, loop: boolean, next: string, nextLoop: boolean, done?: () => void): void {
    super.setSpineMixAni(own(pose), loop, own(next), nextLoop, done);
  }
}
