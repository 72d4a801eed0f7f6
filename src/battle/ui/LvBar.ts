import { Component, type GameNode, type Label, type ProgressBar, stopTweens, tween } from '../../engine';
import { Cfg, fm } from '../../framework';
import { E_EffectId } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { GameManager } from '../manager/GameManager';
import type { CLoader } from '../role/CLoader';

const FILL_TIME = 0.5;
/** Half of the spark's width. */
const SPARK = 35;

const oneDecimal = (n: number): number => Math.floor(n * 10) / 10;

/** The hero's level, and his experience on the way to the next. */
export class LvBar extends Component {
  // bound in the prefab
  progress!: ProgressBar;
  labLv!: Label;
  labExp!: Label;
  /** Background of the level's letters. */
  badge!: GameNode;
  /** New experience, in white until the bar has reached it. */
  whiteBar!: GameNode;
  barMax!: GameNode;
  barLight!: GameNode;
  aniProgress!: CLoader;

  /** Highest level: the bar stays full. */
  MaxLevel = 10;
  #exp = 0;
  /** Fill of the bar after a level-up, shown once the card is taken. */
  #afterLvUpExp = 0;

  init(_manager: GameManager): void {
    this.initProgress();
  }

  initProgress(): void {
    this.#exp = 0;
    this.progress.progress = 0;
    this.labLv.text = `${GameConfig.instance.HeroLevel}级`;
    const spark = Cfg.get('Effect', E_EffectId.Progress);
    if (spark) this.aniProgress.playMc(spark.Path, spark.Loop < 2 ? -1 : 1);
  }

  /** `fill` is 0 to 1. */
  addExp(fill: number, exp: number, need: number, isInit = false, isUp = false): void {
    const isFull = isUp && !isInit;
    this.#exp = isFull ? 1 : fill;
    this.barMax.active = isFull;
    if (isFull) {
      this.#afterLvUpExp = fill;
      this.#bounce();
    }
    this.#update();
    this.labExp.text = `${oneDecimal(exp)}/${oneDecimal(need)}`;
    if (GameConfig.instance.HeroLevel >= this.MaxLevel) this.fullLevel();
  }

  fullLevel(): void {
    stopTweens(this.progress);
    this.whiteBar.active = false;
    this.labLv.text = '满级';
    this.progress.progress = 1;
  }

  /** Called when a choice of cards has closed. After a new level the bar starts again from 0. */
  hideBarMax(): void {
    const isNewLevel = this.barMax.active;
    this.barMax.active = false;
    if (GameConfig.instance.HeroLevel >= this.MaxLevel) return;
    if (isNewLevel) {
      this.#exp = this.#afterLvUpExp;
      this.progress.progress = 0;
    }
    this.#update();
  }

  override update(): void {
    const { progress } = this.progress;
    const { node } = this.aniProgress;
    node.active = progress > 0 && progress < 1;
    node.x = progress * this.barLight.width - SPARK;
  }

  #update(): void {
    const { progress, whiteBar, barLight } = this;
    whiteBar.width = barLight.width * this.#exp;
    whiteBar.active = true;
    stopTweens(progress);
    tween(progress)
      .to(FILL_TIME, { progress: this.#exp }, 'sineOut')
      .call(() => {
        whiteBar.active = false;
      })
      .start();
    this.labLv.text = `${GameConfig.instance.HeroLevel + fm.GameCtrl.eventAddCnt}级`;
  }

  #bounce(): void {
    for (const node of [this.labLv.node, this.badge]) {
      stopTweens(node);
      tween(node).to(0.1, { scaleY: 1.5 }).to(0.1, { scaleY: 1 }).start();
    }
  }
}
