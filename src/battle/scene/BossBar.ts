import { clamp, Sprite, stopTweens, tween } from '../../engine';
import { GameData } from '../data/GameData';
import type { Game } from './Game';

const TRAIL = 0.2;
/** Seconds in which the bar appears, and in which it disappears, empty. */
const SHOWN = 0.15;
const GONE = 0.4;
/** Above this rate the bar's trail does not follow. */
const SCRATCH = 0.99;

/** Hp bar of the boss in the current fight. All parts of the boss share these hp. */
export class BossBar {
  isShown = false;
  #hp = 0;
  #full = 0;

  constructor(private readonly game: Game) {}

  /** 0 to 1; NaN without a fight against a boss. */
  get rate(): number {
    return this.#hp && this.#full ? this.#hp / this.#full : Number.NaN;
  }

  show(): void {
    this.#set(true);
  }

  hide(): void {
    this.#set(false);
    // The description of a buff may still be open.
    this.game.layers.nodeUIObj.btn_closeLayout();
  }

  /** A factor of 0 leaves the hp as they are. */
  initBossHp(hp: number): void {
    this.fill(hp * (GameData.I.battleConf.bossHPCF || 1));
  }

  /** Sets both full and current hp. */
  fill(hp: number): void {
    this.#hp = this.#full = hp;
    this.#update();
  }

  /** A negative `harm` heals. True if the hp have just reached 0. */
  reduce(harm: number): boolean {
    if (this.#hp <= 0) return false;
    this.#hp = clamp(this.#hp - harm, 0, this.#full);
    this.#update();
    return this.#hp === 0;
  }

  /** The bar comes and goes softly. */
  #set(isShown: boolean): void {
    const frame = this.game.layers.BarBossHp.node.parentNode;
    if (!frame || isShown === this.isShown) return;
    this.isShown = isShown;
    frame.active = true;
    stopTweens(frame);
    tween(frame)
      .to(isShown ? SHOWN : GONE, { opacity: isShown ? 255 : 0 }, 'quadIn')
      .call(() => {
        frame.active = isShown;
      })
      .start();
  }

  #update(): void {
    const { BarBossHp, LabBossHp } = this.game.layers;
    const rate = this.#full > 0 ? this.#hp / this.#full : 0;
    BarBossHp.progress = rate;
    // Percent in the arena, so that both players can compare their hp.
    LabBossHp.text = this.game.mode.isDuel ? `${Math.ceil(100 * rate)}%` : String(Math.floor(this.#hp));
    const trail = BarBossHp.node.getChild('bar0')?.getComponent(Sprite);
    if (!trail) return;
    if (rate === 1) trail.fillRange = 1;
    else if (rate <= SCRATCH) tween(trail).to(TRAIL, { fillRange: rate }, 'circOut').start();
  }
}
