import { type CircleCollider, type Collider, Component, type GameNode, type Point, type Sprite } from '../../../engine';
import type { MonsterSkillRecord } from '../../contracts';
import type { GameManager } from '../../manager/GameManager';
import type { CSpine } from '../../role/CSpine';
import type { Hero } from '../../role/Hero';
import type { Slime } from '../../role/monster/Slime';

/** One cast of a monster on the field. */
export class MonSkill extends Component {
  // bound in the prefab
  scale!: GameNode;
  img: Sprite | null = null;
  imgWarn: GameNode | null = null;
  spine: CSpine | null = null;
  circleCollider: CircleCollider | null = null;

  /** Before `init`. */
  gameMgr!: GameManager;
  // of bullets, between `reset` and `init`
  moveMode = 0;
  updateMove = false;
  /** Degrees. */
  moveFoward = 0;
  moveSpeed = 0;
  CF1: readonly number[] = [];
  BulletLockConfig: unknown;

  reset(): void {}

  /** `deathPos`: where the monster stood when it casts as it dies. */
  init(_record: MonsterSkillRecord, _hero: Hero, _monster: Slime, _deathPos?: Point): void {}

  override update(_dt: number): void {}

  override onCollisionEnter(_other: Collider, _self: Collider): void {}

  removeSelf(): void {}
}
