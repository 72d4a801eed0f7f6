import { E_MonsterType } from '../../../content/enums';
import { GameConfig } from '../../battle/data/GameConfig';
import type { Game } from '../../battle/scene/Game';
import { random } from '../../engine';
import { fm } from '../../framework';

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
      let line = lines.getSlimeLineByPos(gameMgr.HeroNodeMapPos) + 1;
      while (cells.NullPosInfo.get(line)?.length === 0) line += 1;
      const cell = cells.NullPosInfo.get(line)?.shift();
      const id = usual[random() < 0.5 ? 0 : 1];
      const config = mode.isEndless ? monsters.getEndlessMonsterDataById(id) : gameMgr.rows.getMonsterCfg(id);
      if (!cell || !config) return;
      spawner.AddSlime(config, cell, line);
    }
  }

  /** Removes all monsters except bosses, and frees their places. */
  clear(): void {
    const { gameMgr, cells } = this.game;
    for (const monster of [...gameMgr.monsters.SlimesArr]) if (monster.MonsterType !== E_MonsterType.Boss) monster.removeSelf();
    gameMgr.monsters.dropRemoved();
    for (const line of cells.NullPosInfo.keys()) if (line < GameConfig.instance.MapConfig.FinallyLineCount) cells.createNullSlimes(line);
  }
}
