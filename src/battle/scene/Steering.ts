import type { FingerEvent } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { Game } from './Game';

/** Maximum step of the hero for one movement of the finger. */
const LONGEST_STEP = 80;
const FULL = 100;

const clamp = (way: number): number => Math.min(LONGEST_STEP, Math.max(-LONGEST_STEP, way));

/** Touch control: the hero moves as the finger does, wherever it touches the screen. */
export class Steering {
  /** Direction of the joystick. */
  readonly direction = { x: 0, y: 0 };
  /** Where the finger came down. */
  readonly #start = { x: 0, y: 0 };
  #metres = 0;

  constructor(private readonly game: Game) {}

  /** Registers the touch listeners. */
  init(): void {
    const { touches } = this.game.layers.TouchNode;
    touches.on('touchstart', this.onTouchStart, this);
    touches.on('touchmove', this.onTouchMove, this);
    touches.on('touchend', this.onTouchEnd, this);
    touches.on('touchcancel', this.letGo, this);
  }

  onTouchStart({ location }: FingerEvent): void {
    // The player's touch interrupts the automatic movement.
    this.game.HeroObj?.walk.auto.follow(Number.POSITIVE_INFINITY);
    this.#start.x = location.x;
    this.#start.y = location.y;
    if (GameData.I.IsBossMoveTestMode) this.game.layers.nodeUIObj.Wheel.initWheel(location);
  }

  letGo(): void {
    this.game.HeroObj?.walk.auto.follow();
    this.direction.x = 0;
    this.direction.y = 0;
    this.game.layers.nodeUIObj.Wheel.hideWheel();
  }

  onTouchMove({ delta, location }: FingerEvent): void {
    const { IsPause, OpenHeroBossAreaFreeMove, MoveDisRate } = GameConfig.instance;
    const { HeroObj, gameMgr, layers } = this.game;
    layers.nodeUIObj.Wheel.moveSmallWheel({ x: location.x - this.#start.x, y: location.y - this.#start.y });
    if (IsPause || !HeroObj || (gameMgr.InBossArea && !OpenHeroBossAreaFreeMove)) return;
    HeroObj.walk.move(clamp(delta.x * MoveDisRate), clamp(delta.y * MoveDisRate));
  }

  /** Lifting the finger may fire the hero's own skill. */
  onTouchEnd(): void {
    this.letGo();
    const { heroPower, HeroObj, layers } = this.game;
    const { IsPause, OpenHeroTouchend } = GameConfig.instance;
    if (!OpenHeroTouchend || IsPause || !HeroObj || heroPower.holdingPower < FULL) return;
    const { heroSkillProObj } = layers.nodeUIObj;
    if (heroSkillProObj) heroSkillProObj.btn_click();
    else heroPower.heroSkill();
    heroPower.holdingPower = 0;
    HeroObj.EnergyNodeSprite.fillRange = 0;
  }

  showLowHpWarning(): void {
    this.game.low_hp_warning.active = true;
  }

  hideLowHpWarning(): void {
    this.game.low_hp_warning.active = false;
  }

  heroAddHp(hp: number): void {
    this.game.HeroObj?.life.reduceHp(-hp);
  }

  /** Called with the metres covered. With `MoveYToAddBuff` the hero throws bottles at regular distances. */
  updateHeroMoveY(metres: number): void {
    const hero = this.game.HeroObj;
    const step = metres - this.#metres;
    const rule = hero?.stats.PlayerAttr.MoveYToAddBuff;
    if (!step) return;
    this.#metres = metres;
    if (!hero || !rule) return;
    rule.Moving += step;
    if (rule.Moving < rule.MoveDis) return;
    rule.Moving = 0;
    hero.throws.ThrowBottleToAddBuff(rule.Count, rule.Value);
  }
}
