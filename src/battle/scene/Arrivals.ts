import { type Point, tween, Vec2 } from '../../engine';
import { fm, log } from '../../framework';
import { E_EffectId, E_PropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { between, getRandNum } from '../manager/chance';
import { showFlash } from '../role/monster/moves/Teleport';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Height and seconds of a monster's flight to its cell. */
const ARC = 120;
const FLIGHT = 0.4;
/** Least distance of a flying monster's cell ahead of the hero. On his own place he could not avoid it. */
const CLEAR = 250;

/** Monsters that come in the middle of the fight: others leave them, split into them or call them. */
export class Arrivals {
  constructor(private readonly game: Game) {}

  /**
   * Creates a monster without experience. With `rows` it flies that many rows ahead, otherwise it appears on the spot. With
   * `speed` it walks on from there.
   */
  createMonster(id: number, pos: Point, rows: readonly number[] = [], speed = 0): void {
    const { mode, lines, records, spawner } = this.game;
    const { monsters } = fm.GameCtrl;
    // In endless runs the server sends the monsters of the lines, but not those that they split into or call.
    const config = (mode.isEndless && monsters.getEndlessMonsterDataById(id)) || monsters.getMonsterById(id);
    if (!config) return;
    const line = lines.getSlimeLineByPos(pos);
    spawner.create({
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
  #landing({ x, y }: Point, rows: readonly number[]): Vec2 | null {
    const { lines, cells, gameMgr } = this.game;
    const from = { x, y: Math.max(y, gameMgr.HeroNodeMapPos.y + CLEAR) };
    const { MonsterIntervalCount, OneLineMonsterCount } = GameConfig.instance.MapConfig;
    const row = lines.getSlimeLineYByPos(from) + (getRandNum(rows) ?? 0);
    const line = lines.getSlimeLineByPos(from) + Math.floor(row / MonsterIntervalCount);
    const column = between(0, OneLineMonsterCount - 1);
    return cells.take(line, cells.getNearest(line, [column, row % MonsterIntervalCount]));
  }
}
