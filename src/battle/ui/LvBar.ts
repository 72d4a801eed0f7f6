import { Component, type GameNode } from '../../engine';
import type { GameManager } from '../manager/GameManager';
import type { CLoader } from '../role/CLoader';

/** The hero's level and his way to the next. */
export class LvBar extends Component {
  // bound in the prefab
  barMax!: GameNode;
  barLight!: GameNode;
  aniProgress!: CLoader;

  /** There it stays full. */
  MaxLevel = 0;

  init(_manager: GameManager): void {}

  initProgress(): void {}

  /** `fill` is 0 to 1. */
  addExp(_fill: number, _exp: number, _need: number, _isInit = false, _isUp = false): void {}

  fullLevel(): void {}

  hideBarMax(): void {}
}
