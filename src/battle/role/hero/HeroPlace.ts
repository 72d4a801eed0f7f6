import { stopTweens, tween } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import type { Hero } from '../Hero';

const BELOW = -500;
const ENTRANCE = 0.3;
const STEP = 0.1;
const RETURN = 0.5;

/** Where he stands on the screen by himself. */
export class HeroPlace {
  /** He is on his way: nobody moves him meanwhile. */
  isSetting = false;
  #isBacking = false;

  constructor(private readonly hero: Hero) {}

  /** He walks in from below. */
  heroIntoGameAni(): void {
    const { node, game, isTeammales, entry } = this.hero;
    node.setPosition(entry.x, BELOW);
    this.#go(ENTRANCE, entry.x, entry.y, () => {
      if (!isTeammales) game.heroIn = true;
    });
  }

  /** Runs ahead, off the screen, whoever stands in his way. */
  runAhead(seconds: number, distance: number): void {
    const { node, life } = this.hero;
    this.isSetting = true;
    life.HeroInvincible();
    stopTweens(node);
    tween(node).by(seconds, { y: distance }, 'quadIn').start();
  }

  /** Back at his usual height. */
  addDisY(): void {
    tween(this.hero.node).to(STEP, { y: 0 }).start();
  }

  /** Falls back before a boss. */
  backDisY(callback?: () => void): void {
    const y = -GameConfig.instance.HeroBackDis;
    const { node } = this.hero;
    if (this.#isBacking || node.y === y) return;
    this.#isBacking = true;
    tween(node)
      .to(STEP, { y })
      .call(() => {
        this.#isBacking = false;
        callback?.();
      })
      .start();
  }

  /** Back in the middle; the map goes on. */
  setHeroPos(): void {
    const { manager, game } = this.hero;
    manager.InBossArea = false;
    this.#go(RETURN, 0, 0, () => game.speed.startBgMove());
  }

  #go(seconds: number, x: number, y: number, arrived: () => void): void {
    this.isSetting = true;
    tween(this.hero.node)
      .to(seconds, { x, y }, 'quadOut')
      .call(() => {
        this.isSetting = false;
        arrived();
      })
      .start();
  }
}
