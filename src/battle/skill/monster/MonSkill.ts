import { E_MonsterType } from '../../../../content/enums';
import { WHOLE } from '../../../../content/units';
import {
  BoxCollider,
  type CircleCollider,
  type Collider,
  Component,
  type GameNode,
  type Point,
  pauseTweens,
  resumeTweens,
  type Sprite,
} from '../../../engine';
import type { Box, MonsterSkillRecord } from '../../contracts';
import { E_ColliderGroup, E_EffectId, SkillType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { NodeType } from '../../data/names';
import type { GameManager } from '../../manager/GameManager';
import type { CSpine } from '../../role/CSpine';
import type { Hero } from '../../role/Hero';
import type { Slime } from '../../role/monster/Slime';
import { cast } from './kinds';
import { moveBullet } from './movers';

/** Seconds between two hits by the same ice. */
const LOCK = 0.5;
/** Kinds whose mark begins at the monster. */
const strips: readonly number[] = [SkillType.Floor, SkillType.Kick];

/** A skill cast by a monster: first a warning, then the attack. Bullets have no warning. */
export class MonSkill extends Component {
  // bound in the prefab
  scale!: GameNode;
  /** Shows the place of the attack, or what flies. */
  img: Sprite | null = null;
  /** Shows when the attack comes. */
  imgWarn: GameNode | null = null;
  spine: CSpine | null = null;
  circleCollider: CircleCollider | null = null;

  /** Must be set before `init`. */
  gameMgr!: GameManager;
  Config!: MonsterSkillRecord;
  hero!: Hero;
  monster!: Slime;
  /** Position of the monster's death, if it casts the skill while dying. */
  deathPos: Point | null = null;
  /** True during a blinking warning, which ends if the monster dies. */
  isWarning = false;

  // set for bullets, between `reset` and `init`
  moveMode = 0;
  updateMove = false;
  /** Direction in degrees. */
  moveFoward = 0;
  moveSpeed = 0;
  CF1: readonly number[] = [];
  /** Acceleration towards the hero, and the distance within which it applies. */
  BulletLockConfig: readonly number[] = [];
  /** Seconds of flight. */
  moveTime = 0;
  moveMaxTime = 0;
  /** Points of the path; empty before the first step. */
  movePoints: Point[] = [];

  /** `uuid` and attack of the monster when it cast the skill. Its node is pooled and may become another monster. */
  #caster = '';
  #attack = 0;
  #isPause = false;
  #isLocked = false;
  /** Nodes whose tweens pause with the battle. */
  #moving: GameNode[] = [];

  reset(): void {
    this.moveTime = this.moveMaxTime = this.moveMode = this.moveFoward = this.moveSpeed = 0;
    this.updateMove = false;
    this.movePoints = [];
    this.CF1 = this.BulletLockConfig = [];
  }

  init(record: MonsterSkillRecord, hero: Hero, monster: Slime, deathPos: Point | null = null): void {
    this.Config = record;
    this.hero = hero;
    this.monster = monster;
    this.deathPos = deathPos;
    this.#caster = monster.uuid;
    this.#attack = monster.Atk;
    this.#isLocked = this.isWarning = false;
    this.#moving = [this.node];
    this.#widen();
    cast(this, record);
  }

  override update(real: number): void {
    if (!this.Config) return;
    const { IsPause, TimeScale } = GameConfig.instance;
    if (IsPause !== this.#isPause) this.#hold(IsPause);
    if (IsPause) return;
    const { monster, node } = this;
    const isStrip = strips.includes(this.Config.type);
    if ((this.isWarning || isStrip || monster.MonsterType === E_MonsterType.Boss) && !this.isCasterAlive) {
      this.removeSelf();
      return;
    }
    // Small monsters go on walking while they aim.
    if (this.isMinor && this.isWarning) node.setPosition(monster.node.x, monster.node.y);
    if (this.isMinor && isStrip) node.x = monster.node.x;
    if (this.updateMove) moveBullet(this, real * TimeScale);
  }

  override onCollisionEnter(other: Collider): void {
    if (other.node.group !== E_ColliderGroup.Hero || !this.Config) return;
    const { type, hitSound } = this.Config;
    const { hero, gameMgr } = this;
    const stays = type === SkillType.Ice && !this.#isLocked && this.isCasterAlive;
    hero.life.reduceHp(this.harm, this.isCasterAlive ? this.monster : undefined);
    gameMgr.effects.playSound(hitSound);
    if (stays) {
      this.#isLocked = true;
      this.scheduleOnce(() => {
        this.#isLocked = false;
      }, LOCK);
      return;
    }
    if (type === SkillType.Fire) hero.playSpineEffect(E_EffectId.Sparks);
    this.removeSelf();
  }

  /** Returns bullets to the pool, and destroys all other skills. */
  removeSelf(): void {
    if (!this.node.isValid) return;
    if (this.Config.type === SkillType.Danmoku) this.gameMgr.pools.putNodePool(NodeType.monSkillDanmoku, this.node);
    else this.node.destroy();
  }

  // ---- for the functions in `kinds` ----

  get isMinor(): boolean {
    return this.monster.MonsterType === E_MonsterType.Minor;
  }

  get isCasterAlive(): boolean {
    const { monster } = this;
    return monster.isValid && monster.uuid === this.#caster && !monster.IsDie && !monster.IsRemove;
  }

  get harm(): number {
    return 'harm' in this.Config ? (this.#attack * this.Config.harm) / WHOLE : 0;
  }

  /** Centre and size of the visible mark on the map. */
  get area(): Box {
    const { node, scale, img } = this;
    const { x, y, width, height, anchorX, anchorY } = img?.node ?? node;
    return {
      x: node.x + scale.x + scale.scaleX * (x + (0.5 - anchorX) * width),
      y: node.y + scale.y + scale.scaleY * (y + (0.5 - anchorY) * height),
      width: width * scale.scaleX,
      height: height * scale.scaleY,
    };
  }

  get BoxCollider(): BoxCollider {
    return this.node.getComponent(BoxCollider) ?? this.node.addComponent(BoxCollider);
  }

  /** Adds a node whose tweens have to pause with the battle. */
  moves(node: GameNode): GameNode {
    this.#moving.push(node);
    return node;
  }

  /** Plays the casting animation of the monster. */
  playSpineAc(): void {
    if (this.isCasterAlive) this.monster.poses.skillSpineAni();
  }

  #hold(on: boolean): void {
    this.#isPause = on;
    for (const node of this.#moving) if (node.isValid) on ? pauseTweens(node) : resumeTweens(node);
    on ? this.pauseTimers() : this.resumeTimers();
  }

  /** Scales the skill to the width in its row, which is measured in columns of monsters. Strips keep their length. */
  #widen(): void {
    const { Config, img, scale, isMinor } = this;
    const width = (GameConfig.instance.MapConfig.SingleMonsterWidth * Config.width) / WHOLE;
    if (!width || !img) return;
    const factor = width / img.node.width;
    scale.setScale(factor, img.node.height > 2 * img.node.width ? 1 : factor);
    if (!isMinor && (Config.type === SkillType.Fire || Config.type === SkillType.Ice)) this.BoxCollider.size.width = width;
  }
}
