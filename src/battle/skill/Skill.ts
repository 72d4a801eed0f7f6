import { MILLIS } from '../../../content/units';
import type { EffectRow } from '../../auto/tables';
import {
  BoxCollider,
  CircleCollider,
  type Collider,
  Component,
  type MotionTrail,
  pauseTweens,
  resumeTweens,
  stopTweens,
} from '../../engine';
import type { SkillRecord } from '../contracts';
import { E_AtkMode, E_HurtMode } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { convertToCanvasPos } from '../manager/positions';
import type { CLoader } from '../role/CLoader';
import type { CSpine } from '../role/CSpine';
import { Bounces } from './Bounces';
import { copyRecord } from './engine/makeRecord';
import type { SkillEngine } from './engine/SkillEngine';
import { goThrough, runsThrough } from './parts/goThrough';
import { Summons } from './parts/Summons';
import { SkillContacts } from './SkillContacts';
import { SkillFlight } from './SkillFlight';
import { SkillHit } from './SkillHit';
import { SkillLook } from './SkillLook';
import { SkillTriggers } from './SkillTriggers';
import { type SkillTraits, traitsOf } from './traits';

/** An object of the hero's skills on the field: a shot, area, beam or blade. Its node is pooled. */
export class Skill extends Component {
  // set by the prefab
  isChain = false;
  isTail = false;
  spine: CSpine | null = null;
  ani: CLoader | null = null;
  ani2: CLoader | null = null;
  motionStreak: MotionTrail | null = null;

  /** Own copy of the record. Its fields can be changed, but its lists are shared. */
  Config!: SkillRecord;
  /** The skill engine that has fired it. Must be set before `Init`. */
  owner!: SkillEngine;
  /** Scale, with 1 as the size in the prefab. */
  bigness = 1;
  /** True while the skill is on the field. */
  isLive = false;

  readonly look = new SkillLook(this);
  readonly flight = new SkillFlight(this);
  readonly contacts = new SkillContacts(this);
  readonly hit = new SkillHit(this);
  readonly bounces = new Bounces(this);
  readonly triggers = new SkillTriggers(this);
  readonly summons = new Summons(this);

  #box: BoxCollider | null = null;
  #circle: CircleCollider | null = null;
  /** Size of the colliders in the prefab. */
  #boxSize: { width: number; height: number } | null = null;
  #radius = 0;
  /** Age in milliseconds; −1 if the skill does not end by time. */
  #lasted = -1;
  #isPause = false;

  /** Copies the record for a new use of the node, and restores the shape of the prefab. */
  set ConfigData(record: SkillRecord) {
    this.Config = copyRecord(record);
    this.#reshape();
  }

  /** Starts the skill. */
  Init(effect: EffectRow | undefined): void {
    const { HurtMode } = this.Config;
    this.isLive = true;
    this.node.setScale(1);
    this.#lasted = HurtMode === E_HurtMode.Interval || HurtMode === E_HurtMode.Never ? 0 : -1;
    this.flight.reset();
    this.contacts.reset();
    this.look.show(effect);
    this.summons.reset();
    if (this.Config.IsSpaceCreateSkill) this.owner.triggers.openKeepTimeAdd(this.Config.Id, true);
  }

  /** Scales picture, ground effect and collider. Can be called before or after `Init`. */
  changeBig(factor: number): void {
    if (factor === 1) return;
    const { growsUpwards } = this.traits;
    // A skill that is larger already can grow again.
    this.bigness *= factor;
    this.node.getChild('scale')?.setScale(growsUpwards ? 1 : this.bigness, this.bigness);
    this.look.growGround(factor);
    if (this.box) {
      if (!growsUpwards) this.box.size.width *= factor;
      this.box.size.height *= factor;
    }
    if (this.circle) this.circle.radius *= factor;
  }

  /** Ends the skill, at most once. `playHit`: shows its hit effect, too. */
  RemoveSelf(playHit = false): void {
    if (!this.isLive) return;
    const { Config, node, owner, traits } = this;
    const { Id } = Config;
    if (playHit) this.look.playHit();
    this.isLive = false;
    if (traits.staysOnRing) {
      owner.cooldowns.resetSkillCd(Config);
      return;
    }
    const left = this.#left;
    this.flight.end();
    const isExtra = Config.ExtraSkill === true;
    if (node.isValid) {
      const place = convertToCanvasPos(node);
      stopTweens(node);
      this.cancelTimers();
      if (traits.isChain) {
        node.destroy();
        return;
      }
      this.look.end();
      if (!Config.Duration || isExtra || left <= 0) this.triggers.disappear(place);
      node.setPosition(0, 0);
      owner.manager.pools.putNodePool(`skill${Id}`, node);
    }
    if ((Config.LaserType ?? 0) >= 2) return;
    if (Config.Duration && !isExtra) this.#comeBack(left);
    if (Config.IsSpaceCreateSkill) owner.triggers.openKeepTimeAdd(Id, false);
  }

  /** Called when the skill's time is over or it cannot hit any more. Ends it after its closing animation; boomerangs end at home. */
  checkSpineHide(): void {
    if (this.isLive && this.Config.AtkMode !== E_AtkMode.Boomerang) this.look.hide();
  }

