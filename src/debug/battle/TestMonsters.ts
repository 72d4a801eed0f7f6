import { E_MonsterType } from '../../../content/enums';
import { E_ColliderGroup, E_PropTag } from '../../battle/data/enums';
import { GameConfig } from '../../battle/data/GameConfig';
import { PropDrop } from '../../battle/prop/PropDrop';
import type { Game } from '../../battle/scene/Game';
import { random } from '../../engine';
import { fm } from '../../framework';

/** A wall's distance to the hero, and its strength. */
const AHEAD = 500;
const STRENGTH = 100;
const PACK = 20;
const usual = [1100001, 1102001] as const;

/** Adds and removes monsters for testers. */
export class TestMonsters {
  constructor(private readonly game: Game) {}

  /** Adds twenty monsters on the next free places ahead of the hero. */
  add(): void {
    const { mode, gameMgr, lines, cells, spawner } = this.game;
    const { monsters } = fm.GameCtrl;
    for (let i = 0; i < PACK; i++) {
      // The hero starts below the first line.
      let line = Math.max(1, lines.getSlimeLineByPos(gameMgr.HeroNodeMapPos) + 1);
      while (cells.NullPosInfo.get(line)?.length === 0) line += 1;
      const cell = cells.NullPosInfo.get(line)?.shift();
      const id = usual[random() < 0.5 ? 0 : 1];
      const config = mode.isEndless ? monsters.getEndlessMonsterDataById(id) : gameMgr.rows.getMonsterCfg(id);
      if (!cell || !config) break;
      spawner.AddSlime(config, cell, line);
    }
    // At once, so that they are also there during a pause.
    spawner.addAll();
  }

  /** Puts a wall with a number into the hero's way. */
  addWall(): void {
    const { x, y } = this.game.gameMgr.HeroNodeMapPos;
    this.game.drops.createWall({ x, y: y + AHEAD }, STRENGTH);
  }

  /** Removes all monsters except bosses, frees their places, and removes healing items, spikes and walls. */
  clear(): void {
    const { gameMgr, cells } = this.game;
    for (const node of [...gameMgr.MapNodeArr]) {
      const drop = node.getComponent(PropDrop);
      const tag = drop?.collider?.tag;
      if (tag === E_PropTag.Blood || tag === E_PropTag.Prick || node.group === E_ColliderGroup.Wall) drop?.removeSelf();
    }
    for (const monster of [...gameMgr.monsters.SlimesArr]) if (monster.MonsterType !== E_MonsterType.Boss) monster.removeSelf();
    gameMgr.monsters.dropRemoved();
    for (const line of cells.NullPosInfo.keys()) if (line < GameConfig.instance.MapConfig.FinallyLineCount) cells.createNullSlimes(line);
  }
}
