import { clamp, type FingerEvent, wallTime } from '../../engine';
import { Toucher } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { Game } from './Game';

/** Maximum step of the hero for one movement of the finger. */
const LONGEST_STEP = 80;

/** Milliseconds within which a second tap fires the hero's own skill, or a finger that moves up by so much does. */
const QUICK = 300;
const SWIPE = 120;

const step = (way: number): number => clamp(way, -LONGEST_STEP, LONGEST_STEP);

/** Touch control: the hero moves as the finger does, wherever it touches the screen. */
export class Steering {
  /** Where the finger came down. */
  readonly #start = { x: 0, y: 0 };
  /** Fingers on the field. */
  readonly #fingers = new Set<number>();
  readonly #gestures = new Toucher();
  #lastTap = 0;

  constructor(private readonly game: Game) {}

  /** Registers the touch listeners. */
  init(): void {
    const { touches } = this.game.layers.TouchNode;
    touches.on('touchstart', this.onTouchStart, this);
    touches.on('touchmove', this.onTouchMove, this);
    touches.on('touchend', this.onTouchEnd, this);
    touches.on('touchcancel', this.#lift, this);
    // Pushing the hero aside a little is no tap.
    this.#gestures.tapRadius = 16;
    this.#gestures.registerEvents(this.game.layers.TouchNode, false);
    this.#gestures.onTap = () => {
      const now = wallTime();
      if (now - this.#lastTap < QUICK) this.#cast();
      this.#lastTap = now;
    };
    this.#gestures.onEnd = (x, y, { startScreenPos: start, startTime }) => {
      const rise = y - start.y;
      const isSwipe = rise > SWIPE && rise > 2 * Math.abs(x - start.x) && wallTime() - startTime < QUICK;
      // Where the hero moves freely, this only moves him.
      if (isSwipe && !GameConfig.instance.OpenHeroBossAreaFreeMove) this.#cast();
    };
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

  onTouchEnd(event: FingerEvent): void {
    this.#lift(event);
    if (GameConfig.instance.OpenHeroTouchend) this.#cast();
  }

  /** Fires the hero's own skill if it is charged. */
  #cast(): void {
    const { heroPower, layers } = this.game;
    if (GameConfig.instance.IsPause || !heroPower.isFull) return;
    const { heroSkillProObj } = layers.nodeUIObj;
    if (heroSkillProObj) heroSkillProObj.btn_click();
    else heroPower.cast();
  }
}
