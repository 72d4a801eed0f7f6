import type { GameNode, Point } from '../../engine';
import type { Box } from '../contracts';
import type { Game } from './Game';

/** The bosses of the level, their common bar, and the way to them. */
export class Bosses {
  BossLine: number[] = [];
  /** 0 to 1. */
  BossHpRate = 1;

  constructor(protected readonly game: Game) {}

  /** Which bosses this battle has, and on which lines. */
  initBossData(): void {}

  /** The next one, on this line; an endless run names it. */
  createBoss(_line: number, _endlessBossId = 0): void {}

  get BarBossHpActive(): boolean {
    return false;
  }
  /** Nobody stands ahead of the hero. */
  get IsMonsClear(): boolean {
    return false;
  }

  /** Warning and speed-up when one comes near. */
  isBgAddSpeed(_heroY: number): void {}

  updateResumeBossBeforeSpeed(_dt: number): void {}

  showBossHp(_hp: number, _node: GameNode): void {}

  reduceBossHp(_harm: number): void {}

  bossRed(): void {}

  isHitHero(_pos: Point, _height: number, _width: number): boolean {
    return false;
  }

  isRectIntersect(_a: Box, _b: Box): boolean {
    return false;
  }
}
