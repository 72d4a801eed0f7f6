import { screen, tween } from '../../engine';
import { soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

const ZOOM = { seconds: 1, out: 0.1 };
/** Seconds of battle for each second of `addSpeedTime`. */
const SECONDS = 2;
/** Distance above the edge of the screen at which a boss is announced. The announcement is over before it would hide the boss. */
const AHEAD = 340;

/** The approach to a boss: a warning, and faster scrolling for some seconds. */
export class BossApproach {
  /** Map heights of the coming bosses, in order. */
  #heights: number[] = [];
  /** True while the map scrolls faster towards a boss. */
  isHurrying = false;
  #time = 0;

  constructor(private readonly game: Game) {}

  expect(height: number): void {
    this.#heights.push(height);
  }

  raise(posY: number, by: number): void {
    this.#heights = this.#heights.map((height) => (height >= posY ? height + by : height));
  }

  /** Called every frame with the hero's height. A boss is not announced before the choices at the start, which would cover it. */
  look(heroY: number): void {
    if (this.isHurrying || this.game.offers.isPreparing) return;
    const { BossWarningDis, addSpeedTime, addSpeedValue, BattlefieldScale } = GameConfig.instance;
    const edge = screen.height / 2 / BattlefieldScale - this.game.layers.NodeMap.y;
    const farthest = Math.max(heroY + BossWarningDis, edge + AHEAD);
    const next = this.#heights.findIndex((height) => height > heroY && height <= farthest);
    if (next < 0) return;
    this.#heights.splice(0, next + 1);
    this.isHurrying = true;
    this.#time = SECONDS * addSpeedTime;
    if (!this.game.mode.isEndless) this.game.speed.BossBeforeSpeedAdd += addSpeedValue;
    this.game.layers.nodeUIObj.showBossWarn();
    soundMgr.playBGM(E_AudioKey.BGM_BOSS);
    this.#zoom(ZOOM.out);
  }

  countDown(dt: number): void {
    if (!this.isHurrying) return;
    this.#time -= dt;
    if (this.#time < 0) this.#walk();
  }

  /** Called when the boss has died. */
  end(): void {
    this.#walk();
    soundMgr.playBGM(E_AudioKey.BGM_BATTLE);
    this.game.layers.nodeUIObj._isShowBossWarn = false;
    this.game.clock.resetBossAreaTimeScale();
    this.#zoom(0);
  }

  #walk(): void {
    if (!this.isHurrying) return;
    this.isHurrying = false;
    const { speed } = this.game;
    speed.BossBeforeSpeedAdd = Math.max(0, speed.BossBeforeSpeedAdd - GameConfig.instance.addSpeedValue);
  }

  /** Zooms the battlefield out by this much; 0 restores it. */
  #zoom(out: number): void {
    const scale = GameConfig.instance.BattlefieldScale - out;
    tween(this.game.battlefield).to(ZOOM.seconds, { scaleX: scale, scaleY: scale }).start();
  }
}
