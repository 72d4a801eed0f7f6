import type { SkillEngine } from '../skill/engine/SkillEngine';
import { Hero } from './Hero';

/** The second hero of a team battle. */
export class Teammales extends Hero {
  override isTeammales = true;
  skills!: SkillEngine;

  initPlayerStat(): void {}

  updateTeammalesSkill(_dt: number): void {}

  /** Takes a card whenever the player has taken one. */
  autoLearnSkill(): void {}
}
