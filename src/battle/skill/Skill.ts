import type { EffectRow } from '../../auto/tables';
import { BoxCollider, CircleCollider, type Collider, Component, type MotionTrail } from '../../engine';
import type { SkillRecord } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { CLoader } from '../role/CLoader';
import type { CSpine } from '../role/CSpine';
import { Bounces } from './Bounces';
import type { SkillEngine } from './engine/SkillEngine';
import { SkillContacts } from './SkillContacts';
import { SkillFlight } from './SkillFlight';
import { SkillHit } from './SkillHit';
import { SkillLook } from './SkillLook';
import { SkillTriggers } from './SkillTriggers';

/** Everything that the hero's skills put on the field: shots, areas, beams, blades. Its node lives many lives. */
export class Skill extends Component {
  // set by the prefab
  isChain = false;
  isTail = false;
  spine: CSpine | null = null;
  ani: CLoader | null = null;
  ani2: CLoader | null = null;
  motionStreak: MotionTrail | null = null;

  Config!: SkillRecord;
  /** Whose skill it is. Before `Init`. */
  owner!: SkillEngine;

  readonly look = new SkillLook(this);
  readonly flight = new SkillFlight(this);
  readonly contacts = new SkillContacts(this);
  readonly hit = new SkillHit(this);
  readonly bounces = new Bounces(this);
  readonly triggers = new SkillTriggers(this);

  /** It keeps a copy of its own; only the list of touched monsters stays shared. */
  set ConfigData(record: SkillRecord) {
    this.Config = { ...structuredClone({ ...record, TouchedUuids: undefined }), TouchedUuids: record.TouchedUuids };
  }

  /** Begins a life. */
  Init(effect: EffectRow | undefined): void {
    this.contacts.reset();
    this.look.show(effect);
    this.flight.reset();
  }

  changeBig(_factor: number): void {}

  /** Ends it, once for each life. */
  RemoveSelf(_playHit = false): void {}

  override update(dt: number): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    if (IsPause) return;
    const scaled = dt * TimeScale;
    this.look.update(scaled);
    this.flight.update(scaled);
    this.contacts.update(scaled);
    this.updateLifetime(scaled);
  }

  protected updateLifetime(_dt: number): void {}

  override onCollisionEnter(other: Collider, self: Collider): void {
    this.contacts.enter(other, self);
  }

  override onCollisionExit(other: Collider, self: Collider): void {
    this.contacts.exit(other, self);
  }

  /** Made when it is missing. */
  getBoxCollider(): BoxCollider {
    return this.getComponent(BoxCollider) ?? this.#shot(this.node.addComponent(BoxCollider));
  }

  /** Made when it is missing. */
  getCircleCollider(): CircleCollider {
    return this.getComponent(CircleCollider) ?? this.#shot(this.node.addComponent(CircleCollider));
  }

  /** Without its group a collider would meet nothing. */
  #shot<T extends Collider>(collider: T): T {
    collider.group = 'shot';
    return collider;
  }
}
