import { type GameNode, tween } from '../../engine';
import { fm, log } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { PrefabRoute, PropPoolName } from '../data/names';
import { oldConvertPos } from '../manager/positions';
import { LvBar } from '../ui/LvBar';
import type { Game } from './Game';

const FADE = 0.5;
/** An orb's flight to the level in front of the bar, in seconds. */
const flight = { wait: 0.15, fly: 0.35 };
const BADGE_X = -250;

/** The hero's experience and levels. */
export class HeroLevels {
  maxLevel = Number.POSITIVE_INFINITY;
  /** Orbs on their way to the bar. */
  readonly expNodes = new Set<GameNode>();
  #exp = 0;
  #bar: LvBar | null = null;

  constructor(private readonly game: Game) {}

  addLevelBar(): void {
    const { mode, layers } = this.game;
    const { lvProgress } = layers;
    if (lvProgress.parentNode) lvProgress.parentNode.active = mode.hasLevels;
    if (!mode.hasLevels) return;
    this.#bar = lvProgress.getComponent(LvBar);
    this.#bar?.init(this.game.gameMgr);
  }

  initLvData(): void {
    const need = this.getMaxExpByLevel(1);
    if (!need) return;
    fm.GameCtrl.eventAddCnt = 0;
    // Battles with waves have no highest level.
    if (!this.game.waves.isOn) this.maxLevel = this.#needs.length + 1;
    if (!this.#bar) return;
    this.#bar.MaxLevel = this.maxLevel;
    this.#bar.addExp(0, 0, need, true);
  }

  /** Called after the card of the last level was taken. */
  hideBarMax(): void {
    this.#bar?.hideBarMax();
  }

  showLvProgress(): void {
    tween(this.game.layers.lvProgress).to(FADE, { opacity: 255 }).start();
  }

  /** Experience from this level to the next; undefined in battles without levels. */
  getMaxExpByLevel(level: number): number | undefined {
    return this.#needs[level - 1] || this.#needs.at(-1);
  }

  /** Raises the level by one at most per call. The remaining experience is kept. */
  addExpValue(n: number): void {
    const config = GameConfig.instance;
    this.#exp += n;
    if (config.HeroLevel >= this.maxLevel) {
      this.#bar?.fullLevel();
      return;
    }
    let need = this.getMaxExpByLevel(config.HeroLevel);
    if (!need) return;
    const isUp = this.#exp >= need;
    if (isUp) {
      this.#exp -= need;
      config.HeroLevel += 1;
      need = this.getMaxExpByLevel(config.HeroLevel) ?? need;
    }
    if (!this.#bar) return;
    this.#bar.addExp(this.#exp / need, this.#exp, need, false, isUp);
    if (isUp) this.game.gameMgr.heroLevelUp();
  }

  /** `rate`: share of the experience that the current level needs. */
  addExpRate(rate: number): void {
    if (GameConfig.instance.HeroLevel >= this.maxLevel) log('经验值已满');
    else this.addExpValue(this.#shareOfLevel(rate));
  }

  /** Like `addExpRate`, after an orb has flown from the hero to the bar. */
  flyExp(rate: number): void {
    const { drops, layers, HeroObj } = this.game;
    const { lvProgress } = layers;
    const layer = lvProgress.parentNode;
    if (!HeroObj || !layer?.active) return;
    const orb = drops.take(PropPoolName.exp, PrefabRoute.exp);
    const { node } = orb;
    const { x, y } = oldConvertPos(layer, HeroObj.node);
    orb.face.setImg(drops.getExpIdByValue(this.#shareOfLevel(rate)));
    node.setPosition(x, y);
    layer.addChild(node);
    this.expNodes.add(node);
    tween(node)
      .delay(flight.wait)
      .to(flight.fly, { x: lvProgress.x + BADGE_X, y: lvProgress.y }, 'sineIn')
      .call(() => {
        this.expNodes.delete(node);
        orb.removeSelf();
        this.addExpRate(rate);
      })
      .start();
  }

  #shareOfLevel(rate: number): number {
    return Math.floor((this.getMaxExpByLevel(GameConfig.instance.HeroLevel) ?? 0) * rate);
  }

  get #needs(): readonly number[] {
    const { mode } = this.game;
    return mode.hasLevels ? mode.levelNeeds(this.game) : [];
  }
}
