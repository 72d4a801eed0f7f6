import { GameConfig } from '../data/GameConfig';
import { getPrefabByRoute } from '../manager/prefabCache';
import { Hero } from '../role/Hero';
import type { Game } from './Game';

/** Creates the hero and the teammate. */
export class Actors {
  constructor(private readonly game: Game) {}

  createHero(): void {
    this.#create(GameConfig.instance.HeroPreafbRoute, (hero) => {
      this.game.HeroObj = hero;
    });
    this.game.retinues.addPet();
  }

  createTeammales(): void {
    if (this.game.mode.isForTwo) this.#create(GameConfig.instance.TeammalesPreafbRoute);
  }

  #create(path: string, made?: (hero: Hero) => void): void {
    const { game } = this;
    getPrefabByRoute(path, (node) => {
      const hero = node.requireComponent(Hero);
      game.layers.HeroPos.addChild(node);
      made?.(hero);
      hero.init(game, game.gameMgr);
    });
  }
}
