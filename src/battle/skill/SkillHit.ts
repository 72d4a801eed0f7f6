import type { Target } from '../contracts';
import type { Skill } from './Skill';

/** Turns one touch into one hit. */
export class SkillHit {
  constructor(protected readonly skill: Skill) {}

  monReduceHp(_target: Target, _isCrit = false): void {}
}
