import { type SkillValues, valuesOf } from '../../../../../content/monsterSkills';
import { MILLIS, WHOLE } from '../../../../../content/units';
import type { MonsterSkillRow } from '../../../../auto/tables';
import type { Point } from '../../../../engine';
import { E_MonsActionType } from '../../../data/enums';
import { GameConfig } from '../../../data/GameConfig';
import type { Slime } from '../Slime';

/** Distance below the hero up to which a jump can still begin. */
const PASSED = 10;
const ARRIVED = 30;

/** The monster stops before the hero, grows angry, and jumps at him: once in its life. */
export class Jump {
  isFlying = false;
  readonly harmRate: number;
  /** Seconds until the jump; null until the monster is near. */
  #charge: number | null = null;
  #isOver = false;
  #end: Point | null = null;

  readonly #values: SkillValues<'Jump'>;

  constructor(
    private readonly monster: Slime,
    row: MonsterSkillRow,
  ) {
    this.#values = valuesOf('Jump', row);
    this.harmRate = (this.#values.harm || WHOLE) / WHOLE;
  }

  /** True from the wait to the landing. A homing monster that lands on an invincible hero stays angry. */
  get hasBegun(): boolean {
    return this.#charge !== null && (!this.#isOver || this.#isHoming);
  }

  update(dt: number): void {
    const { monster } = this;
    const { HeroObj } = monster.manager.game;
    if (this.#isOver || !HeroObj || HeroObj.sprint.isSprintFlying) return;
    if (this.isFlying) this.#fly(dt);
    else if (this.#charge !== null) this.#wait(dt);
    else if (this.#isNear()) {
      this.#charge = this.#values.charge / MILLIS;
      monster.poses.setSpineAni(E_MonsActionType.Angle, true);
    }
  }

  get #isHoming(): boolean {
    return this.#values.homes === 1;
  }

  #isNear(): boolean {
    const { node, manager } = this.monster;
    const { HeroNodeMapPos: hero, HeroNode } = manager;
    const isBeside = Math.abs(node.x - hero.x) < (node.width + (HeroNode?.width ?? 0)) / 4;
    return node.y <= hero.y + this.#values.reach && node.y >= hero.y - PASSED && (this.#isHoming || isBeside);
  }

  /** A homing monster keeps its distance to the hero while it waits. */
  #wait(dt: number): void {
    const { node, manager } = this.monster;
    if (this.#isHoming) node.y = manager.HeroNodeMapPos.y + this.#values.reach;
    this.#charge = (this.#charge ?? 0) - dt;
    this.isFlying = this.#charge <= 0;
  }

  #fly(dt: number): void {
    const { node, manager, moves, pursuit } = this.monster;
    const { reach, speed, way } = this.#values;
    const hero = manager.HeroNodeMapPos;
    this.#end ??= { x: node.x, y: node.y - (way || reach) };
    if (this.#isHoming) node.y = Math.max(node.y, hero.y);
    const to = this.#isHoming ? hero : this.#end;
    const [x, y] = [to.x - node.x, to.y - node.y];
    const distance = Math.hypot(x, y);
    if (distance < (this.#isHoming ? ARRIVED * GameConfig.instance.TimeScale : PASSED)) {
      this.#isOver = true;
      this.isFlying = false;
      if (this.#isHoming) node.setPosition(hero.x, hero.y);
      moves.stopMonsRun();
      return;
    }
    const step = Math.min(distance, speed * dt) / distance;
    pursuit.go(x * step, y * step, dt);
  }
}
