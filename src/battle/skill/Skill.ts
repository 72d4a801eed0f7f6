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
import { E_AtkMode } from '../data/enums';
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

/** Everything that the hero's skills put on the field: shots, areas, beams, blades. Its node lives many lives. */
export class Skill extends Component {
  // set by the prefab
  isChain = false;
  isTail = false;
  spine: CSpine | null = null;
  ani: CLoader | null = null;
  ani2: CLoader | null = null;
  motionStreak: MotionTrail | null = null;

  /** Its own copy: the fields are free to be changed, the lists are shared. */
  Config!: SkillRecord;
  /** Whose skill it is. Before `Init`. */
  owner!: SkillEngine;
  /** How much larger than drawn. */
  bigness = 1;
  /** New at every beginning and every end: what comes late compares it. */
  life = 0;
  /** It is on the field. */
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
  /** As the prefab has them. */
  #boxSize: { width: number; height: number } | null = null;
  #radius = 0;
  /** Milliseconds that it has lasted; −1: it does not end by time. */
  #lasted = -1;
  #isPause = false;

  /** A new life: it takes the record over, and its old shape again. */
  set ConfigData(record: SkillRecord) {
    this.Config = copyRecord(record);
    this.#reshape();
  }

  /** Begins a life. */
  Init(effect: EffectRow | undefined): void {
    const { HurtMode } = this.Config;
    this.life += 1;
    this.isLive = true;
    this.node.setScale(1);
    this.#lasted = HurtMode === 2 || HurtMode === 4 ? 0 : -1;
    this.flight.reset();
    this.contacts.reset();
    this.look.show(effect);
    this.summons.reset();
    if (this.Config.IsSpaceCreateSkill) this.owner.triggers.openKeepTimeAdd(this.Config.Id, true);
  }

  /** Grows picture, ground and collider. Before or after `Init`. */
  changeBig(factor: number): void {
    if (factor === 1) return;
    const { growsUpwards, keepsPicture } = this.traits;
    const wide = growsUpwards ? 1 : factor;
    this.bigness = factor;
    if (!keepsPicture) this.node.getChild('scale')?.setScale(wide, factor);
    this.look.growGround(factor);
    if (this.box) {
      this.box.size.width *= wide;
      this.box.size.height *= factor;
    }
    if (this.circle) this.circle.radius *= factor;
  }

  /** Ends it, once for each life. `playHit`: as if it had hit somebody. */
  RemoveSelf(playHit = false): void {
    if (!this.isLive) return;
    const { Config, node, owner, traits } = this;
    const { Id } = Config;
    if (playHit) this.look.playHit();
    this.isLive = false;
    this.life += 1;
    if (traits.staysOnRing) {
      owner.cooldowns.resetSkillCd(Config, false, true);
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

  /** Its time is over, or it has done its work: it ends when that has been seen. */
  checkSpineHide(): void {
    if (this.isLive && !this.flight.booming) this.look.hide();
  }

  override update(dt: number): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    if (IsPause !== this.#isPause) this.#hold(IsPause);
    if (IsPause || !this.isLive) return;
    const scaled = dt * TimeScale;
    this.look.update(scaled);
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

  override onCollisionExit(other: Collider, self: Collider): void {
    // Also as it ends.
    if (this.Config) this.contacts.exit(other, self);
  }

  get traits(): SkillTraits {
    return traitsOf(this.Config.Id);
  }

  /** The collider that it has. */
  get box(): BoxCollider | null {
    if (!this.#box?.isValid) this.#box = this.getComponent(BoxCollider);
    return this.#box;
  }
  get circle(): CircleCollider | null {
    if (!this.#circle?.isValid) this.#circle = this.getComponent(CircleCollider);
    return this.#circle;
  }

  /** Made when it is missing. */
  getBoxCollider(): BoxCollider {
    return this.box ?? this.#shot(this.node.addComponent(BoxCollider));
  }

  /** Made when it is missing. */
  getCircleCollider(): CircleCollider {
    return this.circle ?? this.#shot(this.node.addComponent(CircleCollider));
  }

  /** Whether it can meet anybody. */
  set isSolid(on: boolean) {
    if (this.box) this.box.enabled = on;
    if (this.circle) this.circle.enabled = on;
  }

  /** Flights to somebody touch nobody on the way by the round collider. */
  set isRound(on: boolean) {
    if (this.circle) this.circle.enabled = on;
  }

  /** Without its group a collider would meet nothing. */
  #shot<T extends Collider>(collider: T): T {
    collider.group = this.#group;
    return collider;
  }

  /** Some blades stop what foes shoot, and some skills grow when they touch others. */
  get #group(): string {
    const { SurbladeBlockBullets, AtkMode, TouchChangeBigData } = this.Config;
    if (SurbladeBlockBullets && AtkMode === E_AtkMode.SurBlade) return 'blade';
    return TouchChangeBigData ? 'grower' : 'shot';
  }

  /** As the prefab has it, whatever the last life has made of it. */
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

  /** Milliseconds that it would still last. */
  get #left(): number {
    return this.owner.stats.getSkillDuration(this.Config) - Math.max(0, this.#lasted);
  }

  #last(dt: number): void {
    if (this.#lasted < 0) return;
    if (this.traits.isDisk) return;
    const { AtkMode } = this.Config;
    const duration = AtkMode === E_AtkMode.Bagua ? this.flight.BaguaDuration : this.owner.stats.getSkillDuration(this.Config);
    const before = this.#lasted;
    this.#lasted += dt * MILLIS;
    if (duration > 0 && before <= duration && this.#lasted > duration) this.checkSpineHide();
  }

  /** What lasts comes back when its time would have been over, however early it ended. */
  #comeBack(left: number): void {
    const { Config, owner, traits } = this;
    const shown = Config.HurtMode !== 4;
    if (left < 0) owner.cooldowns.resetSkillCd(Config, false, shown || traits.showsCooldown);
    else if (!traits.isDisk) owner.cooldowns.delayToResetCd(left / MILLIS, () => owner.cooldowns.resetSkillCd(Config, false, shown));
  }

  #hold(on: boolean): void {
    this.#isPause = on;
    on ? pauseTweens(this.node) : resumeTweens(this.node);
    on ? this.pauseTimers() : this.resumeTimers();
    this.look.hold(on);
  }
}
