import { instantiate } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import { Hero } from '../role/Hero';
import type { Game } from './Game';

/** Creates the hero and the teammate. */
export class Actors {
  constructor(private readonly game: Game) {}

  createHero(): void {
    const hero = this.#create(GameConfig.instance.HeroPreafbRoute);
    this.game.HeroObj = hero;
    hero.init(this.game, this.game.gameMgr);
    this.game.retinues.addPet();
  }

  createTeammales(): void {
    if (this.game.mode.isForTwo) this.#create(GameConfig.instance.TeammalesPreafbRoute).init(this.game, this.game.gameMgr);
  }

  #create(path: string): Hero {
    const node = instantiate(path);
    this.game.layers.HeroPos.addChild(node);
    return node.requireComponent(Hero);
  }
}
