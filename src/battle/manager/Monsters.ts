import type { GameNode, Point, Vec2 } from '../../engine';
import type { Slime } from '../role/monster/Slime';
import type { GameManager } from './GameManager';

/** The living monsters, and who of them is on the screen. */
export class Monsters {
  SlimesArr: Slime[] = [];
  KillMonsCount = 0;

  constructor(protected readonly manager: GameManager) {}

  /** Drops the dead. */
  updateSlimeArr(): void {}

  /** Once a frame, for those who ask where somebody is. */
  updateSlimePositions(): void {}

  getInScreenMons(): Slime[] {
    return this.SlimesArr;
  }

  /** Gates and drops. Those elsewhere are switched off. */
  getInScreenPropGroup(): GameNode[] {
    return this.manager.MapNodeArr;
  }

  addKillMonsCount(_skillId?: number): void {}

  /** `scopeType` is an `E_AtkScpoeType`. */
  getApartDis(_scopeType: number, _a: Point, _b: Point): number {
    return 0;
  }

  /** How far two bands lie over each other; −1: not at all. */
  getRepeatWidth(_x1: number, _width1: number, _x2: number, _width2: number): number {
    return -1;
  }

  getHurtMonster(_hpRate: number, _count: number): Slime[] {
    return [];
  }

  getTPMonster(): Slime | null {
    return null;
  }

  getTPFinalPos(_from?: Point): Vec2 | null {
    return null;
  }
}
