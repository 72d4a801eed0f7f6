import type { Boss } from './Boss';

/** A boss's skills, by time and hp. */
export class SkillTimeLine {
  constructor(protected readonly boss: Boss) {}

  update(_dt: number): void {}
}
