import { ClipPlayer, type GameNode, instantiate, type Point, tween } from '../../engine';
import type { Cell } from '../contracts';
import { NodeType, PrefabRoute } from '../data/names';
import { Slime } from '../role/monster/Slime';
import type { GameManager } from './GameManager';

/** Places monsters in cells: formations, and monsters that others call. */
export class Summons {
  constructor(private readonly manager: GameManager) {}

  /** Places a formation on the line of `parent`. If a cell is taken, the nearest free one is used. */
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

  /** `parent`: node of the monster that has called this one. */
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

  /** A chest falls from the sky, opens, and offers cards. */
  createChest({ x, y }: Point): void {
    const { game, pools } = this.manager;
    const chest = pools.outNodePool(NodeType.propChest) ?? instantiate(PrefabRoute.prop_chest);
    const open = (): void => {
      game.offers.btn_showChooseUIBoss();
      tween(chest)
        .to(0.3, { opacity: 0 })
        .call(() => pools.putNodePool(NodeType.propChest, chest))
        .start();
    };
    chest.setPosition(x, y + 1000);
    chest.opacity = 255;
    game.layers.NodeFollow.addChild(chest);
    tween(chest)
      .to(0.2, { x: 0, y: y + 500 })
      .call(() => chest.getChild('chest')?.getComponent(ClipPlayer)?.play('open', open))
      .start();
  }
}
