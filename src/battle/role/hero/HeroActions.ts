import { MILLIS } from '../../../../content/units';
import { Material, pauseTweens, resumeTweens } from '../../../engine';
import { Cfg } from '../../../framework';
import { heroFigure } from '../../../modules/shared/figureOf';
import { E_HeroActionType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { changeEffect } from '../../manager/effectRow';
import type { Hero } from '../Hero';

/** The hero whose skill shows an effect on the ground. */
const SHINING_HERO = 600;
const SHINE = 60001;
const SHINE_TIME = 5;
/** Duration of the red flash after a hit, in seconds of battle time. */
const FLASH_TIME = 0.25;
const BLINK = 0.16;
const FAINT = 110;

/** The hero's animations, and his flashing and blinking after hits. */
export class HeroActions {
  /** Id of the displayed hero. */
  #skin = 0;
  #action = '';
  #isCheering = false;
  #isPause = false;
  /** Seconds since the last hit. */
  #hit = FLASH_TIME;
  #blinking = 0;
  readonly #red = new Material('fix_red');

  constructor(private readonly hero: Hero) {}

  /** Shows another hero's figure and takes over the charging time of the hero skill. */
  changeSkin(heroId = this.hero.heroId): void {
    const { hero } = this;
    this.#skin = heroId;
    hero.HeroSkillCd = (Cfg.get('HeroSkill', heroId)?.CD ?? 0) / MILLIS;
    hero.heroSp.setMaterial(this.#red);
    const spine = heroFigure(heroId);
    hero.heroSp.loadSpine(spine, () => {
      this.#action = '';
      this.resetDefaultAc();
    });
  }

  /** Ignored once the death animation plays. `onEnd` runs at the end of an animation without `loop`. */
  playAction(name: string, onEnd?: () => void, loop = true): void {
    const { heroSp } = this.hero;
    if (name === this.#action || this.#action === E_HeroActionType.Die || !heroSp.loaded) return;
    if (!heroSp.findAnimation(name)) {
      console.warn(`hero ${this.#skin} cannot "${name}"`);
      return;
    }
    this.#action = name;
    heroSp.setAnimation(0, name, loop);
    const end = (): void => {
      heroSp.setCompleteListener(null);
      onEnd?.();
    };
    heroSp.setCompleteListener(loop ? null : end);
  }

  resetDefaultAc(): void {
    this.playAction(this.#isCheering ? E_HeroActionType.Skill : E_HeroActionType.Run);
  }

  playCheerAc(): void {
    this.#isCheering = true;
    this.resetDefaultAc();
  }

  stopCheerAc(): void {
    this.#isCheering = false;
    this.resetDefaultAc();
  }

  /** Plays the cheering animation during a cast. With `ms` 0 it lasts one second. */
  playSkillAc(ms: number): void {
    this.playCheerAc();
    this.hero.scheduleOnce(this.#endCheer, ms > 0 ? ms / MILLIS : 1);
  }

  readonly #endCheer = (): void => this.stopCheerAc();

  showSpBg(ms?: number): void {
    const { spBg } = this.hero;
    if (this.#skin !== SHINING_HERO) return;
    spBg.node.active = true;
    changeEffect(Cfg.get('Effect', SHINE), spBg, null, 'animation');
    this.hero.scheduleOnce(this.#endShine, ms ? ms / MILLIS : SHINE_TIME);
  }

  readonly #endShine = (): void => {
    this.hero.spBg.node.active = false;
    this.stopCheerAc();
  };

  /** Applies pause and time scale to figure, tweens and timers. False while the battle is paused. */
  followPause(): boolean {
    const { IsPause, TimeScale } = GameConfig.instance;
    const { hero } = this;
    hero.heroSp.timeScale = IsPause ? 0 : TimeScale;
    if (IsPause !== this.#isPause) {
      this.#isPause = IsPause;
      const moving = [hero.node, ...hero.throws.flying];
      for (const node of moving) IsPause ? pauseTweens(node) : resumeTweens(node);
      IsPause ? hero.pauseTimers() : hero.resumeTimers();
    }
    return !IsPause;
  }

  /** Starts the red flash after a hit. */
  startFlash(): void {
    this.#hit = 0;
  }

  /** Makes the hero blink while he is invincible. Ignored once the death animation plays. */
  blink(seconds: number): void {
    if (this.#action !== E_HeroActionType.Die) this.#blinking = seconds;
  }

  /** Updates the red flash and the blinking. */
  flash(dt: number): void {
    if (this.#hit < FLASH_TIME) {
      this.#hit = Math.min(FLASH_TIME, this.#hit + dt);
      const share = this.#hit / FLASH_TIME;
      this.#red.setProperty('percent', 4 * share * (1 - share));
    }
    if (this.#blinking <= 0) return;
    this.#blinking -= dt;
    const isFaint = this.#blinking > 0 && this.#blinking % BLINK > BLINK / 2;
    this.hero.heroSp.node.opacity = isFaint ? FAINT : 255;
  }
}
