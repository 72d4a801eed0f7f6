import { E_MonsterType } from '../../../content/enums';
import type { Point, Vec2 } from '../../engine';
import { Cfg, fm } from '../../framework';
import type { Cell, MonsterConfig } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { weightedRandom } from '../manager/chance';
import { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Number of monsters created at once, and seconds of battle time until the next ones. */
const BATCH = 5;
const PACE = 0.08;
/** `Type` of monster skills that throw objects onto the ground below. */
const FLOOR = 4;

interface Newcomer {
  config: MonsterConfig;
  pos: Vec2;
  atkCF: number;
  hpCF: number;
  exp: number;
  done?: ((monster: Slime) => void) | undefined;
}

/** Creates monsters on the map, a few at a time. */
export class Spawner {
  #queue: Newcomer[] = [];
  #time = 0;

  constructor(private readonly game: Game) {}

  /** Queues a monster for a cell. */
  AddSlime(config: MonsterConfig, cell: Cell, line: number, extraY = 0, done?: (monster: Slime) => void): void {
    const { records, lines } = this.game;
    const pos = lines.getPos(line, cell);
    pos.y += extraY;
    this.#queueUp(line, cell, {
      config,
      pos,
      atkCF: records.getLineMonsAtkCF(line),
      hpCF: records.getLineMonsHpCF(line),
      exp: config.FightExp,
      done,
    });
  }

  /** Queues a monster for a position. Without `config` it is drawn from the line's pool. */
  createSingleSlime(line: number, pos: Vec2, cell: Cell, config = this.#draw(line), atkCF = 1, hpCF = 1, exp = 0): void {
    if (!config || this.game.cells.isBlocked(line, cell) || !this.#makeRoom(config, line, pos, cell)) return;
    this.#queueUp(line, cell, { config, pos, atkCF, hpCF, exp: exp || config.FightExp });
  }

  /** Goes by time, not by frames: on slow phones monsters would appear in sight. */
  update(dt: number): void {
    this.#time += dt;
    if (this.#time < PACE) return;
    this.#time = 0;
    this.processTasks();
  }

  /** Creates the next queued monsters. */
  processTasks(): void {
    for (const newcomer of this.#queue.splice(0, BATCH)) this.create(newcomer);
  }

  /** Creates all queued monsters. */
  addAll(): void {
    while (this.#queue.length) this.processTasks();
  }

  /** Called for a new gate: queued monsters above it move up. */
  raise(posY: number, height: number): void {
    for (const { pos } of this.#queue) if (pos.y >= posY) pos.y += height;
  }

  /** Creates a monster at once. */
  create({ config, pos, atkCF, hpCF, exp, done }: Newcomer): void {
    const { gameMgr, layers, lines, waves } = this.game;
    const figure = gameMgr.rows.getFigure(config.Avatar);
    const node = figure && gameMgr.pools.take(`slimes${config.Avatar}`, figure.PrefabPath);
    if (!node) return;
    const monster = node.requireComponent(Slime);
    node.setPosition(pos.x, pos.y);
    node.depth = waves.isOn ? waves.getPetChallengeMonsZIndex() : lines.getZIndex(pos.y);
    layers.NodeMap.addChild(node);
    if (!monster.init(gameMgr, waves.isOn ? waves.chasing(config) : config, atkCF, hpCF)) return;
    monster.setEffectCfg(figure, config.Avatar);
    monster.setExp(exp);
    gameMgr.monsters.add(monster);
    done?.(monster);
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

  /** Monsters that throw objects onto the ground need the cell below, too. False if there is none. */
  #makeRoom({ Skill, Type }: MonsterConfig, line: number, pos: Point, [column, row]: Cell): boolean {
    if (line <= 1 && row === 0) return true;
    if (!Skill.some((id) => Cfg.get('MonsterSkill', id)?.Type === FLOOR)) return true;
    // An elite has to come: the map stops for it, and it leaves a door.
    if (row === 1 && Type !== E_MonsterType.Elite) return false;
    const { SingleMonsterHeight, MonsterIntervalCount } = GameConfig.instance.MapConfig;
    if (row > 0) this.game.cells.block(line, [column, row - 1]);
    else this.game.cells.block(line - 1, [column, MonsterIntervalCount - 1]);
    const below = pos.y - SingleMonsterHeight;
    this.#queue = this.#queue.filter((other) => other.pos.x !== pos.x || other.pos.y !== below);
    for (const monster of [...this.game.gameMgr.monsters.SlimesArr])
      if (monster.node.x === pos.x && monster.node.y === below) monster.removeSelf();
    return true;
  }
}
