import { WHOLE } from '../../../../content/units';
import { GameConfig } from '../../data/GameConfig';
import type { Hero } from '../Hero';

/** Frenzy: for some seconds the map scrolls faster and cooldowns are shorter. */
export class HeroFrenzy {
  constructor(private readonly hero: Hero) {}

  /** Replaces a running frenzy. `speedAdd`: minimum scroll speed meanwhile. */
  startCrazy(seconds: number, cdCF: number, speedAdd: number): void {
    const { hero } = this;
    this.#hasten(WHOLE / (cdCF || WHOLE));
    hero.game.speed._crazyAddSpeed = speedAdd || GameConfig.instance.GameSpeedConfing.CrazyAddSpeed;
    hero.actions.playCheerAc();
    hero.schedule(this.stopCrazy, 0, 0, seconds);
  }

  readonly stopCrazy = (): void => {
    this.#hasten(1);
    this.hero.game.speed._crazyAddSpeed = 0;
    this.hero.actions.stopCheerAc();
  };

  #hasten(rate: number): void {
    GameConfig.instance.CDMultiple = rate;
    this.hero.followers.hastenWeapon(rate);
  }
}
