import { WHOLE } from '../../../../content/units';
import { clamp, instantiate } from '../../../engine';
import { fm, log } from '../../../framework';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import type { Target } from '../../contracts';
import { E_EffectId, E_HeroActionType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { HpBar } from '../../ui/HpBar';
import type { Hero } from '../Hero';

/** Maximum number of unused shields granted by skills. */
const MOST_GRANTS = 3;
const DYING_TIME = 2;
const CENTRE = { x: 0, y: 0 };

/** The hero's hp. All changes go through this class. */
export class HeroLife {
  RealHp = 0;
  RealHpAll = 0;
  debugInvincibel = false;
  #bar: HpBar | null = null;
  #isDead = false;
  #grants = 0;
  /** Remaining seconds of invincibility; may be infinite. */
  #invincible = 0;

  constructor(private readonly hero: Hero) {}

  init(): void {
    const { hero } = this;
    this.RealHp = this.RealHpAll = hero.stats.PlayerHp;
    const node = instantiate(hero.hpBar);
    hero.node.getChild('hp-pos')?.addChild(node);
    this.#bar = node.getComponent(HpBar);
    this.#bar?.init(hero.manager, true, hero.node);
    if (hero.isTeammales) this.#bar?.showName(fm.TeamCtrl.TeammaleName);
    else this.#bar?.setLabHp(Math.ceil(this.RealHp));
  }

  /** Full hp after the change to a trial hero. */
  renew(): void {
    this.RealHp = this.RealHpAll = this.hero.stats.PlayerHp;
    this.hideLowHpWarning();
    this.#showHp(0);
  }

  /** 0 to 1. */
  get HeroHpRate(): number {
    return this.RealHpAll > 0 ? this.RealHp / this.RealHpAll : 0;
  }

  /** 0 to 10000. */
  get BloodRate(): number {
    return Math.floor(this.HeroHpRate * WHOLE);
  }

  get isInvincible(): boolean {
    return this.#invincible > 0;
  }

  /** Positive amounts hurt, negative ones heal. */
  reduceHp(amount: number, monster?: Target): void {
    const { hero } = this;
    const { IsHeroDie, IsPause } = GameConfig.instance;
    if (IsHeroDie || hero.isTeammales || this.#isDead || IsPause || !Number.isFinite(amount)) return;
    const attr = hero.stats.PlayerAttr;
    if (amount > 0) {
      if (this.isInvincible || this.debugInvincibel || hero.sprint.isInvincible) return;
      amount *= 1 - hero.stats.PlayerDefenseCF;
      if (amount > 0 && this.#shielded()) return;
      if (amount > 0) this.#suffer();
    } else amount *= attr.ReplyHpRate / WHOLE;
    monster?.defence.atkToReturnHp();
    this.#change(amount);
  }

  /** Uses up one shield. A shield takes a whole hit, whatever its size. */
  #shielded(): boolean {
    const { hero } = this;
    const attr = hero.stats.PlayerAttr;
    if (attr.ImmuneHarmTimes <= 0) return false;
    attr.ImmuneHarmTimes -= 1;
    this.#grants = Math.max(0, this.#grants - 1);
    hero.manager.effects.playMcOrSpine(E_EffectId.HeroShield, CENTRE, hero.node);
    hero.manager.effects.playSound(E_AudioKey.SHIELD);
    log('免疫伤害');
    return true;
  }

  #suffer(): void {
    const { actions, manager } = this.hero;
    fm.sdkCtrl.vibrate();
    manager.effects.playSound(E_AudioKey.HERO_HURT);
    manager.effects.screenShake();
    actions.startFlash();
    actions.playAction(E_HeroActionType.Hurt, () => actions.resetDefaultAc(), false);
  }

  #change(harm: number): void {
    const { stats } = this.hero;
    this.RealHp = clamp(this.RealHp - harm, 0, this.RealHpAll);
    if (this.RealHp < stats.PlayerAttr.HP * GameConfig.instance.ShowHpWarnRate) this.showLowHpWarning();
    else this.hideLowHpWarning();
    if (this.RealHp <= 0) this.#die();
    this.#showHp(harm);
  }

  #showHp(harm: number): void {
    this.#bar?.setLabHp(Math.ceil(this.RealHp));
    this.#bar?.setHpProgress(this.HeroHpRate, harm, false);
  }

  showLowHpWarning(): void {
    this.hero.game.low_hp_warning.active = true;
  }

  hideLowHpWarning(): void {
    this.hero.game.low_hp_warning.active = false;
  }

  /** The battle is lost after `DYING_TIME`, so that the death is seen. */
  #die(): void {
    if (this.#isDead) return;
    const { hero } = this;
    this.#isDead = true;
    GameConfig.instance.IsHeroDie = true;
    hero.manager.effects.playSound(E_AudioKey.HERO_DIE);
    hero.actions.playAction(E_HeroActionType.Die);
    log('hero die');
    hero.scheduleOnce(() => {
      if (hero.game.snake.isOn) hero.game.snake.snakeFail();
      else hero.game.outcome.openFail();
    }, DYING_TIME);
  }

  // ---- healing ----

  heroAddHp(hp: number): void {
    this.reduceHp(-hp);
  }

  /** Heals with an effect. */
  addHp(hp: number): void {
    this.heroAddHp(hp);
    this.hero.playSpineEffect(E_EffectId.GetHpS);
  }

  HeroFullHp(): void {
    this.heroAddHp(this.RealHpAll);
  }

  killToAddHp(): void {
    const { KillMonAddHp } = this.hero.stats.PlayerAttr;
    if (KillMonAddHp > 0) this.addHp(KillMonAddHp);
  }

  skillKillToAddHp(skillId: number): void {
    const hp = this.hero.owner.triggers.getSkillToKillValue(skillId);
    if (hp) this.addHp(hp);
  }

  // ---- protection ----

  /** Without a time the hero is invincible until the battle ends. The longest of several counts. */
  HeroInvincible(s = -1): void {
    this.#invincible = Math.max(this.#invincible, s > 0 ? s : Number.POSITIVE_INFINITY);
  }

  /** `dt` is real time; not called during a pause. */
  update(dt: number): void {
    this.#invincible = Math.max(0, this.#invincible - dt);
  }

  addImmnuneHarmTimes(skillId: number): void {
    const times = this.hero.owner.triggers.getSkillBackToAddShieldValue(skillId);
    if (!(times > 0) || this.#grants >= MOST_GRANTS) return;
    this.#grants += 1;
    this.hero.stats.PlayerAttr.ImmuneHarmTimes += times;
  }

  // ---- hp paid for the devil's cards ----

  devilReduceHp(n: number): void {
    this.#change(n);
  }

  reduceHpMax(n: number): void {
    this.RealHpAll -= n;
    this.RealHp = Math.min(this.RealHpAll, this.RealHp);
    this.#showHp(0);
  }
}
