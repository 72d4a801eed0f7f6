import { tween } from '../../engine';
import { soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

const ZOOM = { seconds: 1, out: 0.1 };

/** The way to a boss: a warning, and the map runs until he is there. */
export class BossApproach {
  /** Heights of those who come, in their order. */
  #heights: number[] = [];
  /** One is near. */
  isHurrying = false;
  #time = 0;

  constructor(private readonly game: Game) {}

  expect(height: number): void {
    this.#heights.push(height);
  }

  /** Called every frame. */
  look(heroY: number): void {
    if (this.isHurrying) return;
    const { BossWarningDis, addSpeedTime, addSpeedValue } = GameConfig.instance;
    const next = this.#heights.findIndex((height) => height > heroY && height <= heroY + BossWarningDis);
    if (next < 0) return;
    this.#heights.splice(0, next + 1);
    this.isHurrying = true;
    this.#time = addSpeedTime;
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

  /** He has fallen. */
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

  /** More of the field is seen. */
  #zoom(out: number): void {
    const scale = GameConfig.instance.BattlefieldScale - out;
    tween(this.game.battlefield).to(ZOOM.seconds, { scaleX: scale, scaleY: scale }).start();
  }
}
