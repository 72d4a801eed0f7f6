import type { FingerEvent } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { clamp } from '../manager/clamp';
import type { Game } from './Game';

/** Maximum step of the hero for one movement of the finger. */
const LONGEST_STEP = 80;

const step = (way: number): number => clamp(way, -LONGEST_STEP, LONGEST_STEP);

/** Touch control: the hero moves as the finger does, wherever it touches the screen. */
export class Steering {
  /** Where the finger came down. */
  readonly #start = { x: 0, y: 0 };
  /** Fingers on the field. */
  readonly #fingers = new Set<number>();

  constructor(private readonly game: Game) {}

  /** Registers the touch listeners. */
  init(): void {
    const { touches } = this.game.layers.TouchNode;
    touches.on('touchstart', this.onTouchStart, this);
    touches.on('touchmove', this.onTouchMove, this);
    touches.on('touchend', this.onTouchEnd, this);
    touches.on('touchcancel', this.#lift, this);
  }

  onTouchStart({ id, location }: FingerEvent): void {
    this.#fingers.add(id);
    // The player's touch interrupts the automatic movement.
    this.game.HeroObj?.walk.auto.follow(Number.POSITIVE_INFINITY);
    this.#start.x = location.x;
    this.#start.y = location.y;
    if (GameData.I.IsBossMoveTestMode) this.game.layers.nodeUIObj.Wheel.initWheel(location);
  }

  /** While another finger stays, the player still moves the hero. */
  #lift({ id }: FingerEvent): void {
    this.#fingers.delete(id);
    if (!this.#fingers.size) this.letGo();
  }

  letGo(): void {
    this.game.HeroObj?.walk.auto.follow();
    this.game.layers.nodeUIObj.Wheel.hideWheel();
  }

  onTouchMove({ delta, location }: FingerEvent): void {
    const { IsPause, OpenHeroBossAreaFreeMove, MoveDisRate } = GameConfig.instance;
    const { HeroObj, gameMgr, layers } = this.game;
    layers.nodeUIObj.Wheel.moveSmallWheel({ x: location.x - this.#start.x, y: location.y - this.#start.y });
    if (IsPause || !HeroObj || (gameMgr.InBossArea && !OpenHeroBossAreaFreeMove)) return;
    HeroObj.walk.move(step(delta.x * MoveDisRate), step(delta.y * MoveDisRate));
  }

  /** Lifting the finger may fire the hero's own skill. */
  onTouchEnd(event: FingerEvent): void {
    this.#lift(event);
    const { heroPower, layers } = this.game;
    const { IsPause, OpenHeroTouchend } = GameConfig.instance;
    if (!OpenHeroTouchend || IsPause || !heroPower.isFull) return;
    const { heroSkillProObj } = layers.nodeUIObj;
    if (heroSkillProObj) heroSkillProObj.btn_click();
    else heroPower.cast();
  }
}
