import { E_MonsterType } from '../../../content/enums';
import { random, type Vec2 } from '../../engine';
import { fm } from '../../framework';
import type { Cell, FormationRecord, MonsterConfig } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { between } from '../manager/chance';
import type { Game } from './Game';

/** Creates the monsters of a line: first a formation, then single monsters in the remaining cells. */
export class LineMonsters {
  /** Cells of the elites, by line. */
  readonly #elites = new Map<number, Cell[]>();

  constructor(private readonly game: Game) {}

  createMonsByFormat(formations: readonly FormationRecord[], line: number): void {
    const { cells, gameMgr, lineProps } = this.game;
    const { GameCtrl } = fm;
    for (const { GroupList, GroupMonsterList } of formations) {
      cells.clearLineMons(line);
      // All cells are taken before the monsters are created, because an elite takes the cells around it, too.
      const places = GroupList.flatMap((slot, i) => {
        const cell = cells.cellOf(slot);
        const entry = GroupMonsterList[i];
        return entry && cells.delNullPosInfo(line, cell) ? [{ cell, entry }] : [];
      });
      for (const { cell, entry } of places) {
        if (typeof entry === 'number') {
          gameMgr.summons.addMonsPos(entry, cell, line);
          continue;
        }
        const prop = GameCtrl.level.getPropDataById(GameCtrl.formations.getAvatarData(entry)?.id ?? 0);
        if (prop) lineProps.createProp(line, 1, prop, cell, false);
      }
    }
  }

  /** Creates the monsters that the line lists, with a number for each. */
  createSlimes(line: number): void {
    const { records } = this.game;
    if (!records.getIsMinorConfig(line)) return;
    for (const [id, count] of records.getMonsPoolByLine(line)) {
      const config = fm.GameCtrl.monsters.getMonsterById(id);
      if (config) this.#spread(line, config, count);
    }
  }

  /** Creates random monsters, drawn anew for each cell. */
  createALittleSlimes(line: number): void {
    const count = Math.floor(this.game.records.getDensityLine(line) * GameData.I.battleConf.monCountRate);
    for (let i = 0; i < count; i++) {
      const cell = this.#takeCell(line);
      if (!cell) return;
      this.game.spawner.createSingleSlime(line, this.#pos(line, cell), cell);
    }
  }

  createEndlessSlimes(line: number): void {
    for (const [config, count] of this.game.records.getEndlessLine(line)?.monterDatas ?? []) this.#spread(line, config, count);
  }

  #spread(line: number, config: MonsterConfig, count: number): void {
    const { records, spawner } = this.game;
    const atkCF = records.getLineMonsAtkCF(line);
    const hpCF = records.getLineMonsHpCF(line);
    const isElite = config.Type === E_MonsterType.Elite;
    const rate = isElite ? 1 : GameData.I.battleConf.monCountRate;
    for (let i = 0; i < Math.floor(count * rate); i++) {
      const cell = this.#takeCell(line, isElite);
      if (!cell) return;
      spawner.createSingleSlime(line, this.#pos(line, cell), cell, config, atkCF, hpCF);
    }
  }

  #takeCell(line: number, isElite = false): Cell | undefined {
    const { cells } = this.game;
    const free = isElite ? this.#cellsForElite(line) : cells.NullPosInfo.get(line);
    const cell = free?.[Math.floor(random() * free.length)];
    if (!cell) return;
    cells.delNullPosInfo(line, cell);
    if (isElite) this.#elites.set(line, [...(this.#elites.get(line) ?? []), cell]);
    return cell;
  }

  /** Elites need room on both sides. Two of them stand side by side, or one would hide the other. */
  #cellsForElite(line: number): Cell[] {
    const free = this.game.cells.getNullPosArrByXY(line, -1, Infinity, 1, GameConfig.instance.MapConfig.OneLineMonsterCount - 2);
    const others = this.#elites.get(line) ?? [];
    const beside = free.filter(([column, row]) => others.every(([x, y]) => y === row && Math.abs(x - column) > 1));
    return beside.length ? beside : free;
  }

  #pos(line: number, cell: Cell): Vec2 {
    const { lines } = this.game;
    const pos = lines.getPos(line, cell);
    if (GameConfig.instance.MapConfig.RandLine) pos.x = between(-lines.side, lines.side);
    return pos;
  }
}
