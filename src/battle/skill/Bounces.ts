import type { Target } from '../contracts';
import type { Skill } from './Skill';

/** From one monster to the next. */
export class Bounces {
  constructor(protected readonly skill: Skill) {}

  /** Called when it has hit a monster and may go on. */
  next(_target: Target): void {}
}
