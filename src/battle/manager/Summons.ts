import type { GameNode, Point } from '../../engine';
import type { Cell } from '../contracts';
import { Slime } from '../role/monster/Slime';
import type { GameManager } from './GameManager';

/** Monsters that are given a cell: those of formations, and those that others call. */
export class Summons {
  constructor(protected readonly manager: GameManager) {}

  /** A formation on the line of the one who calls. Where somebody stands, the nearest free cell will do. */
  summonMons(parent: GameNode, slots: readonly number[], monsterIds: readonly number[]): void {
    if (!parent.isValid) return;
    const { lines, cells } = this.manager.game;
    const line = lines.getSlimeLineByPos(parent);
    if (!cells.NullPosInfo.has(line)) cells.createNullSlimes(line);
    slots.forEach((slot, i) => {
      const cell = cells.getNearest(line, cells.cellOf(slot));
      if (!cell) {
        console.warn('找不到召唤位置', slot);
        return;
      }
      cells.delNullPosInfo(line, cell);
      this.addMonsPos(monsterIds[i] ?? 0, cell, line, parent);
    });
  }

  /** `parent` has called it. */
  addMonsPos(monsterId: number, cell: Cell, line: number, parent?: GameNode): void {
    const config = this.manager.rows.getMonsterCfg(monsterId);
    if (!config) {
      console.warn('找不到对应怪物表  id:', monsterId);
      return;
    }
    const life = parent?.life;
    this.manager.game.spawner.AddSlime(config, cell, line, 0, (monster) => {
      monster.IsSummon = parent !== undefined;
      if (parent?.life === life) parent?.getComponent(Slime)?.defence.addSummonSlime(monster);
    });
  }

  createChest(_pos: Point): void {}
}
