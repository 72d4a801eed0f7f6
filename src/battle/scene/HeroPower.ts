import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

/** A full charge. */
const FULL = 100;

/** The hero's own skill: charge and cast. */
export class HeroPower {
  /** 0 to 100. */
  holdingPower = 0;

  constructor(private readonly game: Game) {}

  get isFull(): boolean {
    return this.holdingPower >= FULL;
  }

  /** `dt`: seconds of battle time. */
  charge(dt: number): void {
    const seconds = this.game.HeroObj?.HeroSkillCd;
    if (seconds) this.addHeroSkillPower((dt / seconds) * GameConfig.instance.HeroSkillPowerTimeScale);
  }

  /** 1 is a full charge. */
  addHeroSkillPower(ratio: number): void {
    this.holdingPower = Math.min(FULL, this.holdingPower + FULL * ratio);
    this.#show();
    this.game.layers.nodeUIObj?.heroSkillProObj?.updatePro(this.holdingPower / FULL);
  }

  /** Called when the gauge is tapped. */
  cast(): void {
    this.heroSkill();
    this.holdingPower = 0;
    this.#show();
  }

  heroSkill(): void {
    if (!GameConfig.instance.IsHeroDie) this.game.HeroObj?.castOwnSkill();
  }

  /** Shows the banner of the hero's own skill. There is none for the teammate's. */
  playHeroSkillEff(isTeammales = false): void {
    if (!isTeammales) this.game.layers.nodeUIObj?.addHeroSkillEff();
  }

  changeHSIcon(heroId: number): void {
    this.game.layers.nodeUIObj?.changeHSIcon(heroId);
  }

  #show(): void {
    const ring = this.game.HeroObj?.EnergyNodeSprite;
    if (ring) ring.fillRange = this.holdingPower / FULL;
  }
}
