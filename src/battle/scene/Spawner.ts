import { E_MonsterType } from '../../../content/enums';
import { type Point, tween, Vec2 } from '../../engine';
import { Cfg, fm, log } from '../../framework';
import type { Cell, MonsterConfig } from '../contracts';
import { E_EffectId, E_PropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { getRandNum, weightedRandom } from '../manager/chance';
import { showFlash } from '../role/monster/moves/Teleport';
import { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Number of monsters created at once. */
const BATCH = 5;
/** `Type` of monster skills that throw objects onto the ground below. */
const FLOOR = 4;

/** Height and seconds of a monster's flight to its cell. */
const ARC = 120;
const FLIGHT = 0.4;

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

  constructor(protected readonly game: Game) {}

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

  /** Creates the next queued monsters. Called every few frames. */
  processTasks(): void {
    for (const newcomer of this.#queue.splice(0, BATCH)) this.#add(newcomer);
  }

  /** Creates all queued monsters. */
  addAll(): void {
    while (this.#queue.length) this.processTasks();
  }

  /**
   * Creates a monster in the middle of the fight, without experience. With `rows` it flies that many rows ahead,
   * otherwise it appears on the spot. With `speed` it walks on from there.
   */
  createMonster(id: number, pos: Point, rows: readonly number[] = [], speed = 0): void {
    const { mode, lines, records } = this.game;
    const { monsters } = fm.GameCtrl;
    // In endless runs the server sends the monsters of the lines, but not those that they split into or call.
    const config = (mode.isEndless && monsters.getEndlessMonsterDataById(id)) || monsters.getMonsterById(id);
    if (!config) return;
    const line = lines.getSlimeLineByPos(pos);
    this.#add({
      config,
      pos: new Vec2(pos.x, pos.y),
      atkCF: records.getLineMonsAtkCF(line),
      hpCF: records.getLineMonsHpCF(line),
      exp: 0,
      done: (monster) => this.#enter(monster, rows, speed),
    });
  }

  /** Creates what a monster leaves: another monster or an item. */
  createALittleItem(id: number, pos: Point, type: number, value: number, width: number, rows: readonly number[]): void {
    if (type === E_PropType.Monster) this.createMonster(id, pos, rows, value);
    else if (type === E_PropType.Monster2) this.createMonster(id, pos, [], value);
    else this.game.drops.createOne(id, pos, type, value, width, rows);
  }

  /** Splits a monster into others. */
  monsterFission(avatar: number, pos: Point, count: number, rows: readonly number[]): void {
    this.monsterFission2(this.#idOf(avatar, pos), pos, count, rows);
  }

  monsterFission2(monsterId: number, pos: Point, count: number, rows: readonly number[]): void {
    for (let i = 0; i < count; i++) this.createMonster(monsterId, pos, rows);
  }

  /** Summons a row of monsters, which walk at this speed. */
  monsterSummon2(avatar: number, pos: Point, count: number, speed: number): void {
    this.monsterSummon3(this.#idOf(avatar, pos), pos, count, speed);
  }

  monsterSummon3(monsterId: number, { y }: Point, count: number, speed: number): void {
    const space = (2 * this.game.lines.side) / count;
    for (let i = 0; i < count; i++) this.createMonster(monsterId, { x: space * (i - Math.floor(count / 2)), y }, [], speed);
  }

  /** Called when a gate is added to an existing line. Everything above the gate moves up. */
  raise(posY: number, height: number): void {
    const { monsters, MapNodeArr } = this.game.gameMgr;
    for (const { pos } of this.#queue) if (pos.y >= posY) pos.y += height;
    for (const { node } of monsters.SlimesArr) if (node.y >= posY) node.y += height;
    this.game.bosses.raise(posY, height);
    // The gate itself is not moved.
    for (const node of MapNodeArr) if (node.y >= posY + height) node.y += height;
  }

  /** Plays the entrance of a monster, which until then neither deals nor takes damage. */
  #enter(monster: Slime, rows: readonly number[], speed: number): void {
    const { lines } = this.game;
    const { node, moves } = monster;
    const begin = (): void => {
      moves.setColliEnable(true);
      monster.IsInvincible = false;
      if (speed) moves.Summon2Move(speed);
    };
    moves.setColliEnable(false);
    monster.IsInvincible = true;
    const landing = rows.length ? this.#landing(node, rows) : null;
    if (landing) {
      const top = { x: (node.x + landing.x) / 2, y: (node.y + landing.y) / 2 + ARC };
      node.depth = lines.getZIndex(landing.y);
      tween(node).curve(FLIGHT, [top, top, landing]).call(begin).start();
      return;
    }
    showFlash(monster, E_EffectId.Teltport2);
    node.opacity = 0;
    tween(node).delay(0.1).to(0.7, { opacity: 255 }).call(begin).start();
  }

  /** Id of the monster with this avatar on the line at `pos`; 0 if there is none. */
  #idOf(avatar: number, pos: Point): number {
    const [id] = fm.GameCtrl.formations.getMonsterByAvatarId(this.game.lines.getSlimeLineByPos(pos), [String(avatar)]);
    if (typeof id === 'number') return id;
    log('找不到对应的怪物, 形象id==', avatar);
    return 0;
  }

  /** Takes a free cell that many rows ahead, or the nearest one, and returns its position. */
  #landing(from: Point, rows: readonly number[]): Vec2 | null {
    const { lines, cells } = this.game;
    const { MonsterIntervalCount, OneLineMonsterCount } = GameConfig.instance.MapConfig;
    const row = lines.getSlimeLineYByPos(from) + (getRandNum(rows) ?? 0);
    const line = lines.getSlimeLineByPos(from) + Math.floor(row / MonsterIntervalCount);
    const column = getRandNum([0, OneLineMonsterCount - 1]) ?? 0;
    const cell = cells.getNearest(line, [column, row % MonsterIntervalCount]);
    return cells.take(line, cell);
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

  #add({ config, pos, atkCF, hpCF, exp, done }: Newcomer): void {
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
}
