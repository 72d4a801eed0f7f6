import { MILLIS, WHOLE } from '../../../../../content/units';
import type { MonsterSkillRow } from '../../../../auto/tables';
import type { Point } from '../../../../engine';
import { E_MonsActionType } from '../../../data/enums';
import { GameConfig } from '../../../data/GameConfig';
import type { Slime } from '../Slime';

/** It may have passed the hero by so much. */
const PASSED = 10;
const ARRIVED = 30;

/** It stops before the hero, grows angry, and leaps at him: once in its life. */
export class Jump {
  isFlying = false;
  readonly harmRate: number;
  /** Seconds until it leaps; nothing before it has come near. */
  #charge: number | null = null;
  #isOver = false;
  #end: Point | null = null;

  constructor(
    private readonly monster: Slime,
    private readonly row: MonsterSkillRow,
  ) {
    this.harmRate = (row.CF5[0] ?? WHOLE) / WHOLE;
  }

  /** Who came down on a hero who could not be hurt stays angry. */
  get hasBegun(): boolean {
    return this.#charge !== null && (!this.#isOver || this.#isHoming);
  }

  update(dt: number): void {
    const { monster } = this;
    const { HeroObj } = monster.manager.game;
    if (this.#isOver || !HeroObj || monster.IsDie || monster.buffs.IsVertigo() || HeroObj.sprint.isSprintFlying) return;
    if (this.isFlying) this.#fly(dt);
    else if (this.#charge !== null) this.#wait(dt);
    else if (this.#isNear()) {
      this.#charge = this.row.CF2 / MILLIS;
      monster.poses.setSpineAni(E_MonsActionType.Angle, true);
    }
  }

  get #isHoming(): boolean {
    return this.row.CF4 === 1;
  }

  #isNear(): boolean {
    const { node, manager } = this.monster;
    const { HeroNodeMapPos: hero, HeroNode } = manager;
    const isBeside = Math.abs(node.x - hero.x) < (node.width + (HeroNode?.width ?? 0)) / 4;
    return node.y <= hero.y + this.row.CF1 && node.y >= hero.y - PASSED && (this.#isHoming || isBeside);
  }

  /** Those who home stay as far from him as they have come. */
  #wait(dt: number): void {
    const { node, manager } = this.monster;
    if (this.#isHoming) node.y = manager.HeroNodeMapPos.y + this.row.CF1;
    this.#charge = (this.#charge ?? 0) - dt;
    this.isFlying = this.#charge <= 0;
  }

  #fly(dt: number): void {
    const { node, manager, moves, pursuit } = this.monster;
    const { CF1, CF3, CF5 } = this.row;
    const hero = manager.HeroNodeMapPos;
    this.#end ??= { x: node.x, y: node.y - (CF5[1] ?? CF1) };
    if (this.#isHoming) node.y = Math.max(node.y, hero.y);
    const to = this.#isHoming ? hero : this.#end;
    const [x, y] = [to.x - node.x, to.y - node.y];
    const distance = Math.hypot(x, y);
    if (distance < (this.#isHoming ? ARRIVED * GameConfig.instance.TimeScale : PASSED)) {
      this.#isOver = true;
      this.isFlying = false;
      moves.stopMonsRun();
      return;
    }
    const step = Math.min(distance, CF3 * dt) / distance;
    pursuit.go(x * step, y * step);
  }
}
