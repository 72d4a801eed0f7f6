import type { Hero } from '../Hero';

export class HeroSprint {
  isSprintFlying = false;

  constructor(protected readonly hero: Hero) {}

  heroSprint(): void {}

  stopHeroSkillSprint(): void {}

  addSprint(_invincible = true): void {}

  removeSprint(_shoot = true): void {}
}
