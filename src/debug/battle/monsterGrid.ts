import { GameConfig } from '../../battle/data/GameConfig';
import type { Game } from '../../battle/scene/Game';
import { GameNode } from '../../engine';
import { Graphics } from '../../engine/core/pixi';

let drawn: GameNode | null = null;

/** Draws the places for monsters on the hero's line and the next one; a second call takes the drawing away. */
export function toggleMonsterGrid({ lines, cells, layers, gameMgr }: Game): void {
  if (drawn?.isValid) {
    drawn.destroy();
    drawn = null;
    return;
  }
  const { OneLineMonsterCount, MonsterIntervalCount } = GameConfig.instance.MapConfig;
  const [lastColumn, lastRow] = [OneLineMonsterCount - 1, MonsterIntervalCount - 1];
  const pen = new Graphics();
  const first = Math.max(1, lines.getSlimeLineByPos(gameMgr.HeroNodeMapPos));
  for (let line = first; line <= first + 1 && cells.NullPosInfo.has(line); line++) {
    // Drawings count y downwards.
    const stroke = (from: [number, number], to: [number, number]): void => {
      const [a, b] = [lines.getPos(line, from), lines.getPos(line, to)];
      pen.moveTo(a.x, -a.y).lineTo(b.x, -b.y);
    };
    for (let column = 0; column <= lastColumn; column++) stroke([column, 0], [column, lastRow]);
    for (let row = 0; row <= lastRow; row++) stroke([0, row], [lastColumn, row]);
  }
  pen.stroke({ width: 2, color: 0xf04a3e });
  drawn = new GameNode('monster-grid');
  drawn.addChild(pen);
  layers.NodeMap.addChild(drawn);
}
