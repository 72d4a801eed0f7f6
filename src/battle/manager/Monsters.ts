import { E_MonsterType } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import type { Point, Vec2 } from '../../engine';
import { E_AtkScpoeType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { Slime } from '../role/monster/Slime';
import { between, getRandCountByArr } from './chance';
import type { GameManager } from './GameManager';

/** Range of rows ahead to which a monster can be teleported. */
const LEAP = [8, 13] as const;
const NEAREST_LEAP = 5;

/** The living monsters, and choices among them. */
export class Monsters {
  /** Removals replace the array, so that loops over it can go on while monsters die. */
  SlimesArr: Slime[] = [];
  KillMonsCount = 0;

  constructor(private readonly manager: GameManager) {}

  /** Pooled monsters may return in the frame in which they died, while they are still in the list. */
  add(monster: Slime): void {
    if (!this.SlimesArr.includes(monster)) this.SlimesArr.push(monster);
  }

  /** Removes dead monsters from the list. */
  updateSlimeArr(): void {
    this.SlimesArr = this.SlimesArr.filter(({ IsRemove, IsDie }) => !IsRemove && !IsDie);
    const { waves } = this.manager.game;
    if (waves.isOn) waves.delayIsPetChallengeOver();
  }

  /** Removes monsters whose nodes have left the map. */
  dropRemoved(): void {
    const isHere = ({ node, IsRemove }: Slime): boolean => !IsRemove && node.isValid && node.parentNode !== null;
    if (!this.SlimesArr.every(isHere)) this.SlimesArr = this.SlimesArr.filter(isHere);
  }

  /** Monsters on the screen in this frame. The array is reused in the next one. */
  getInScreenMons(): readonly Slime[] {
    return this.manager.game.culling.monsters;
  }

  /** True if no monster is ahead of the hero. */
  get IsMonsClear(): boolean {
    const { y } = this.manager.HeroNodeMapPos;
    return !this.SlimesArr.some(({ node, IsDie, IsRemove }) => !IsDie && !IsRemove && node.isValid && node.y > y);
  }

  addKillMonsCount(skillId?: number): void {
    this.KillMonsCount += 1;
    const life = this.manager.game.HeroObj?.life;
    life?.killToAddHp();
    if (skillId) life?.skillKillToAddHp(skillId);
  }

  /** `scopeType` is an `E_AtkScpoeType`. */
  getApartDis(scopeType: number, a: Point, b: Point): number {
    if (scopeType === E_AtkScpoeType.Straight) return Math.abs(a.y - b.y);
    return scopeType === E_AtkScpoeType.Circle ? Math.hypot(a.x - b.x, a.y - b.y) : 0;
  }

  /** How far the first band reaches into the second one; −1: they do not overlap. */
  getRepeatWidth(x1: number, width1: number, x2: number, width2: number): number {
    const [left1, right1] = [x1 - width1 / 2, x1 + width1 / 2];
    const [left2, right2] = [x2 - width2 / 2, x2 + width2 / 2];
    if (left1 >= right2 || left2 >= right1) return -1;
    return right1 <= right2 ? right1 - left2 : right2 - left1;
  }

  /** Random wounded monsters with hp below `hpRate` ten-thousandths. Those behind the hero are chosen only if none is ahead. */
  getHurtMonster(hpRate: number, count: number): Slime[] {
    const wounded = this.#present().filter((monster) => monster.Hp < monster.MaxHp && monster.MonsHpRate < hpRate / WHOLE);
    const heroY = this.manager.HeroNodeMapPos.y;
    const ahead = wounded.filter(({ node }) => node.y >= heroY);
    return getRandCountByArr(ahead.length ? ahead : wounded, count);
  }

  /** A random minor monster, to be teleported. */
  getTPMonster(): Slime | null {
    const small = this.#present().filter(({ MonsterType, ReadyDie }) => MonsterType === E_MonsterType.Minor && !ReadyDie);
    return getRandCountByArr(small)[0] ?? null;
  }

  /** Takes a free cell ahead of `from`, by default of the hero. Null if there is none, or near a boss. */
  getTPFinalPos(from: Point = this.manager.HeroNodeMapPos): Vec2 | null {
    const { lines, cells, bosses } = this.manager.game;
    let line = lines.getSlimeLineByPos(from);
    if (line <= 0) return null;
    let row = lines.getSlimeLineYByPos(from);
    let top = row + between(...LEAP);
    if (top > GameConfig.instance.MapConfig.MonsterIntervalCount) {
      line += cells.NullPosInfo.has(line + 1) ? 1 : 2;
      row = 0;
      top = between(...LEAP);
    }
    if (bosses.BossLine.includes(line) || bosses.BossLine.includes(line - 1)) return null;
    const [cell] = getRandCountByArr(cells.getNullPosArrByXY(line, row + NEAREST_LEAP, top + 1, 0, Infinity));
    return cells.take(line, cell);
  }

  #present(): Slime[] {
    return this.SlimesArr.filter(({ node, IsDie }) => !IsDie && node.isValid && node.activeInTree);
  }
}