  /** The callback, ignored once the skill has ended: by then its pooled node may be another shot. */
  whileLive<T extends unknown[]>(callback: (...args: T) => void): (...args: T) => void {
    const { life } = this.node;
    return (...args) => {
      if (this.isLive && this.node.life === life) callback(...args);
    };
  }

  override update(dt: number): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    if (IsPause !== this.#isPause) this.#hold(IsPause);
    if (IsPause || !this.isLive) return;
    const scaled = dt * TimeScale;
    this.look.update();
    this.flight.update(scaled);
    if (!this.isLive) return;
    this.contacts.update(scaled);
    this.summons.update(scaled);
    const { IsSpaceCreateSkill, Id } = this.Config;
    if (IsSpaceCreateSkill) this.owner.triggers.updateKeepTimeAdd(scaled, this.node, Id);
    if (runsThrough(this)) goThrough(this);
    this.#last(scaled);
  }

  override onCollisionEnter(other: Collider, self: Collider): void {
    if (this.isLive) this.contacts.enter(other, self);
  }

  override onCollisionExit(other: Collider): void {
    // Contacts also end after `RemoveSelf`.
    if (this.Config) this.contacts.exit(other);
  }

  get traits(): SkillTraits {
    return traitsOf(this.Config.Id);
  }

  /** The collider, if the node has one. */
  get box(): BoxCollider | null {
    if (!this.#box?.isValid) this.#box = this.getComponent(BoxCollider);
    return this.#box;
  }
  get circle(): CircleCollider | null {
    if (!this.#circle?.isValid) this.#circle = this.getComponent(CircleCollider);
    return this.#circle;
  }

  /** The collider, added if it is missing. */
  getBoxCollider(): BoxCollider {
    return this.box ?? this.#shot(this.node.addComponent(BoxCollider));
  }

  /** The collider, added if it is missing. */
  getCircleCollider(): CircleCollider {
    return this.circle ?? this.#shot(this.node.addComponent(CircleCollider));
  }

  /** Switches all colliders on or off. */
  set isSolid(on: boolean) {
    if (this.box) this.box.enabled = on;
    if (this.circle) this.circle.enabled = on;
  }

  /** Switches the round collider, which is off during flights to a target. */
  set isRound(on: boolean) {
    if (this.circle) this.circle.enabled = on;
  }

  /** Sets the collision group, without which the collider would hit nothing. */
  #shot<T extends Collider>(collider: T): T {
    collider.group = this.#group;
    return collider;
  }

  /** Collision group: 'blade' can stop enemy shots, 'grower' grows by contact with other skills. */
  get #group(): string {
    const { SurbladeBlockBullets, AtkMode, TouchChangeBigData } = this.Config;
    if (SurbladeBlockBullets && AtkMode === E_AtkMode.SurBlade) return 'blade';
    return TouchChangeBigData ? 'grower' : 'shot';
  }

  /** Restores the shape of the prefab after the last use. */
  #reshape(): void {
    const { box, circle } = this;
    this.#boxSize ??= { width: box?.size.width ?? 0, height: box?.size.height ?? 0 };
    this.#radius ||= circle?.radius ?? 0;
    if (box) Object.assign(box.size, this.#boxSize);
    if (circle) circle.radius = this.#radius;
    for (const collider of [box, circle]) {
      if (!collider) continue;
      collider.offset.set(0, 0);
      collider.group = this.#group;
      collider.enabled = true;
    }
    this.bigness = 1;
    this.node.opacity = 255;
    const picture = this.node.getChild('scale');
    picture?.setScale(1);
    picture?.setPosition(0, 0);
  }

  /** Remaining milliseconds of the skill's duration. */
  get #left(): number {
    return this.owner.stats.getSkillDuration(this.Config) - Math.max(0, this.#lasted);
  }

  #last(dt: number): void {
    if (this.#lasted < 0 || this.traits.isDisk) return;
    const { AtkMode } = this.Config;
    const duration = AtkMode === E_AtkMode.Bagua ? this.flight.BaguaDuration : this.owner.stats.getSkillDuration(this.Config);
    const before = this.#lasted;
    this.#lasted += dt * MILLIS;
    if (duration > 0 && before <= duration && this.#lasted > duration) this.checkSpineHide();
  }

  /** Starts the cooldown when the skill's full duration is over, even if it has ended earlier. */
  #comeBack(left: number): void {
    const { Config, owner, traits } = this;
    const shown = Config.HurtMode !== E_HurtMode.Never;
    if (left < 0) owner.cooldowns.resetSkillCd(Config, shown || traits.showsCooldown);
    else if (!traits.isDisk) owner.cooldowns.delayToResetCd(left / MILLIS, () => owner.cooldowns.resetSkillCd(Config, shown));
  }

  #hold(on: boolean): void {
    this.#isPause = on;
    on ? pauseTweens(this.node) : resumeTweens(this.node);
    on ? this.pauseTimers() : this.resumeTimers();
    this.look.hold(on);
  }
}
