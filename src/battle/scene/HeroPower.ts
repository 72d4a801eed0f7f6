import type { Game } from './Game';

/** The hero's own skill: charge and cast. */
export class HeroPower {
  /** 0 to 100. */
  holdingPower = 0;

  constructor(protected readonly game: Game) {}

  charge(_dt: number): void {}

  /** 1 is a full charge. */
  addHeroSkillPower(_ratio: number): void {}

  heroSkill(): void {}

  playHeroSkillEff(): void {}

  changeHSIcon(_heroId: number): void {}
}
