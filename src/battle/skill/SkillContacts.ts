import type { Collider } from '../../engine';
import type { Target } from '../contracts';
import type { Skill } from './Skill';

/** What it touches, and whom it may hit again. */
export class SkillContacts {
  /** `Target.uuid` of those that it has hit in this life; those that follow it get the list. */
  touchedUuids: string[] = [];

  constructor(protected readonly skill: Skill) {}

  reset(): void {
    this.touchedUuids = [];
  }

  /** Monsters that it may hit again after a while. */
  update(_dt: number): void {}

  enter(_other: Collider, _self: Collider): void {}

  exit(_other: Collider, _self: Collider): void {}

  /** It has reached a monster: by contact, or at the end of a flight that aimed at it. */
  meet(_target: Target): void {}
}
