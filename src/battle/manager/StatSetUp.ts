import type { GameManager } from './GameManager';

/** From the player's numbers to the hero, his cards and the map. */
export class StatSetUp {
  constructor(protected readonly manager: GameManager) {}

  /** How many offers a video may renew. */
  initChooseAd(): void {}

  /** Asks for the numbers. When they are there: stats, cores, entries, then the hero and the cards, which end with the map. */
  initPlayerStat(): void {
    this.resetPlayerStat();
    this.manager.game.actors.createHero();
    this.manager.game.actors.createTeammales();
    this.manager.skills.cards.initSkillPool();
  }

  /** What skill entries add in a battle. */
  resetPlayerStat(): void {}
}
