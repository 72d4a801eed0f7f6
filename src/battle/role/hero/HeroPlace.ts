import { stopTweens, tween } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import type { Hero } from '../Hero';

const BELOW = -500;
const ENTRANCE = 0.3;
const STEP = 0.1;
const RETURN = 0.5;

/** Scripted movements of the hero: entrance, retreat before a boss, exit. */
export class HeroPlace {
  /** True during the entrance, the return to the middle and the exit: other movements are ignored. */
  isSetting = false;
  #isBacking = false;

  constructor(private readonly hero: Hero) {}

  /** Moves the hero in from below the screen. */
  heroIntoGameAni(): void {
    const { node, game, isTeammales, entry } = this.hero;
    node.setPosition(entry.x, BELOW);
    this.#go(ENTRANCE, entry.x, entry.y, () => {
      if (!isTeammales) game.heroIn = true;
    });
  }

  /** The hero runs off the top of the screen, invincible. */
  runAhead(seconds: number, distance: number): void {
    const { node, life } = this.hero;
    this.isSetting = true;
    life.HeroInvincible();
    stopTweens(node);
    tween(node).by(seconds, { y: distance }, 'quadIn').start();
  }

  /** Returns to the usual height. */
  addDisY(): void {
    tween(this.hero.node).to(STEP, { y: 0 }).start();
  }

  /** Retreats before a boss. */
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

  /** Returns to the middle and starts the scrolling again. */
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
