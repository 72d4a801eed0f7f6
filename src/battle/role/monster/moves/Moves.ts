import { E_MonsterType } from '../../../../../content/enums';
import { MILLIS } from '../../../../../content/units';
import type { MonsterSkillRow } from '../../../../auto/tables';
import { tween } from '../../../../engine';
import type { MonsterSkillRecord } from '../../../contracts';
import { E_MonsActionType, SkillType } from '../../../data/enums';
import type { Slime } from '../Slime';
import { Jump } from './Jump';
import { Teleport } from './Teleport';
import { loop, toAndFro, type Way, wander } from './ways';

const HOP = { height: 35, seconds: 0.2, size: 1.15, rest: 0.3 };
/** Marks one that has just touched the hero. */
const TOUCHED = 254;

const ways: Readonly<Record<number, (monster: Slime, row: MonsterSkillRow) => Way>> = {
  [SkillType.Move]: wander,
  [SkillType.ToAndFroMove]: toAndFro,
  [SkillType.LoopMove]: loop,
};

/** Ways to move that a monster's row may give it. */
export class Moves {
  isTeleporting = false;
  #jump: Jump | null = null;
  #teleport: Teleport | null = null;
  #ways: Way[] = [];
  #sprint = { speed: 0, time: 0 };
  /** Of one who was called: units a second. */
  #walkSpeed = 0;
  /** It goes to and fro, and after nobody. */
  isPatrolling = false;
  #isLeft = false;

  constructor(protected readonly monster: Slime) {}

  reset(): void {
    this.isTeleporting = false;
    this.#jump = this.#teleport = null;
    this.#ways = [];
    this.#sprint = { speed: 0, time: 0 };
    this.#walkSpeed = 0;
    this.isPatrolling = false;
    this.monster.node.setScale(1);
    this.face(1);
  }

  /** A row of its skills that is a way to move. */
  learn(row: MonsterSkillRow): void {
    const { monster } = this;
    // Who comes with a wave has no ground of his own.
    const way = monster.manager.game.waves.isOn ? undefined : ways[row.Type]?.(monster, row);
    if (way && row.Type === SkillType.ToAndFroMove) this.isPatrolling = true;
    if (way) this.#ways.push(way);
    else if (row.Type === SkillType.Jump) this.#jump = new Jump(monster, row);
    else if (row.Type === SkillType.Teleport) this.#teleport = new Teleport(monster, row);
  }

  setColliEnable(on: boolean): void {
    const { boxCollider } = this.monster;
    if (boxCollider) boxCollider.enabled = on;
  }

  monsRun(): void {
    this.monster.poses.setSpineAni(E_MonsActionType.Run, true);
  }

  stopMonsRun(): void {
    this.monster.poses.setSpineAni(E_MonsActionType.Idle, true);
  }

  /** Its body looks to the right, or with less than 0 to the left. */
  face(x: number): void {
    if (x < 0 === this.#isLeft) return;
    this.#isLeft = x < 0;
    for (const name of ['clip', 'figure']) {
      const body = this.monster.node.find('scale', name);
      if (body) body.scaleX = x < 0 ? -Math.abs(body.scaleX) : Math.abs(body.scaleX);
    }
  }

  /** A small one hops back after it has touched the hero. */
  monsBackJump(): void {
    const { monster } = this;
    const { node, MonsterType } = monster;
    if (MonsterType !== E_MonsterType.Minor || monster.IsDie) return;
    node.opacity = TOUCHED;
    tween(node).by(HOP.seconds, { y: HOP.height }, 'sineInOut').start();
    tween(node)
      .to((HOP.seconds * 2) / 3, { scaleX: HOP.size, scaleY: HOP.size }, 'sineInOut')
      .to(HOP.seconds / 3, { scaleX: 1, scaleY: 1 }, 'sineInOut')
      .start();
    monster.scheduleOnce(() => {
      node.opacity = 255;
      node.depth = monster.manager.game.lines.getZIndex(node.y);
    }, HOP.seconds + HOP.rest);
  }

  // ---- jump ----

  /** It is in the air. */
  get readyJump(): boolean {
    return this.#jump?.isFlying ?? false;
  }

  /** It takes aim, or is in the air. */
  get isJumping(): boolean {
    return this.#jump?.hasBegun ?? false;
  }

  /** Share of its attack that a jump onto the hero does. */
  get JumpHarmRate(): number {
    return this.#jump?.harmRate ?? 1;
  }

  resetSkillJump(): void {
    this.#jump = null;
  }

  /** It has landed on the hero, and bursts. */
  JumpMonsDie(): void {
    const { life } = this.monster;
    life.die();
    life.removeHpNode();
  }

  // ---- sprint ----

  /** It has come near enough to run, or was hit. */
  monSprint({ time, cd, speed, lasts }: MonsterSkillRecord<'Sprint'>): void {
    if (time > cd / MILLIS) this.#sprint = { speed, time: lasts / MILLIS };
  }

  #updateMonSprint(dt: number): void {
    if (this.#sprint.speed <= 0) return;
    this.#run(this.#sprint.speed * dt);
    this.#sprint.time -= dt;
    if (this.#sprint.time > 0) return;
    this.#sprint.speed = 0;
    this.stopMonsRun();
    const skill = this.monster.casts.find('Sprint');
    if (skill) Object.assign(skill, { time: 0, cd: skill.nextCd });
  }

  /** Down the field. */
  #run(way: number): void {
    const { node, manager } = this.monster;
    this.monsRun();
    node.y -= way;
    node.depth = manager.game.lines.getZIndex(node.y);
  }

  // ---- step by step ----

  /** A hit makes it run or leap away. */
  reduceHpToSkill(): void {
    const skill = this.monster.casts.find('Sprint');
    if (skill) this.monSprint(skill);
    this.#teleport?.flee();
  }

  /** Who was called walks at the hero; ghosts go their own way. */
  Summon2Move(speed: number): void {
    this.#walkSpeed = this.monster.pursuit.isGhost ? 0 : speed;
  }

  /** Walk and sprint. */
  updateWalk(dt: number): void {
    if (this.monster.IsDie) return;
    if (this.#walkSpeed && !this.monster.buffs.IsVertigo()) this.#run(this.#walkSpeed * dt);
    this.#updateMonSprint(dt);
  }

  updateTelePort(): void {
    this.#teleport?.catchUp();
  }

  /** Jump, loop, to and fro, wander. */
  updateWays(dt: number): void {
    if (this.monster.IsDie || this.monster.IsInvincible) return;
    this.#jump?.update(dt);
    for (const way of this.#ways) way(dt);
  }
}
