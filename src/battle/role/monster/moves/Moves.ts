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
/** Opacity of a monster that has just touched the hero. */
const TOUCHED = 254;

const ways: Readonly<Record<number, (monster: Slime, row: MonsterSkillRow) => Way>> = {
  [SkillType.Move]: wander,
  [SkillType.ToAndFroMove]: toAndFro,
  [SkillType.LoopMove]: loop,
};

/** Movements that a monster's skill rows may add. */
export class Moves {
  isTeleporting = false;
  #jump: Jump | null = null;
  #teleport: Teleport | null = null;
  #ways: Way[] = [];
  #sprint = { speed: 0, time: 0 };
  /** Speed of a called monster, in units a second. */
  #walkSpeed = 0;
  /** True for a monster that moves to and fro. It does not chase the hero. */
  isPatrolling = false;
  #isLeft = false;

  constructor(private readonly monster: Slime) {}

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

  /** Applies a skill row that is a movement. */
  learn(row: MonsterSkillRow): void {
    const { monster } = this;
    // Monsters of a wave do not patrol.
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

  /** Turns the body to the right, or with `x` below 0 to the left. */
  face(x: number): void {
    if (x < 0 === this.#isLeft) return;
    this.#isLeft = x < 0;
    for (const name of ['clip', 'figure']) {
      const body = this.monster.node.find('scale', name);
      if (body) body.scaleX = x < 0 ? -Math.abs(body.scaleX) : Math.abs(body.scaleX);
    }
  }

  /** A minor monster hops back after it has touched the hero. */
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
      monster.updateZIndex();
    }, HOP.seconds + HOP.rest);
  }

  // ---- jump ----

  /** True while the monster is in the air. */
  get readyJump(): boolean {
    return this.#jump?.isFlying ?? false;
  }

  /** True while the monster waits to jump, or is in the air. */
  get isJumping(): boolean {
    return this.#jump?.hasBegun ?? false;
  }

  /** Damage of a jump onto the hero, as a share of the attack. */
  get JumpHarmRate(): number {
    return this.#jump?.harmRate ?? 1;
  }

  resetSkillJump(): void {
    this.#jump = null;
  }

  /** A monster that lands on the hero dies. */
  JumpMonsDie(): void {
    const { life } = this.monster;
    life.die();
    life.removeHpNode();
  }

  // ---- sprint ----

  /** Starts the sprint if its cooldown is over. */
  monSprint({ time, cd, speed, lasts }: MonsterSkillRecord<'Sprint'>): void {
    if (time > cd / MILLIS) this.#sprint = { speed, time: lasts / MILLIS };
  }

  /** A stunned monster slides to the end of its sprint. */
  updateMonSprint(dt: number): void {
    if (this.#sprint.speed <= 0 || this.monster.IsDie) return;
    this.#run(this.#sprint.speed * dt);
    this.#sprint.time -= dt;
    if (this.#sprint.time > 0) return;
    this.#sprint.speed = 0;
    this.stopMonsRun();
    const skill = this.monster.casts.find('Sprint');
    if (skill) Object.assign(skill, { time: 0, cd: skill.nextCd });
  }

  /** Runs down the field. */
  #run(way: number): void {
    this.monsRun();
    this.monster.node.y -= way;
    this.monster.updateZIndex();
  }

  // ---- step by step ----

  /** A hit can start a sprint or a teleport, but not while the monster is stunned. */
  reduceHpToSkill(): void {
    if (this.monster.buffs.IsVertigo()) return;
    const skill = this.monster.casts.find('Sprint');
    // Hits do not prolong a sprint. Under constant fire the monster would run past the hero at once, and be gone.
    if (skill && !this.#sprint.speed) this.monSprint(skill);
    this.#teleport?.flee();
  }

  /** Lets a called monster walk down the field. Ghosts have their own movement. */
  Summon2Move(speed: number): void {
    this.#walkSpeed = this.monster.pursuit.isGhost ? 0 : speed;
  }

  updateSummon2Move(dt: number): void {
    const { IsDie, buffs } = this.monster;
    if (this.#walkSpeed && !IsDie && !buffs.IsVertigo()) this.#run(this.#walkSpeed * dt);
  }

  updateTelePort(): void {
    this.#teleport?.catchUp();
  }

  /** Updates jumps, loops, patrols and wandering. A stunned monster stands still. */
  updateWays(dt: number): void {
    const { IsDie, IsInvincible, buffs } = this.monster;
    if (IsDie || IsInvincible || buffs.IsVertigo()) return;
    this.#jump?.update(dt);
    for (const way of this.#ways) way(dt);
  }
}
