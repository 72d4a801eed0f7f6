import type { GameManager } from '../manager/GameManager';
import type { Game } from '../scene/Game';
import { SkillEngine } from '../skill/engine/SkillEngine';
import { Hero } from './Hero';

/** The second hero of a team battle. */
export class Teammales extends Hero {
  override isTeammales = true;
  skills!: SkillEngine;

  override init(game: Game, manager: GameManager): void {
    this.skills = new SkillEngine(manager, true);
    game.Teammales = this;
    super.init(game, manager);
  }

  initPlayerStat(): void {}

  updateTeammalesSkill(_dt: number): void {}

  /** Takes a card whenever the player has taken one. */
  autoLearnSkill(): void {}
}
