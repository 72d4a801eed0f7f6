import { E_MonsterType } from '../../../content/enums';
import type { EffectRow } from '../../auto/tables';
import type { GameNode, Point, Vec2 } from '../../engine';
import { Cfg, fm, log } from '../../framework';
import type { Cell, MonsterConfig } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { weightedRandom } from '../manager/chance';
import { getPrefabByRoute } from '../manager/prefabCache';
import { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** So many come at once. */
const BATCH = 5;
/** Kind of the monster skill that throws things onto the ground below. */
const FLOOR = 4;

interface Newcomer {
  config: MonsterConfig;
  pos: Vec2;
  atkCF: number;
  hpCF: number;
  exp: number;
  done?: ((monster: Slime) => void) | undefined;
}

/** Brings monsters onto the map, a few in each frame. */
export class Spawner {
  #queue: Newcomer[] = [];

  constructor(protected readonly game: Game) {}

  /** One who was given a cell. */
  AddSlime(config: MonsterConfig, cell: Cell, line: number, extraY = 0, done?: (monster: Slime) => void): void {
    const { records, lines } = this.game;
    const pos = lines.getPos(line, cell);
    pos.y += extraY;
    this.#queueUp(line, cell, {
      config,
      pos,
      atkCF: records.getLineMonsAtkCF(line),
      hpCF: records.getLineMonsHpCF(line),
      exp: 0,
      done,
    });
  }

  /** One who was given a place. Without a record he is drawn from the line's pool. */
  createSingleSlime(line: number, pos: Vec2, cell: Cell, config = this.#draw(line), atkCF = 1, hpCF = 1, exp = 0): void {
    if (!config || !this.#makeRoom(config, line, pos, cell) || this.game.cells.isBlocked(line, cell)) return;
    this.#queueUp(line, cell, { config, pos, atkCF, hpCF, exp });
  }

  /** Called every few frames. */
  processTasks(): void {
    for (const newcomer of this.#queue.splice(0, BATCH)) this.#add(newcomer);
  }

  /** A gate has come onto a line that stands already: who is above it moves up. */
  raise(posY: number, height: number): void {
    for (const { pos } of this.#queue) if (pos.y >= posY) pos.y += height;
    for (const { node } of this.game.gameMgr.monsters.SlimesArr) if (node.y >= posY) node.y += height;
  }

  #queueUp(line: number, cell: Cell, newcomer: Newcomer): void {
    const { cells, codex } = this.game;
    const { Avatar, Type } = newcomer.config;
    if (Type === E_MonsterType.Elite) cells.delEliteNullPosInfo(line, cell);
    codex.recordNewMonster(Avatar, line);
    this.#queue.push(newcomer);
  }

  #draw(line: number): MonsterConfig | undefined {
    const pool = this.game.records.getMonsPoolByLine(line);
    const id = weightedRandom(pool);
    if (id === undefined) console.warn('权重都为0', pool);
    return id === undefined ? undefined : fm.GameCtrl.monsters.getMonsterById(id);
  }

  /** Who throws onto the ground needs the place below, too. False: there is none. */
  #makeRoom({ Skill }: MonsterConfig, line: number, pos: Point, [column, row]: Cell): boolean {
    if (line <= 1 && row === 0) return true;
    if (!Skill.some((id) => Cfg.get('MonsterSkill', id)?.Type === FLOOR)) return true;
    if (row === 1) return false;
    const { SingleMonsterHeight, MonsterIntervalCount } = GameConfig.instance.MapConfig;
    if (row > 0) this.game.cells.block(line, [column, row - 1]);
    else this.game.cells.block(line - 1, [column, MonsterIntervalCount - 1]);
    const below = pos.y - SingleMonsterHeight;
    this.#queue = this.#queue.filter((other) => other.pos.x !== pos.x || other.pos.y !== below);
    for (const monster of [...this.game.gameMgr.monsters.SlimesArr])
      if (monster.node.x === pos.x && monster.node.y === below) monster.removeSelf();
    return true;
  }

  #add({ config, pos, atkCF, hpCF, exp, done }: Newcomer): void {
    this.#take(config, (node, effect) => {
      const { gameMgr, layers, lines, movers } = this.game;
      const monster = node.getComponent(Slime) as Slime;
      node.setPosition(pos.x, pos.y);
      node.depth = lines.getZIndex(pos.y);
      layers.NodeMap.addChild(node);
      if (!monster.init(gameMgr, config, atkCF, hpCF)) return;
      monster.setEffectCfg(effect, config.Avatar);
      monster.setExp(exp || config.FightExp);
      gameMgr.monsters.add(monster);
      movers.NodeMove(monster);
      done?.(monster);
    });
  }

  /** A node of its kind: one that rests, or a new one. */
  #take({ Avatar }: MonsterConfig, use: (node: GameNode, effect: EffectRow) => void): void {
    const { pools, rows } = this.game.gameMgr;
    const look = rows.getMonsPokedexCfg(Avatar);
    const effect = look && Cfg.get('Effect', rows.getPokeEffectId(look));
    if (!effect) {
      log('找不到怪物类型', Avatar);
      return;
    }
    const node = pools.outNodePool(`slimes${Avatar}`);
    if (node) use(node, effect);
    else getPrefabByRoute(effect.PrefabPath, (made) => use(made, effect));
  }
}
